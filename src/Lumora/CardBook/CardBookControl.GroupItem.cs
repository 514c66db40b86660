namespace Lumora;

public static partial class CardBookControl
{
    /// <summary>A group in a book, or a larger unit that holds several.</summary>
    public sealed class GroupItem
    {
        private readonly bool isMe;
        private readonly InventoryControl.GroupItem entry;
        private CardGrade grade = CardGrade.EMPTY;

        public GroupItem(InventoryControl.GroupItem entry, IReadOnlyDictionary<int, CardBookCardData> registered, bool isMe)
        {
            (this.entry, this.isMe) = (entry, isMe);
            SubGroupList = entry.SubGroupList?.ConvertAll(deck => new GroupItem(deck, registered, isMe));
            if (SubGroupList is not null)
                return;
            ThemeList =
            [
                .. from card in CardControl.FindToCardList(Group.Code)
                   where card.Theme is not null
                   group card by card.Theme into set
                   orderby set.Key.Index descending
                   select new ThemeItem(set.Key, Group.MemberCount, set, registered, isMe),
            ];
            if (isMe)
                grade = UserControl.Prefs.GetChoice<CardGrade>(GradeKey) ?? CardGrade.EMPTY;
            RefreshSetup(ignoreGradeup: false);
        }

        /// <summary>That of the first member for a larger unit.</summary>
        public GroupControl.Data Group => entry.Group!;

        /// <summary>The groups of a larger unit, whose own lists stay empty; else null.</summary>
        public List<GroupItem>? SubGroupList { get; }

        public bool IsSubGroup => SubGroupList is not null;

        /// <summary>The newest first.</summary>
        public List<ThemeItem> ThemeList { get; } = [];

        public IEnumerable<CardItem> Cards => ThemeList.SelectMany(static it => it.Cards);

        public string GroupName => entry.CardGroupName;

        public WWWFile.DownloadPath? GroupEmblemImagePath => entry.GroupEmblemPath;

        /// <summary>What the cards are worth together; of the own book it is remembered from one start to the next.</summary>
        public CardGrade Grade
        {
            get => grade;
            private set
            {
                if (isMe && value != grade)
                    UserControl.Prefs.SetInt(GradeKey, (int)value, forceSave: true);
                grade = value;
            }
        }

        public CardGrade GradeNext { get; private set; }

        public int Point { get; private set; }

        public int NextPoint { get; private set; }

        /// <summary>The way to the next grade or level, 0 to 1.</summary>
        public float Gauge { get; private set; }

        /// <summary>Within the highest grade; 0 below it.</summary>
        public int Level { get; private set; }

        public bool IsMaxLevel => Level >= ThemeList.Count - LeftOut / Math.Max(Group.MemberCount, 1) && Point >= NextPoint;

        public int Count => ThemeList.Sum(static it => it.Count);

        public int MaxCount => ThemeList.Count * Group.MemberCount - LeftOut;

        /// <summary>When the last card came.</summary>
        public DateTime UpdatedTime => Cards.Select(static it => it.CreatedTime).DefaultIfEmpty(SystemExtension.DateNone).Max();

        /// <summary>There are cards at which the player has not looked yet.</summary>
        public bool IsNew => IsSubGroup ? SubGroupList!.Exists(static it => it.IsNew) : Cards.Any(static it => it.IsNew);

        /// <summary>It has reached another grade, and nobody has said so.</summary>
        public bool IsGradeup { get; set; }

        /// <summary>Places that stay empty: the special artist is not in every set.</summary>
        private int LeftOut => Group.Code == GroupControl.SpecialArtistGroupCode ? ThemeControl.SpecialSetList.Count : 0;

        private string GradeKey => $"cardbook_new_group_{Group.Code}";

        public ThemeItem? FindTheme(int setCode) => ThemeList.Find(it => it.Data.Code == setCode);

        public void HideNew()
        {
            foreach (CardItem card in Cards)
                card.IsNew = false;
        }

        /// <summary>Forgets the grade, and the marks up to the first card that is missing.</summary>
        public void Clear()
        {
            Grade = CardGrade.EMPTY;
            foreach (CardItem? card in ThemeList.SelectMany(static it => it.CardList).TakeWhile(static it => it is { IsVaild: true }))
                card!.IsNew = false;
        }

        /// <summary>Counts anew what the cards are worth.</summary>
        /// <param name="ignoreGradeup">Nobody is to be told of another grade.</param>
        public void RefreshSetup(bool ignoreGradeup)
        {
            CardGrade before = Grade;
            int highest = Cards.Count(static it => it.IsRCard), members = Math.Max(Group.MemberCount, 1);
            Level = (highest + members - 1) / members;
            if (highest > 0)
                (Grade, GradeNext, Point, NextPoint) = (CardGrade.R, CardGrade.R, highest, Math.Min(Level * members, MaxCount));
            else if (Cards.Where(static it => it.IsVaild).Sum(static it => ValueOf(it.Grade)) is var points and > 0)
            {
                CardGrade reached = (CardGrade)Math.Min((points - 1) / MaxCount, (int)CardGrade.S);
                (Grade, GradeNext, Point, NextPoint) = (reached, reached + 1, points, MaxCount * ValueOf(reached));
            }
            else
                (Grade, GradeNext, Point, NextPoint) = (CardGrade.NON, CardGrade.C, 0, MaxCount);
            Gauge = NextPoint > 0 ? (float)Point / NextPoint : 0;
            // One that is nearly full must not look full.
            if (Grade < CardGrade.R && NextPoint >= 60 && Gauge is > 0.95f and < 1)
                Gauge -= 0.015f;
            IsGradeup |= !ignoreGradeup && Grade != CardGrade.NON && (before == CardGrade.NON || before < Grade);
        }

        private static int ValueOf(CardGrade grade) => Storage<short, CardGradeBonusData>.Find((short)grade)?.cardBookValue ?? 0;
    }
}
