namespace Lumora;

/// <summary>
/// Tools that only developers may use. A link from outside can ask for them, so they need a build for developers and a
/// setting that is switched on.
/// </summary>
public static class DeveloperTools
{
#if DEBUG
    public static bool AreOn => AppSettings.Switch("developerTools");
#else
    public static bool AreOn => false;
#endif

    /// <summary>The link that the game got last, if it has the word that a tool listens to.</summary>
    /// <param name="tool">Stands before each line in the log.</param>
    /// <param name="otherwise">What the log says of other links.</param>
    internal static Uri? FindLink(string marker, string tool, string otherwise)
    {
        if (!AreOn)
            return null;
        string? received = URLSchemeReceiver.Instance?.received;
        bool isLink = Uri.TryCreate(received, UriKind.Absolute, out Uri? link), isMeant = isLink && received!.Contains(marker, StringComparison.Ordinal);
        Log.Info($"[{tool}] URL{(string.IsNullOrEmpty(received) ? " not received." : !isLink ? " invalid format." : isMeant ? $": {link}" : $" {otherwise}")}");
        return isMeant ? link : null;
    }
}
