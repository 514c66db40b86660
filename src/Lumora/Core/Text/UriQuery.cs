namespace Ext.String;

/// <summary>The one reader of the keys in links and page calls.</summary>
public static class UriQuery
{
    public sealed class ParseInfo
    {
        /// <summary>What stands before the first "?".</summary>
        public string headText = "";

        /// <summary>What stands behind it.</summary>
        public string queryText = "";

        public Dictionary<string, string> keyValues = [];
    }

    /// <summary>Takes the values as they stand; only parts with exactly one "=" count.</summary>
    public static ParseInfo Parse(string uri)
    {
        ParseInfo info = Split(uri);
        ParseQueryText(info.queryText, info.keyValues);
        return info;
    }

    /// <summary>A value may hold "=" and is decoded: always with <paramref name="isEncoded"/>, else when it holds "%".</summary>
    public static ParseInfo Parse(string uri, bool isEncoded)
    {
        ParseInfo info = Split(uri);
        ParseQueryText(info.queryText, info.keyValues, isEncoded);
        return info;
    }

    private static ParseInfo Split(string uri) => new() { headText = ExtractHeadText(uri)!, queryText = ExtractQueryText(uri) ?? "" };

    /// <summary>A key that comes twice is an error.</summary>
    public static void ParseQueryText(string? queryText, Dictionary<string, string>? getKeyValues)
    {
        if (queryText is null || getKeyValues is null)
            return;
        foreach (string part in queryText.Split('&'))
            if (part.Split('=') is [var key, var value])
                getKeyValues.Add(key.TrimChar('"')!, value.TrimChar('"')!);
    }

    public static void ParseQueryText(string? queryText, Dictionary<string, string>? getKeyValues, bool isEncoded)
    {
        if (queryText is null || getKeyValues is null)
            return;
        foreach (string part in queryText.Split('&'))
        {
            int equals = part.IndexOf('=');
            if (equals < 0)
                continue;
            string value = part[(equals + 1)..].TrimChar('"')!;
            getKeyValues.Add(part[..equals].TrimChar('"')!, isEncoded || value.Contains('%') ? Uri.UnescapeDataString(value) : value);
        }
    }

    public static Dictionary<string, string> ExtractKeyValues(string uri) => Parse(uri, true).keyValues;

    /// <summary>Null when the address has no query.</summary>
    public static string? ExtractQueryText(string? uri) => uri?.IndexOf('?') is { } at and >= 0 ? uri[(at + 1)..] : null;

    public static string? ExtractHeadText(string? uri) => uri?.IndexOf('?') is { } at and >= 0 ? uri[..at] : uri;
}
