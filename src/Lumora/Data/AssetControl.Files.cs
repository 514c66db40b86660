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

    /// <summary>Gets pictures ready, so that they show at once. None are delivered yet.</summary>
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath> paths, Action? callback) => callback?.Invoke();

    public static string MakeVideoFilePath(int code) => $"{PATH_FOLDER_VIDEO}{code}.a.webm";

    /// <summary>Where songs may only be streamed none of them stays on this machine.</summary>
    public static void DeleteMusicFile(string path)
    {
        if (NetworkControl.CheckDownloadable)
            DeleteFiles(path, "*");
    }

    public static void EmptySoundDirectory() => DeleteMusicFile(PATH_FOLDER_SOUND);

    public static void DeleteFileVideo(string path) => DeleteFiles(path, "*.mp4");

    public static void DeleteFileSound(string path) => DeleteFiles(path, "*.rs");

    /// <summary>Takes what only earlier plays needed off this machine.</summary>
    private static void CleanUpFiles()
    {
        DeleteMusicFile(PATH_FOLDER_SOUND);
        DeleteFileVideo(PATH_FOLDER_LIVETHEME_VIDEO);
        DeleteFileSound(PATH_FOLDER_LIVETHEME_SOUND);
    }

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
