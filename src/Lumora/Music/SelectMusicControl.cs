namespace Lumora;

/// <summary>
/// What stands side by side in the song choice: every song, or a folder for each group and one for the songs that are
/// still locked. The songs of an open folder follow it.
/// </summary>
public static partial class SelectMusicControl
{
    public enum OPTION
    {
        Music,

        /// <summary>A folder for each group.</summary>
        Group,
    }

    public enum CATEGORY
    {
        /// <summary>A song without a folder.</summary>
        Default,

        /// <summary>A group and its songs.</summary>
        Team,

        /// <summary>Songs that are still locked.</summary>
        Locked,
    }

    public enum TYPE
    {
        Header,
        Music,
    }

    private const string RehearsalCautionKey = "Close_AutoPopupRehearsal_Caution";

    public static bool IsOpened { get; private set; }

    /// <summary>In their order.</summary>
    public static List<Slot> DisplayList { get; private set; } = [];

    /// <param name="option">With or without folders.</param>
    /// <param name="difficult">At which songs count as locked, and stars are counted.</param>
    /// <param name="openFolder">The tag of the folder that is open; <see cref="NoFolder"/> for none.</param>
    public static void Open(OPTION option, Difficult difficult, int openFolder = NoFolder)
    {
        Close();
        IsOpened = true;
        if (option == OPTION.Group)
        {
            CollectSorted_Team(difficult, openFolder);
            CollectSorted_Locked(difficult, openFolder);
        }
        else
            CollectDefault();
    }

    public static void Close()
    {
        IsOpened = false;
        DisplayList = [];
    }

    /// <summary>The songs of a folder, in the order of the catalogue's list.</summary>
    public static List<MusicControl.Data> ExtractMusics(CATEGORY category, InventoryControl.GroupItem? groupItem, Difficult difficult) => category switch
    {
        CATEGORY.Locked => MusicControl.DisplayList.FindAll(music => !GameControl.IsCleared(music, difficult)),
        CATEGORY.Team => MusicControl.DisplayList.FindAll(music => GameControl.IsCleared(music, difficult)
            && (groupItem is { IsSubGroup: true }
                ? groupItem.FindSubGroupItem(music.GroupCode) is not null : groupItem?.Group is { } group && group.Code == music.GroupCode)),
        _ => [],
    };

    public static int GetStarCountByDifficult(IEnumerable<MusicControl.Data> musics, Difficult difficult) =>
        GameControl.ExtractStarCount(musics, record => GameControl.GetRecordStarCountByDifficult(record, difficult));

    /// <summary>-1 for none.</summary>
    public static int FindHeaderIndex(int folderTag) => DisplayList.FindIndex(slot => slot.Folder?.FolderTag == folderTag);

    /// <summary>-1 for none, also when the song's folder is closed.</summary>
    public static int FindMusicIndex(short musicCode) => DisplayList.FindIndex(slot => slot.Music?.Code == musicCode);

    /// <summary>The player has been spared it today.</summary>
    public static bool RehearsalCautionSameTodayCheck() => UserControl.SameDayCheck(RehearsalCautionKey);

    /// <summary>Spares the player the reminder of what rehearsals don't bring for the rest of the day.</summary>
    public static void RehearsalCautionTodayCheckSave() => UserControl.SaveDayCheck(RehearsalCautionKey);

    private static void CollectDefault()
    {
        foreach (MusicControl.Data music in MusicControl.DisplayList)
            DisplayList.Add(new(CATEGORY.Default, TYPE.Music, new MusicData(null, music)));
    }

    /// <summary>A group without songs for this difficulty has no folder.</summary>
    private static void CollectSorted_Team(Difficult difficult, int openFolder)
    {
        InventoryControl.UpdateDisplayGroupList(false);
        foreach (InventoryControl.GroupItem entry in InventoryControl.DisplayGroupList)
            AddFolder(CATEGORY.Team, ExtractMusics(CATEGORY.Team, entry, difficult), (musics, isOpened) => new FoldableGroupData(entry)
            {
                FolderTag = GroupCodeToFolderTag(entry.GroupCode),
                IsOpened = isOpened,
                SubSlotCount = musics.Count,
                StarCurrent = GetStarCountByDifficult(musics, difficult),
                AllSuperPerfectStarCount = GameControl.GetAllSuperPerfectStarCount(musics, difficult),
            }, IsFolderOf(entry, openFolder));
        // What is left out here is there for everybody else.
        InventoryControl.UpdateDisplayGroupList(true);
    }

    private static void CollectSorted_Locked(Difficult difficult, int openFolder) =>
        AddFolder(CATEGORY.Locked, ExtractMusics(CATEGORY.Locked, null, difficult), static (musics, isOpened) => new()
        {
            FolderTag = FOLDER_TAG_LOCKED,
            IsOpened = isOpened,
            SubSlotCount = musics.Count,
        }, openFolder == FOLDER_TAG_LOCKED);

    private static void AddFolder(CATEGORY category, List<MusicControl.Data> musics, Func<List<MusicControl.Data>, bool, FoldableData> make, bool isOpened)
    {
        if (musics.Count == 0)
            return;
        Slot header = new(category, TYPE.Header, make(musics, isOpened));
        DisplayList.Add(header);
        if (isOpened)
            DisplayList.AddRange(musics.Select(music => new Slot(category, TYPE.Music, new MusicData(header, music))));
    }
}
