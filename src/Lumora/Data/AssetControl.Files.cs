namespace Lumora;

// The files on this machine. What cannot be deleted now, because someone reads it, goes the next time.
public static partial class AssetControl
{
    public static readonly string PATH_FOLDER_DATA = AssetPathControl.PATH_FOLDER_DATA;
    public static readonly string PATH_FOLDER_IMAGE = AssetPathControl.PATH_FOLDER_IMAGE;
    public static readonly string PATH_FOLDER_SOUND = AssetPathControl.PATH_FOLDER_SOUND;
    public static readonly string PATH_FOLDER_LIVETHEME_SOUND = AssetPathControl.PATH_FOLDER_LIVETHEME_SOUND;
    public static readonly string PATH_FOLDER_VIDEO = AssetPathControl.PATH_FOLDER_VIDEO;
    public static readonly string PATH_FOLDER_VIDEO_CARD = AssetPathControl.PATH_FOLDER_VIDEO_CARD;
    public static readonly string PATH_FOLDER_VIDEO_MUSICCONTENT = AssetPathControl.PATH_FOLDER_VIDEO_MUSICCONTENT;
    public static readonly string PATH_FOLDER_LIVETHEME_VIDEO = AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO;
    public static readonly string PATH_BUILTIN_SOUNDFX = AssetPathControl.PATH_FOLDER_BUILTIN + "soundfx/";
    public static readonly string PATH_BUILTIN_BGM = AssetPathControl.PATH_FOLDER_BUILTIN + "bgm/";

    /// <summary>Nobody plays so many songs in turn that one of the newest is missed.</summary>
    private const int OldestKept = 4;

    public static string MakeVideoFilePath(int code) => $"{PATH_FOLDER_VIDEO}{code}.a.webm";

    public static string MakeLiveThemeSoundFilePath(int code) => $"{PATH_FOLDER_LIVETHEME_SOUND}{code}.a.bytes";

    /// <summary>Where songs may only be streamed none of them stays on this machine.</summary>
    public static void DeleteMusicFile(string folder)
    {
        if (NetworkControl.IsOpened && NetworkControl.CheckDownloadable)
            Delete(FilesOf(folder));
    }

    /// <summary>
    /// Movies that were fetched are kept from the last byte to the first, and so is what cards sing. A copy that can be played
    /// lies beside them while one is seen; <see cref="DeleteFileVideo"/> and <see cref="DeleteFileSound"/> take it away.
    /// </summary>
    /// <returns>The file to play.</returns>
    public static string MakePlayable(WWWFile.DownloadPath movie, string ending = ".mp4")
    {
        if (movie.IsBuiltIn)
            return MakeFileUri.ToPath(movie.Locations[0].url);
        string copy = movie.FilePath + ending;
        if (File.Exists(copy))
            return copy;
        byte[] content = File.ReadAllBytes(movie.FilePath!);
        Array.Reverse(content);
        SafeFile.Write(copy, content);
        return copy;
    }

    public static void DeleteFileVideo(string folder) => DeleteWhileOpen(folder, "*.mp4");

    public static void DeleteFileSound(string folder) => DeleteWhileOpen(folder, "*.rs");

    /// <summary>Deletes what was last written more whole days ago than that.</summary>
    public static void DeleteFilePeriod(string folder, int days)
    {
        if (days > 0)
            Delete(FilesOf(folder).Where(file => (Clock.UtcNow - file.LastWriteTimeUtc).Days > days));
    }

    /// <summary>Deletes the oldest files beyond the number to keep, always two of them together; the very first ones stay.</summary>
    public static void DeleteFileOld(string folder, int skipped, int kept)
    {
        FileInfo[] files = FilesOf(folder);
        int count = files.Length - kept;
        count += count % 2;
        if (count > 0 && skipped + count <= files.Length)
            Delete(files.OrderBy(static file => file.LastWriteTimeUtc).Skip(skipped).Take(count));
    }

    public static void DeleteMusicOld()
    {
        DeleteFileOld(PATH_FOLDER_SOUND, OldestKept, 2 * SystemControl.SaveSoundFile);
        DeleteFileOld(AssetPathControl.PATH_FOLDER_IMAGE_MUSIC, OldestKept, 2 * SystemControl.SaveSoundFile);
    }

    /// <summary>Deletes the pictures of news that nobody looks at any more.</summary>
    public static void DeleteNewsOld()
    {
        DeleteFilePeriod(AssetPathControl.PATH_FOLDER_IMAGE_NEWS, SystemControl.SaveNewsFile);
        DeleteFilePeriod(AssetPathControl.PATH_FOLDER_IMAGE_UPDATE_NOTICE, SystemControl.SaveNewsFile);
        DeleteFilePeriod(AssetPathControl.PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, SystemControl.SaveNewsFile);
        DeleteFilePeriod(AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND, SystemControl.SaveNewsFile);
    }

    /// <summary>Marks a file as used at that time, so that older ones are deleted before it.</summary>
    public static void SetLastWriteTime(WWWFile.DownloadPath path, DateTime utc)
    {
        if (!File.Exists(path.FilePath))
            return;
        try
        {
            File.SetLastWriteTimeUtc(path.FilePath, utc);
            File.SetLastWriteTimeUtc(WWWFile.MakeVersionPath(path.FilePath), utc);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Then it counts as old.
        }
    }

    /// <summary>Deletes all files of a folder; the folders themselves stay.</summary>
    public static void EmptyAllFilesUnder(string folder, bool isRecursive) =>
        Delete(FilesOf(folder, option: isRecursive ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly));

    public static void EmptySoundDirectory() => EmptyAllFilesUnder(PATH_FOLDER_SOUND, isRecursive: false);

    public static void EmptyAllCaches() => EmptyAllFilesUnder(AssetPathControl.PATH_FOLDER_DOCUMENT, isRecursive: true);

    /// <summary>Bytes of all files in a folder and below it.</summary>
    public static long GetDirSize(string folder) => FilesOf(folder, option: SearchOption.AllDirectories).Sum(static file => file.Length);

    /// <summary>Takes what only earlier plays needed off this machine.</summary>
    private static void CleanUpFiles()
    {
        DeleteMusicFile(PATH_FOLDER_SOUND);
        DeleteFileVideo(PATH_FOLDER_LIVETHEME_VIDEO);
        DeleteFileSound(PATH_FOLDER_LIVETHEME_SOUND);
    }

    private static void DeleteWhileOpen(string folder, string pattern)
    {
        if (NetworkControl.IsOpened)
            Delete(FilesOf(folder, pattern));
    }

    private static FileInfo[] FilesOf(string folder, string pattern = "*", SearchOption option = SearchOption.TopDirectoryOnly)
    {
        try
        {
            return Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles(pattern, option) : [];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            DebugX.LogWarning($"The files of {folder} cannot be listed: {fault.Message}");
            return [];
        }
    }

    private static void Delete(IEnumerable<FileInfo> files)
    {
        foreach (FileInfo file in files)
        {
            try
            {
                file.Delete();
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                DebugX.LogWarning($"{file.FullName} stays: {fault.Message}");
            }
        }
    }
}
