namespace Lumora;

public static partial class ProvideControl
{
    /// <summary>All that one road gave under one tag.</summary>
    /// <param name="data">The first of it.</param>
    public sealed class Provide(Data data)
    {
        public Data Data => data;

        /// <summary>Packs that are torn open, one after the other.</summary>
        public List<CardRaw> CardPack { get; } = [];

        /// <summary>Other cards, of each kind all together.</summary>
        public List<CardRaw> NormalCardSheet { get; } = [];

        public List<CardRaw> PremiumCardSheet { get; } = [];

        public List<CardRaw> SpecialCardSheet { get; } = [];

        public List<ConsumableItemCount> SelectCardSheet { get; } = [];

        public List<List<ProfileContext>> ProfileSheet { get; } = [];

        public List<MaterialCardRaw> MaterialCardSheet { get; } = [];

        public List<LiveThemeCardContext> LiveThemeCardSheet { get; } = [];

        public List<short> SoundSheet { get; } = [];

        public List<short> VideoSheet { get; } = [];

        public List<short> MyLobbyCodeSheet { get; } = [];

        public List<List<ArtistPackContext>> ArtistPackSheet { get; } = [];

        public List<EventSelectCard> EventSelectCardList { get; } = [];

        // Counts that the player gets when their popup closes.
        public int PaidDiamond, FreeDiamond;
        public int PaidRhythmPoint, FreeRhythmPoint;
        public int BurningTimeBonusRhythmPoint, ComebackBonusRhythmPoint, GiftRhythmPoint, LeagueBonusRhythmPoint;
        public int PaidHeadphone, FreeHeadphone;
        public int PaidVexaCoin, FreeVexaCoin;
        public int PaidMic, FreeMic;
        public int PaidArenaCoin, FreeArenaCoin;
        public int NicknameChanger, ThemeChanger;
        public int CardInventoryExpand;

        public int JumpUpTicketCount;

        public int TierPoint;

        /// <summary>The pass of the points; null when it was not said.</summary>
        public int? TierPointPass;

        /// <summary>The tier before the points came.</summary>
        public short PrevTierLevel;

        /// <summary>Several artists' packs came as one thing.</summary>
        public bool IsArtistPackPackage;
    }

    /// <summary>Cards that are shown together.</summary>
    /// <param name="CardItems">The cards.</param>
    /// <param name="PaymentCat">What they came as.</param>
    /// <param name="iconPath">The pack that is torn open; null for none.</param>
    /// <param name="CardRawProductName">Kind and size, such as "Normal10".</param>
    public sealed record CardRaw(InventoryControl.CardItem[] CardItems, PaymentCategory PaymentCat, WWWFile.DownloadPath? iconPath, string CardRawProductName);

    /// <summary>Cards of one kind that strengthen others.</summary>
    public sealed class MaterialCardRaw(InventoryControl.CardItem card)
    {
        public InventoryControl.CardItem Card => card;

        public int Count { get; set; }
    }

    /// <summary>A ticket for a card of an event.</summary>
    /// <param name="ProvideItem">The row of <see cref="EventSelectCardData"/>.</param>
    public sealed record EventSelectCard(int ProvideItem);
}
