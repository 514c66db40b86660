namespace Lumora;

// A number names each folder.
public static partial class SelectMusicControl
{
    public const int NoFolder = -1, FOLDERTAG_TEAM_BASE = 100_000, FOLDERTAG_TEAM_END = 199_999, FOLDER_TAG_LOCKED = 200_000;

    public static int GroupCodeToFolderTag(int teamCode) => teamCode + FOLDERTAG_TEAM_BASE;

    public static bool FolderTagIsTeam(int folderTag) => folderTag is >= FOLDERTAG_TEAM_BASE and <= FOLDERTAG_TEAM_END;

    /// <summary>The folder in which the song stands now; <see cref="NoFolder"/> when its group is not shown.</summary>
    public static int ToFolderTag(MusicControl.Data music) =>
        !GameControl.IsCleared(music, GameControl.SelectedDifficult) ? FOLDER_TAG_LOCKED
        : InventoryControl.GetMajorGroupItem(music.GroupCode) is { } entry ? GroupCodeToFolderTag(entry.GroupCode)
        : NoFolder;

    /// <summary>Groups of a larger unit share a folder, and each of their tags names it.</summary>
    private static bool IsFolderOf(InventoryControl.GroupItem entry, int folderTag) =>
        FolderTagIsTeam(folderTag) && (folderTag - FOLDERTAG_TEAM_BASE) is var code && (entry.GroupCode == code || entry.FindSubGroupItem(code) is not null);
}
