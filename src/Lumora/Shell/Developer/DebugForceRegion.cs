using System.Globalization;

namespace Lumora;

/// <summary>Reads from the link that opened the game in which region a developer wants to be.</summary>
public sealed class DebugForceRegion : Component
{
    private const string Marker = "morvatin", Key = "forceregion=";

    /// <summary>-1 without such a link.</summary>
    public static int GetForceRegionSetting()
    {
        if (!DeveloperTools.AreOn || Refuse(URLSchemeReceiver.Instance?.received) is not { } link)
            return -1;
        Log.Info($"[PopulateForceregionSetting] URL: {link}");
        int at = link.Query.LastIndexOf(Key, StringComparison.Ordinal);
        return at >= 0 && int.TryParse(link.Query.AsSpan(at + Key.Length), CultureInfo.InvariantCulture, out int region) ? region : -1;
    }

    private static Uri? Refuse(string? received)
    {
        Uri? link = null;
        string? reason = string.IsNullOrEmpty(received) ? "URL not received."
            : !Uri.TryCreate(received, UriKind.Absolute, out link) ? "URL invalid format."
            : !received.Contains(Marker, StringComparison.Ordinal) ? "Not region force setting." : null;
        if (reason is null)
            return link;
        Log.Info($"[PopulateForceregionSetting] {reason}");
        return null;
    }
}
