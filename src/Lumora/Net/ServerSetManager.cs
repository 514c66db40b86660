namespace Lumora;

/// <summary>The server that a developer has chosen. Only builds that may choose one ask for it, once, and obey it.</summary>
public static class ServerSetManager
{
    private const string ServerNameKey = "ServerSetName", ServerValueKey = "ServerSetValue";
    private const string ServerCustomApiURLKey = "ServerSetCustomApiURL", ServerCustomMusicRankingURLKey = "ServerSetCustomMusicRankingURL";
    private const string IgnoreServerMaintenanceValuekey = "IgnoreServerMaintenanceValue";

    /// <summary>A <see cref="VersionControl.SERVER_TYPE"/>; -1 before the choice.</summary>
    public static int serverValue => Prefs.GetInt(ServerValueKey, -1);

    /// <summary>Addresses in place of the manifest's; empty for none.</summary>
    public static string serverCustomApiURL => Prefs.GetText(ServerCustomApiURLKey);

    public static string serverCustomMusicRankingURL => Prefs.GetText(ServerCustomMusicRankingURLKey);

    /// <summary>During a maintenance the makers get in by a door of their own.</summary>
    public static bool IgnoreServerMaintenance => Prefs.GetInt(IgnoreServerMaintenanceValuekey) == 1;

    /// <summary>Keeps a choice.</summary>
    /// <param name="server">The kind of server.</param>
    /// <param name="serverUrl">Where calls go instead; may be empty.</param>
    /// <param name="rankingUrl">The same for the world's scores.</param>
    /// <param name="checkInfo">Whether <paramref name="rankingUrl"/> counts, and whether a maintenance is passed over.</param>
    public static void Init(int server, string serverUrl, string rankingUrl, bool[] checkInfo)
    {
        Prefs.SetText(ServerNameKey, VersionControl.NameOf((VersionControl.SERVER_TYPE)server));
        Prefs.SetInt(ServerValueKey, server);
        Prefs.SetText(ServerCustomApiURLKey, serverUrl);
        Prefs.SetText(ServerCustomMusicRankingURLKey, checkInfo[0] ? rankingUrl : "");
        Prefs.SetInt(IgnoreServerMaintenanceValuekey, checkInfo[1] ? 1 : 0);
    }

    /// <summary>Puts the chosen addresses into the manifest.</summary>
    public static void Redirect(ServerManifest manifest)
    {
        if (IgnoreServerMaintenance)
            manifest.ServerUrl = manifest.ServerUrl.Replace(".com/", ".com:8001/");
        if (serverCustomApiURL.Length > 0)
            manifest.ServerUrl = serverCustomApiURL;
        if (serverCustomMusicRankingURL.Length > 0)
            manifest.MusicRankServerUrl = serverCustomMusicRankingURL;
    }
}
