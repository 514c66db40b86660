using System.Globalization;

namespace Lumora;

/// <summary>Reads from the link that opened the game in which region a developer wants to be.</summary>
public sealed class DebugForceRegion : Component
{
    private const string Key = "forceregion=";

    /// <summary>-1 without such a link.</summary>
    public static int GetForceRegionSetting()
    {
        string query = DeveloperTools.FindLink("morvatin", "PopulateForceregionSetting", "names no region.")?.Query ?? "";
        int at = query.LastIndexOf(Key, StringComparison.Ordinal);
        return at >= 0 && int.TryParse(query.AsSpan(at + Key.Length), CultureInfo.InvariantCulture, out int region) ? region : -1;
    }
}
