namespace Lumora;

public static partial class CardBookControl
{
    /// <summary>The book of one player.</summary>
    public sealed class Info
    {
        /// <param name="isMe">It is the player's own, which is remembered here as well.</param>
        /// <param name="modelList">The cards that are in it.</param>
        public Info(bool isMe, IEnumerable<CardBookCardData> modelList)
        {
            Dictionary<int, CardBookCardData> registered = [];
            foreach (CardBookCardData card in modelList)
                registered[card.cardID] = card;
            IsMe = isMe;
            InventoryControl.UpdateDisplayGroupList(true);
            GroupList = InventoryControl.DisplayGroupList.ConvertAll(entry => new GroupItem(entry, registered, isMe));
            Sort();
        }

        public bool IsMe { get; }

        /// <summary>Groups of one larger unit share an entry.</summary>
        public List<GroupItem> GroupList { get; private set; }

        /// <summary>Every group by itself.</summary>
        public IEnumerable<GroupItem> Groups => GroupList.SelectMany(static it => it.SubGroupList ?? [it]);

        /// <summary>Null while there is no card.</summary>
        public GroupItem? BestCardBook => Groups.Where(static it => it.Grade is >= CardGrade.C and <= CardGrade.R)
            .MaxBy(static it => (it.Grade, it.Level, it.Gauge, it.UpdatedTime));

        public int Count => Groups.Sum(static it => it.Count);

        public int MaxCount => Groups.Sum(static it => it.MaxCount);

        /// <summary>Whose it is; null for the player's own.</summary>
        public User? Person { get; set; }

        /// <summary>Puts the groups in the order that the player chose.</summary>
        public void Sort() => GroupList = [.. GroupList.OrderBy(static it => it.Group.Index)];

        /// <summary>Null for a group that the book does not show.</summary>
        public GroupItem? FindGroup(int groupCode) => Groups.FirstOrDefault(it => it.Group.Code == groupCode);

        /// <summary>Points that its sets have earned, or could earn.</summary>
        public int GetThemePoint(bool getTotal) =>
            Groups.Where(static it => it.Group.Code != InventoryControl.NotAvailableGroupCode).Sum(it => CardBookControl.GetThemePoint(it, getTotal));

        internal CardItem? FindSlot(CardControl.Data? card) => card?.Artist is not { } artist ? null
            : FindGroup(card.GroupCode)?.FindTheme(card.ThemeCode)?.CardList.ElementAtOrDefault(artist.Index);

        internal void TakePoints(IEnumerable<CardBookThemePointData>? points)
        {
            foreach (CardBookThemePointData it in points ?? [])
                FindGroup(it.groupID)?.FindTheme(it.themeID)?.ThemeGradePoint = it.themePoint;
        }
    }
}
