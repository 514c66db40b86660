namespace Lumora;

/// <summary>What players do, as lines in the log, for whoever switches them on in the settings. Nothing leaves the machine.</summary>
public static class TrackingControl
{
    public static bool IsOn => AppSettings.Switch("analytics");

    /// <param name="category">Such as "01_economy".</param>
    /// <param name="name">What happened.</param>
    /// <param name="parameter">More about it.</param>
    /// <param name="values">How much of what.</param>
    public static void TrackEvent(string category, string name, string parameter, params IEnumerable<(string Name, long Value)> values)
    {
        if (IsOn)
            Log.Info(string.Join(' ', ["event", category, name, parameter, .. values.Select(static it => $"{it.Name}={it.Value}")]));
    }
}
