namespace Lumora;

public static partial class AssetControl
{
    public static readonly string PATH_FOLDER_DATA = AssetPathControl.PATH_FOLDER_DATA;
    public static readonly string PATH_FOLDER_IMAGE = AssetPathControl.PATH_FOLDER_IMAGE;
    public static readonly string PATH_FOLDER_SOUND = AssetPathControl.PATH_FOLDER_SOUND;
    public static readonly string PATH_FOLDER_LIVETHEME_SOUND = AssetPathControl.PATH_FOLDER_LIVETHEME_SOUND;
    public static readonly string PATH_FOLDER_VIDEO = AssetPathControl.PATH_FOLDER_VIDEO;
    public static readonly string PATH_FOLDER_LIVETHEME_VIDEO = AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO;
    public static readonly string PATH_BUILTIN_SOUNDFX = AssetPathControl.PATH_FOLDER_BUILTIN + "soundfx/";
    public static readonly string PATH_BUILTIN_BGM = AssetPathControl.PATH_FOLDER_BUILTIN + "bgm/";

    /// <summary>How far the opening has come.</summary>
    public enum STATE
    {
        None,
        Done,
    }

    /// <summary>The tables and contents are loaded.</summary>
    public static bool IsOpened { get; private set; }

    public static STATE State { get; set; }

    public static bool IsReturnTitle { get; set; }

    /// <summary>The version of the data whose files are all on this machine.</summary>
    public static int InstalledAssetVersion => Prefs.GetInt("ver_asset_i");

    /// <summary>Gets pictures ready, so that they show at once. None are delivered yet.</summary>
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath> paths, Action? callback) => callback?.Invoke();

    /// <summary>Loads the tables of the server. Only those that came with the game are there yet.</summary>
    /// <param name="requireTryDownload">Waits until the player allows the download.</param>
    public static void Open(bool requireTryDownload)
    {
        Close();
        IsOpened = true;
        State = STATE.Done;
    }

    public static void Close()
    {
        IsOpened = false;
        State = STATE.None;
        CloseAssetStorages();
    }

    public static void CloseAssetStorages() => DisposeMap.DisposeAllByTag(DisposeTag);

    public static string MakeVideoFilePath(int code) => $"{PATH_FOLDER_VIDEO}{code}.a.webm";

    public static void DeleteMusicFile(string path) => DeleteFiles(path, "*");

    public static void EmptySoundDirectory() => DeleteMusicFile(PATH_FOLDER_SOUND);

    public static void DeleteFileVideo(string path) => DeleteFiles(path, "*.mp4");

    public static void DeleteFileSound(string path) => DeleteFiles(path, "*.rs");

    private static void DeleteFiles(string folder, string pattern)
    {
        if (!NetworkControl.IsOpened || !Directory.Exists(folder))
            return;
        foreach (string file in Directory.GetFiles(folder, pattern))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // In use: it goes the next time.
            }
        }
    }
}
