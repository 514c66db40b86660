using System.Globalization;

namespace Lumora;

// What the server manifest says.
public static partial class NetworkControl
{
    private const string TermsVersionKey = "TermsVersion";

    internal static ServerManifest Manifest { get; set; } = new();

    /// <summary>The page that stands in place of the game; empty when it can be played.</summary>
    public static string MaintenanceUrl { get; private set; } = "";

    /// <summary>The page that tells how likely each card is; empty for none.</summary>
    public static string ProbabilityUrl => Page(Manifest.ProbabilityUrl);

    /// <summary>Addresses of the title's pictures, {0} being a number below their count; empty for the one that came with the game.</summary>
    public static string TitleBackgroundUrl => Manifest.TitleBackgroundUrl ?? "";

    public static int TitleBackgroundCount => Math.Max(Number(Manifest.TitleBackgroundCount, 0), 0);

    /// <summary>Address of this season's title movie; empty for the one that came with the game.</summary>
    public static string TitleBackgroundVideoUrl => Manifest.TitleBackgroundVideoUrl ?? "";

    /// <summary>Where the damaged file lies out of which the server could save no player; empty for none.</summary>
    public static string LostPlayers => Manifest.LostPlayers ?? "";

    private static string ManifestAddress => ProjectInfo.NetworkControlInfo.GetManifestURL(true, VersionControl.ServerCode, AppConfig.Version,
        new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds(), (short)VersionControl.ServerType);

    /// <summary>Where the best scores of a song stand.</summary>
    /// <param name="isSummary">Only the first ranks.</param>
    public static string GetMusicRankingAddress(short musicCode, short worldRecordCode, bool isSummary) => string.Create(CultureInfo.InvariantCulture,
        $"{Manifest.MusicRankServerUrl}{worldRecordCode}/{musicCode}/{(isSummary ? "latest_first" : "latest")}.json?t={TimeControl.CurrentTimeMs}");

    private static void ApplyManifest()
    {
        Client.endpoint = Manifest.ServerUrl.Contains("://", StringComparison.Ordinal) ? Manifest.ServerUrl : "http://" + Manifest.ServerUrl;
        Client.isDecrypted = Number(Manifest.Cryption, 0) != 0;
        MaintenanceUrl = Page(Manifest.MaintenanceUrl);
        int terms = Number(Manifest.TermsVersion, -1);
        if (Prefs.GetInt(TermsVersionKey, -1) is var known && (known == -1 || known != terms))
        {
            IsTermsAndPolicy = false;
            Prefs.SetInt(TermsVersionKey, terms);
        }
    }

    /// <summary>Some write a dash or a word for no page.</summary>
    private static string Page(string? address) => address is { Length: > 4 } ? address : "";

    private static int Number(string? text, int otherwise) => int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : otherwise;
}
