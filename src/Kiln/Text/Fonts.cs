namespace Kiln;

/// <summary>All fonts by name.</summary>
public static class Fonts
{
    /// <summary>What a text uses that names no other.</summary>
    public const string Default = "NotoSansCJKjp-DemiLight";

    private static readonly Dictionary<string, Font> Known = [];

    /// <summary>The font behind a resource name such as "Fonts/NotoSansCJKjp-DemiLight"; its own name is the last part.</summary>
    public static Font Load(string resource)
    {
        string name = resource[(resource.LastIndexOf('/') + 1)..];
        if (!Known.TryGetValue(name, out Font? font))
            Known[name] = font = new(name);
        return font;
    }
}
