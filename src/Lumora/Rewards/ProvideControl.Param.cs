namespace Lumora;

public static partial class ProvideControl
{
    /// <summary>The kinds of popups that show rewards, in the order in which they come.</summary>
    public enum TYPE
    {
        Unlock,
        Card,
        Diamond,
        Rhythm,

        /// <summary>Headphones.</summary>
        Ticket,
        NicknameChanger,
        CardInventoryExpand,

        /// <summary>Coins.</summary>
        Special,
        ThemeChanger,
        SelectCard,
        MaterialCard,
        JumpUpTicket,
        Profile,
        Mic,
        ArenaCoin,
        LiveThemeCard,
        Sound,
        Video,
        MyLobbyBg,
        TierPoint,
        ArtistPack,
        ArtistPackPackage,
        EventSelectCard,

        /// <summary>All of them but <see cref="Unlock"/>.</summary>
        All,
    }

    /// <summary>Which rewards are to be shown, and in which words.</summary>
    public sealed class Param
    {
        public TYPE type = TYPE.All;
        public string icon = "", title = "", message = "", btnOkText = "";

        /// <summary>It was bought: the player may use it at once.</summary>
        public bool isStore;

        /// <summary>Takes the tickets that the player wants to use at once; without it tickets that were not bought are kept.</summary>
        public List<ConsumableItemCount>? ticketsToUse;

        /// <summary>What the button says that refuses the cards of a pack; empty for none.</summary>
        public string refusal = "";

        /// <summary>The player has pressed it.</summary>
        public bool isRefused;

        /// <summary>After the cards the book tells what it has gained.</summary>
        public bool gradeUp = true;

        /// <summary>What only counts, and material, has been on the screen before it was taken, and is not shown again.</summary>
        public bool isSeen;

        public Param() { }

        /// <param name="texts">The text above the title; title and button follow it by 1000 and 3000.</param>
        public Param(int texts)
        {
            (icon, title, btnOkText) = (LocaleControl.GetString(texts), LocaleControl.GetString(texts + 1000), LocaleControl.GetString(texts + 3000));
            message = LocaleControl.GetString(LocaleCodes.REWARD_OBTAINED_MESSAGE);
        }

        internal Param As(TYPE kind) =>
            new()
            {
                type = kind, icon = icon, title = title, message = message, btnOkText = btnOkText, isStore = isStore, ticketsToUse = ticketsToUse,
                isSeen = isSeen, gradeUp = gradeUp,
            };
    }
}
