namespace Ext.String;

/// <summary>Reads scripts of lines like "keyword=value"; other lines are passed over.</summary>
public static class SimpleScriptParser
{
    public readonly record struct Data(string keyword, string value);

    public static List<Data> Parse(string script) => Parse(script.Split('\n', StringSplitOptions.RemoveEmptyEntries));

    public static List<Data> Parse(string[] lines)
    {
        List<Data> found = new(lines.Length);
        foreach (string line in lines)
            if (TryParseLine(line, out Data data))
                found.Add(data);
        return found;
    }

    /// <summary>The value is all behind the first "=", untrimmed.</summary>
    public static bool TryParseLine(string line, out Data data)
    {
        int equals = line.IndexOf('=');
        data = equals < 0 ? default : new(line[..equals], line[(equals + 1)..]);
        return equals >= 0;
    }
}
