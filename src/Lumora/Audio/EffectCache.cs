using System.Collections.Concurrent;

namespace Lumora;

/// <summary>The interface's effects, decoded beforehand: a touch is to be heard at once.</summary>
internal static class EffectCache
{
    private static readonly ConcurrentDictionary<string, SoundData> Effects = new();

    /// <summary>Decodes every sound of a folder on a worker thread.</summary>
    public static void Fill(string folderUri)
    {
        string folder = MakeFileUri.ToPath(folderUri);
        if (!SoundOutput.IsStepped && Directory.Exists(folder))
            Task.Run(() =>
            {
                foreach (string path in Directory.GetFiles(folder, "*.a.bytes"))
                    Load(path);
            });
    }

    public static SoundData? Find(string path) => Effects.GetValueOrDefault(path);

    public static void Clear() => Effects.Clear();

    private static void Load(string path)
    {
        try
        {
            Effects[path] = SoundData.Load(new SoundFile(path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            // Whoever plays it hears of that.
        }
    }
}
