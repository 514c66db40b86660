namespace Ext.Collection;

public static class ExtentionDictionary
{
    /// <summary>True when the headers announce a gzip body.</summary>
    public static bool HasGZIPHeader(this IDictionary<string, string> dict) =>
        dict.TryGetValue("CONTENT-TYPE", out string? type) && type == "application/x-gzip";
}
