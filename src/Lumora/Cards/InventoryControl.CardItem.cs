namespace Lumora;

public static partial class InventoryControl
{
    /// <summary>A card as the game uses it: what the server says of it, and the row of its table.</summary>
    public sealed class CardItem
    {
        public CardItem(Card account)
        {
            SetAccount(account);
            Card = CardControl.Find(account.cardID);
            if (Card is { IsMaterial: false })
                SortCardIndex = Card.GroupIndex * 10_000 + (Card.Theme?.Index ?? 0) * 100 + (Card.Artist?.Index ?? 0);
        }

        /// <summary>A card that the player does not own.</summary>
        public CardItem(CardControl.Data data, CardGrade grade, short level) : this(new Card { cardID = data.Code, grade = grade, level = level }) { }

        public Card Raw { get; private set; } = null!;

        /// <summary>Null for a card that the tables don't have.</summary>
        public CardControl.Data? Card { get; }

        /// <summary>Its row and column in <see cref="CardIntensifyControl"/>.</summary>
        public short IntensifyCode { get; private set; }

        /// <summary>Its weight in the average of a deck.</summary>
        public float CardGradeBonusValue { get; private set; }

        /// <summary>In rhythm points.</summary>
        public int SellPrice { get; private set; }

        /// <summary>The player has chosen it to strengthen another one.</summary>
        public bool IsMaterial { get; set; }

        /// <summary>By group, set and artist; 0 for cards that only strengthen others.</summary>
        public int SortCardIndex { get; }

        /// <summary>Which picture of the artist it shows, see <see cref="ArtistControl.Data.Look"/>.</summary>
        public int Picture => Card?.Theme?.Index ?? 0;

        /// <summary>The player has not looked at it yet.</summary>
        public bool IsNew { get; set; }

        /// <summary>The level of its set within its deck; 0 outside of decks.</summary>
        public int ThemeLevel { get; set; }

        public long ObjectID => Raw.objectID;

        public int CardID => Raw.cardID;

        public int Energy
        {
            get => Raw.energy;
            set => Raw.energy = value;
        }

        public int Score
        {
            get => Raw.score;
            set => Raw.score = value;
        }

        public CardGrade Grade => Raw.grade;

        public short Level => Raw.level;

        public bool IsEquip
        {
            get => Raw.isEquip;
            set => Raw.isEquip = value;
        }

        public bool IsLock
        {
            get => Raw.isLock;
            set => Raw.isLock = value;
        }

        public bool IsMaxLevel => Level >= (IsRCard ? MaxRCardLevel : MaxCardLevel);

        /// <summary>What the set adds to the card.</summary>
        public int ThemeValue => ThemeLevel >= 1 && ThemeLevel <= MaxThemeLevel ? ThemeAbilityValues.ElementAtOrDefault(ThemeLevel - 1) : 0;

        public bool IsReflection => Grade > CardGrade.B;

        public bool IsGlow => Grade > CardGrade.S;

        public bool IsRCard => Grade == CardGrade.R;

        /// <summary>It only strengthens others.</summary>
        public bool IsMaterialCard => Card is { IsMaterial: true };

        /// <summary>Its group is no longer there.</summary>
        public bool IsUnAvailableCard => Card?.GroupCode == NotAvailableGroupCode;

        /// <summary>It is seen on a stage of its own.</summary>
        public bool HasStage => Card?.HasStage(Grade) ?? false;

        public int StatSummary => Score + Energy;

        /// <summary>The best card first.</summary>
        public static int Compare(CardItem l, CardItem r) =>
            l.Grade != r.Grade ? r.Grade - l.Grade
            : l.Level != r.Level ? r.Level - l.Level
            : l.Score != r.Score ? r.Score - l.Score
            : l.Energy != r.Energy ? r.Energy - l.Energy
            : l.ObjectID.CompareTo(r.ObjectID);

        /// <summary>Every change of grade or level comes through here.</summary>
        public void SetAccount(Card account)
        {
            Raw = account;
            IntensifyCode = CardIntensifyControl.GetCode(Grade, Level);
            CardGradeBonusValue = Row<CardGradeBonusData>((int)Grade)?.gradeValue ?? 0;
            SellPrice = Row<CardSellData>((int)Grade)?.price ?? 0;
        }

        /// <summary>The card after one more upgrade, with values from the middle of what they may be.</summary>
        public CardItem Next()
        {
            Card raised = ToCard(this, CardID);
            (raised.grade, raised.level) = IsMaxLevel && !IsRCard ? (Grade + 1, (short)1) : (Grade, (short)(Level + 1));
            CardItem next = new(raised);
            if (next.FindBalanceData() is { } range)
                (next.Score, next.Energy) = ((range.minScore + range.maxScore) / 2, (range.minEnergy + range.maxEnergy) / 2);
            return next;
        }

        /// <summary>The range of its values.</summary>
        public CardBalanceData? FindBalanceData() => Row<CardBalanceData>(CardSteps.CodeOf(Grade, Level));

        /// <summary>Adds all that a large view of the card shows.</summary>
        public void ExtractLargeImagePath(List<WWWFile.DownloadPath> pathList)
        {
            if (Card is null or { IsMaterial: true })
                return;
            WWWFile.DownloadPath?[] paths =
            [
                FindToGroupItem(Card.GroupCode)?.GroupEmblemPath, Card.LargeImagePath, Card.Artist?.ArtistNameImagePath, Card.Artist?.LargeEmptyImagePath,
                Card.Theme?.SmallNameImagePath,
                Card.ThemeType?.BackgroundImagePath, Card.ThemeType?.GetGradeImagePath(Grade, ThemeTypeControl.TYPE.Large),
                .. Card.ThemeType?.BackgroundAnimImagePath ?? [],
            ];
            pathList.AddRange(paths.OfType<WWWFile.DownloadPath>());
        }

        /// <summary>Adds all that a small view of the card shows.</summary>
        public void ExtractSmallImagePath(List<WWWFile.DownloadPath> pathList)
        {
            WWWFile.DownloadPath?[] paths = [Card?.SmallImagePath, Card?.ThemeType?.GetGradeImagePath(Grade, ThemeTypeControl.TYPE.Small)];
            pathList.AddRange(paths.OfType<WWWFile.DownloadPath>());
        }

        public string ToCardJSON() => Json.Write(ToCard(this, CardID));

        public override string ToString() =>
            $"[CardItem: ObjectID={ObjectID}, CardID={CardID}, Energy={Energy}, Score={Score}, Grade={Grade}, Level={Level}, ThemeLevel={ThemeLevel}]";
    }

    /// <summary>The same card with another code, as others see it.</summary>
    public static Card ToCard(CardItem item, int code) => new()
    {
        objectID = item.ObjectID,
        cardID = code,
        energy = item.Energy,
        score = item.Score,
        level = item.Level,
        grade = item.Grade,
        isEquip = item.IsEquip,
    };

    /// <summary>Null for an unknown code and while the tables are closed.</summary>
    private static T? Row<T>(int code) where T : class => Storage<short, T>.IsOpened ? Storage<short, T>.Find((short)code) : null;
}
