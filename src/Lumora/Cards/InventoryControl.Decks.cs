namespace Lumora;

// The decks in the order in which the player sees them, and the one looked at last.
public static partial class InventoryControl
{
    private const string GroupPref = "select_group_code";

    /// <summary>How far favourites come before all others.</summary>
    private const int FavoriteBonus = 10_000;

    /// <summary>The decks that are shown. Groups of one larger unit share an entry.</summary>
    public static List<GroupItem> DisplayGroupList { get; private set; } = [];

    /// <summary>How many groups the player likes best.</summary>
    public static int FavoriteCount { get; set; }

    /// <summary>The group whose deck the player looks at.</summary>
    public static int SelectedGroupCode
    {
        get => CheckInventoryDisplayGroupCode(UserControl.Prefs.GetInt(GroupPref, 0)) is var code and not 0 ? code : GroupControl.GetFirstGroupCode();
        set
        {
            UserControl.Prefs.SetInt(GroupPref, value);
            if (GetMajorGroupItem(value) is { IsSubGroup: true } major)
                SetSubGroupCode(major.GroupCode, value);
        }
    }

    /// <summary>Takes the decks whose time it is.</summary>
    /// <param name="isForceSortAlphabet">The order of the inventory, without the player's choice for lists of songs.</param>
    public static void UpdateDisplayGroupList(bool isForceSortAlphabet)
    {
        if (!IsOpened)
            return;
        DisplayGroupList = [];
        Dictionary<short, GroupItem> majors = [];
        foreach (GroupItem deck in GroupMap.Values.Where(static it => it.IsDisplayed(TimeControl.RealTime)))
        {
            short unit = deck.Group!.MajorGroupCode;
            if (majors.TryGetValue(unit, out GroupItem? major))
                major.SubGroupList!.Add(deck);
            else if (unit < 1)
                DisplayGroupList.Add(deck);
            else
                DisplayGroupList.Add(majors[unit] = new(deck.GroupCode, CardMap, deck));
        }
        SortDisplayGroupList(isForceSortAlphabet);
    }

    public static void SortDisplayGroupList(bool isForceSortAlphabet)
    {
        GroupSortType type = !isForceSortAlphabet ? (GroupSortType)LoginControl.GroupSorting : Setting.InventorySort
            ? GroupSortType.ALPHABET : GroupSortType.GROUP_DEBUT_DATE_OLD;
        bool areFavoritesFirst = !isForceSortAlphabet && LoginControl.IsFavoriteSort;
        DisplayGroupList =
        [
            .. DisplayGroupList.Where(it => isForceSortAlphabet || IsChosen(it, type, areFavoritesFirst))
                .OrderBy(it => PlaceOf(it, type) - (areFavoritesFirst && it.IsFavorite ? FavoriteBonus : 0)),
        ];
        foreach (GroupItem major in DisplayGroupList.Where(static it => it.IsSubGroup))
            major.SubGroupList!.Sort((l, r) => SubPlaceOf(l) - SubPlaceOf(r));

        int SubPlaceOf(GroupItem it) =>
            !isForceSortAlphabet ? it.Group!.Index : type == GroupSortType.ALPHABET ? it.Group!.OrderIndexAlphabet : it.Group!.OrderIndexDebutDate;
    }

    public static bool IsGroupType(GroupItem item, GROUP_TYPE type) => item.Group?.GroupType == type;

    /// <summary>The entry that shows the group's deck; null for none.</summary>
    public static GroupItem? GetMajorGroupItem(int groupCode) =>
        DisplayGroupList.Find(it => it.GroupCode == groupCode || it.FindSubGroupItem(groupCode) is not null);

    /// <summary>The same group when it is shown, else the first one.</summary>
    public static int CheckInventoryDisplayGroupCode(int groupCode) =>
        !IsOpened ? 0 : GetMajorGroupItem(groupCode) is not null ? groupCode : GroupControl.GetFirstGroupCode();

    /// <summary>The group of a larger unit that was looked at last; 0 for none.</summary>
    public static int GetSubGroupCode(int groupCode) => UserControl.Prefs.GetInt(SubGroupPref(groupCode), 0);

    public static void SetSubGroupCode(int groupCode, int subCode) => UserControl.Prefs.SetInt(SubGroupPref(groupCode), subCode);

    /// <summary>The places of the selected deck, or of the first one when that is not shown.</summary>
    /// <param name="index">That of its entry; -1 when there is none.</param>
    /// <param name="subIndex">Its own within a larger unit.</param>
    public static int GetCurrentGroup(out int index, out int subIndex)
    {
        int code = SelectedGroupCode;
        GroupItem? entry = GetMajorGroupItem(code) ?? DisplayGroupList.FirstOrDefault();
        subIndex = Math.Max(entry?.SubGroupList?.FindIndex(it => it.GroupCode == code) ?? 0, 0);
        return index = entry is null ? -1 : DisplayGroupList.IndexOf(entry);
    }

    /// <param name="index">The entry.</param>
    /// <param name="subIndex">Its deck in a larger unit; -1 for the one looked at last.</param>
    public static void SetCurrentGroup(int index, int subIndex)
    {
        if (index < 0 || index >= DisplayGroupList.Count)
            return;
        GroupItem entry = DisplayGroupList[index];
        SelectedGroupCode = (subIndex < 0 ? CurrentDeck(entry) : entry.SubGroupList?[subIndex] ?? entry).GroupCode;
    }

    /// <summary>What an entry shows: its own deck, or that of its larger unit which was looked at last.</summary>
    public static GroupItem CurrentDeck(GroupItem entry) => entry.FindSubGroupItem(GetSubGroupCode(entry.GroupCode)) ?? entry.SubGroupList?[0] ?? entry;

    private static bool IsChosen(GroupItem item, GroupSortType type, bool areFavoritesFirst) =>
        !(areFavoritesFirst && !item.IsFavorite && LoginControl.SortType == SelectMusicControl.OPTION.Group) && type switch
        {
            GroupSortType.FILTER_SOLO => IsGroupType(item, GROUP_TYPE.SOLO),
            GroupSortType.FILTER_GROUP => IsGroupType(item, GROUP_TYPE.GROUP),
            GroupSortType.FILTER_OFTEN_PLAY => item.Group!.OrderIndexMyOftenPlay != -1,
            _ => true,
        };

    private static int PlaceOf(GroupItem item, GroupSortType type) => type switch
    {
        GroupSortType.GROUP_DEBUT_DATE => -item.Group!.OrderIndexDebutDate,
        GroupSortType.GROUP_DEBUT_DATE_OLD => item.Group!.OrderIndexDebutDate,
        GroupSortType.FILTER_OFTEN_PLAY => -item.Group!.OrderIndexMyOftenPlay,
        _ => item.Group!.OrderIndexAlphabet,
    };

    private static string SubGroupPref(int groupCode) => $"{GroupPref}_{groupCode}";
}
