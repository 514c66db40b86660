using System.Reflection;

namespace Lumora;

/// <summary>Fills layouts as the game would, by the methods marked with <see cref="SampleAttribute"/>.</summary>
internal static class Samples
{
    private static readonly Dictionary<string, MethodInfo> ByLayout = new(
        from type in typeof(Samples).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        from about in method.GetCustomAttributes<SampleAttribute>()
        select KeyValuePair.Create(about.Layout, method));

    /// <summary>The layouts that have a sample.</summary>
    public static IEnumerable<string> Layouts => ByLayout.Keys;

    /// <summary>Gives words a code, for rows that name their texts so.</summary>
    public static int Say(string words)
    {
        int code = int.MaxValue - Storage<int, LocaleData>.Count;
        Storage<int, LocaleData>.Add(code, new() { code32 = code, jaJP = words, zhTW = words, koKR = words });
        return code;
    }

    public static void Fill(string path, SceneObject shown)
    {
        shown.SetActive(true);
        object? given = null;
        if (ByLayout.TryGetValue(path, out MethodInfo? sample))
            given = sample.Invoke(null, BindingFlags.DoNotWrapExceptions, null, sample.GetParameters().Length == 0 ? [] : [shown], null);
        if (shown.Get<Popup>() is not { IsOpened: false } popup)
            return;
        // Many a popup has all its words in its layout.
        Popup.Params p = given as Popup.Params ?? new();
        p.recycle = false;
        popup.Open(p, null, null, null, false);
    }
}
