namespace Lumora;

// A theme has one place for each member of its group.
public static partial class LiveThemeControl
{
    public sealed class LiveThemeItem
    {
        public LiveThemeItem(LiveThemeDataControl.Data theme, GroupControl.Data group)
        {
            (LiveTheme, Group, ThemeCardItemList) = (theme, group, new ThemeCardItem?[group.MemberCount]);
            foreach (LiveThemeCardDataControl.Data card in LiveThemeCardDataControl.Map.Values)
                if (card.LiveThemeID == theme.Code && card.ArtistData?.Index is { } slot && slot >= 0 && slot < ThemeCardItemList.Length)
                    ThemeCardItemList[slot] = new(card);
        }

        public LiveThemeDataControl.Data LiveTheme { get; }

        public GroupControl.Data Group { get; }

        /// <summary>By the places of the members; null where the theme has no card.</summary>
        public ThemeCardItem?[] ThemeCardItemList { get; }

        public short Code => LiveTheme.Code;

        public int GroupCode => Group.Code;

        public short OrderIndex => LiveTheme.OrderIndex;

        /// <summary>The player has a card of it.</summary>
        public bool IsHave => Array.Exists(ThemeCardItemList, static it => it is { IsHave: true });
    }

    /// <summary>A card of a theme, owned or not.</summary>
    public sealed class ThemeCardItem(LiveThemeCardDataControl.Data card)
    {
        public LiveThemeCardDataControl.Data LiveThemeCard => card;

        public short CardID => card.Code;

        public int GroupCode => card.GroupCode;

        public int ArtistID => card.ArtistID;

        /// <summary>What the server calls it; 0 while the player lacks it.</summary>
        public long ObjectID { get; private set; }

        public bool IsHave { get; private set; }

        /// <summary>The player has not seen it in the book.</summary>
        public bool IsNew { get; internal set; }

        /// <summary>It stands in the deck of its group.</summary>
        public bool IsEquip { get; internal set; }

        /// <summary>It is seen behind the songs of its group.</summary>
        public bool IsBackground { get; internal set; }

        public LiveThemeItemState SoundState => State(card.IsLiveThemeSound, CheckLiveThemeSound(card.LiveThemeSoundID));

        public LiveThemeItemState VideoState => State(card.IsLiveThemeGif, CheckLiveThemeLivePhoto(card.LiveThemeGifID));

        /// <summary>The place of its artist in the group; -1 for nobody.</summary>
        public int GetArtistIndex() => card.ArtistData?.Index ?? -1;

        internal void Own(LiveThemeCard record) => (IsHave, ObjectID, IsEquip, IsBackground) = (true, record.objectID, record.isEquip, record.isBackground);

        private static LiveThemeItemState State(bool exists, bool isOwned) =>
            !exists ? LiveThemeItemState.NONE : isOwned ? LiveThemeItemState.ON : LiveThemeItemState.OFF;
    }
}
