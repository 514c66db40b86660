using System.Xml;
using System.Xml.Linq;

namespace Kiln;

/// <summary>The layout and style files as they were last read.</summary>
internal static class LayoutFiles
{
    public const string StyleFile = "style.xml";

    private static readonly Dictionary<string, XElement> Read = [];

    /// <summary>Path below the assets, as problems name it.</summary>
    public static string FileOf(string layout) => $"layouts/{layout}.xml";

    public static bool Exists(string file) => Read.ContainsKey(file) || File.Exists(Path.Combine(AppFolders.Assets, file));

    /// <summary>The file's root element; null, with a problem added, when it cannot be read.</summary>
    public static XElement? Open(string file, List<LayoutProblem> problems) => Read.TryGetValue(file, out XElement? root) ? root : OpenAgain(file, problems);

    /// <summary>Reads a file that has changed; while it is broken the old one stays in force.</summary>
    public static XElement? OpenAgain(string file, List<LayoutProblem> problems)
    {
        try
        {
            // By its name it would be read as an address, in which "%20" is a blank.
            using FileStream content = File.OpenRead(Path.Combine(AppFolders.Assets, file));
            return Read[file] = XDocument.Load(content, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException fault)
        {
            problems.Add(new(file, fault.LineNumber, fault.Message));
        }
        catch (IOException fault)
        {
            problems.Add(new(file, 0, fault.Message));
        }
        return null;
    }

    public static void Reset() => Read.Clear();
}
