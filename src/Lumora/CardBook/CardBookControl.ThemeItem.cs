namespace Lumora;

public static partial class CardBookControl
{
    /// <summary>A set of cards in a book.</summary>
    public sealed class ThemeItem
    {
        public ThemeItem(ThemeControl.Data data, int memberCount, IEnumerable<CardControl.Data> cards, IReadOnlyDictionary<int, CardBookCardData> registered,
            bool isMe)
        {
            Data = data;
            CardList = new CardItem?[memberCount];
            foreach (CardControl.Data card in cards)
            {
                int place = card.Artist?.Index ?? -1;
                if (place < 0 || place >= memberCount || CardList[place] is not null)
                    DebugX.LogError($"The card {card.Code} of the set {data.Code} has no place of its own in the card book");
                else
                    CardList[place] = new(card, isMe) { Model = registered.GetValueOrDefault(card.Code) };
            }
        }

        public ThemeControl.Data Data { get; }

        /// <summary>One place for each member; empty where the set has no card for one.</summary>
        public CardItem?[] CardList { get; }

        public IEnumerable<CardItem> Cards => CardList.OfType<CardItem>();

        /// <summary>What the set has earned, as the server counts.</summary>
        public int ThemeGradePoint { get; set; }

        /// <summary>What it earns counts for the book.</summary>
        public bool HasPoints => IsAddLimitedThemePoint || !Data.IsLimitedTheme;

        public int Count => Cards.Count(static it => it.IsVaild);

        /// <summary>The special artist is not in every set.</summary>
        public bool IsLeftOut(CardItem card) => card.Data.ArtistCode == ArtistControl.SpecialArtistCode && ThemeControl.SpecialSetList.Contains(Data.Code);

        /// <summary>It is the newest set of all.</summary>
        public bool IsUpdated => Data.Code == UpdateNotice;
    }
}
