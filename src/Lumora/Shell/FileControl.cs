using System.Text;

namespace Lumora;

/// <summary>Whole text files with a byte-order mark. Faults of the file system reach the caller.</summary>
public static class FileControl
{
    public static void WriteAllText(string path, string text)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllText(path, text, Encoding.UTF8);
    }

    public static string ReadAllText(string path) => File.ReadAllText(path, Encoding.UTF8);
}
