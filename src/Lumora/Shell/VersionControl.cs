/*
 * Holds the build's settings in one BuildConfig, read at first use or afresh by Open, and derives
 * the server, tracking and version texts from it. Two overrides lie over the configured server:
 * one decides ServerType, the other only the name that is displayed. Redirect sets both together,
 * while each has its own method to clear it. Load puts its own values for the server and the
 * selection switch over those of the file, so other values for them come from the setters or a
 * redirect at run time.
 */
using System.Globalization;
using System.Text.Json;

namespace Lumora;

/// <summary>What kind of build this is, from the file Data/build, and the texts that name it.</summary>
public static class VersionControl
{
    private const string LastVersionCodeKey = "erdryyqrktcnvs";

    /// <summary>
    /// Indexed by the number of a SERVER_TYPE, so both must keep the same order and length. The
    /// names differ in places: Review is 5 and gives "deploy".
    /// </summary>
    private static readonly string[] ServerCodeMap = ["dev", "dev_beta", "qa", "qa_beta", "qa_beta2", "deploy", "standby", "real"];

    /// <summary>How services outside call the kinds of server; one of them expects the slip of the pen.</summary>
    public static readonly string[] SERVERTYPE_NAME = ["DEV", "DEVBETA", "QA", "QABETA", "QABETA2", "REVIEW", "STADNBY", "LIVE"];

    /// <summary>
    /// Null until the first read. Open puts a new object here, so a reference to Config kept from
    /// before no longer sees later changes.
    /// </summary>
    private static BuildConfig? config;

    /// <summary>
    /// The build file stores these as numbers and NameOf uses them as an index, so a new order here
    /// changes the meaning of both. ServerNumber counts from one: Real is 7 here and 8 there.
    /// </summary>
    public enum SERVER_TYPE
    {
        Dev,
        DevBeta,
        Qa,
        QaBeta,
        QaBeta2,
        Review,
        Standby,
        Real,
    }

    public enum TRACKING_TYPE
    {
        None,
        Real,
        Dev,
    }

    /// <summary>The editions of the game.</summary>
    public enum GAME_TYPE
    {
        Lumora,
    }

    public sealed class BuildConfig
    {
        public int buildNumber;
        /// <summary>
        /// The same fallback as in Read, so that a missing file and a missing entry both give 1.
        /// </summary>
        public int versionBuiltIn = 1;
        public GAME_TYPE gameType;
        public SERVER_TYPE serverType;
        public bool useSelectableServer;
        public Language buildLanguage;
        public Channel channel;
        public bool useChannel;
        public TRACKING_TYPE trackingType;
        public bool trackingDebugMode;

        public override string ToString() => Json.Write(this, isIndented: true);

        /// <summary>Member by member: the first picture waits for it, and looking at the type would take longer than all else before.</summary>
        internal static BuildConfig Read(JsonElement file)
        {
            return new()
            {
                buildNumber = Number("buildNumber"),
                versionBuiltIn = Number("versionBuiltIn", 1),
                gameType = (GAME_TYPE)Number("gameType"),
                serverType = (SERVER_TYPE)Number("serverType"),
                useSelectableServer = Switch("useSelectableServer"),
                buildLanguage = (Language)Number("buildLanguage"),
                channel = (Channel)Number("channel"),
                useChannel = Switch("useChannel"),
                trackingType = (TRACKING_TYPE)Number("trackingType"),
                trackingDebugMode = Switch("trackingDebugMode"),
            };

            // A missing entry takes the fallback, but one that is there and is no whole number in
            // the range of an int throws. The casts to enums above check no range.
            int Number(string name, int otherwise = 0) => file.TryGetProperty(name, out JsonElement value) ? value.GetInt32() : otherwise;
            bool Switch(string name) => file.TryGetProperty(name, out JsonElement value) && value.GetBoolean();
        }
    }

    /// <summary>A developer chose another server for this run.</summary>
    public static bool IsRedirectedServerDatas { get; set; }

    public static SERVER_TYPE RedirectedServerType { get; set; }

    /// <summary>The version text names another server.</summary>
    public static bool IsDisplayServerDatas { get; set; }

    public static SERVER_TYPE DisplayServerType { get; set; }

    public static BuildConfig Config => config ??= Load();

    public static Channel TargetDevice => Channel.ANDROID;

    public static SERVER_TYPE ServerType
    {
        // The redirect hides the configured server without changing it, so clearing the redirect
        // brings that one back.
        get => IsRedirectedServerDatas ? RedirectedServerType : Config.serverType;
        set
        {
            // During a redirect both places take the value, so it still holds after the redirect
            // is cleared.
            if (IsRedirectedServerDatas)
                RedirectedServerType = value;
            Config.serverType = value;
        }
    }

    public static string ServerCode => NameOf(ServerType);

    public static int ServerNumber => (int)ServerType + 1;

    public static string DisplayServerCode => NameOf(IsDisplayServerDatas ? DisplayServerType : Config.serverType);

    public static bool IsSelectableServer
    {
        get => Config.useSelectableServer;
        set => Config.useSelectableServer = value;
    }

    public static Language BuildLanguage
    {
        get => Config.buildLanguage;
        set => Config.buildLanguage = value;
    }

    public static int VersionBuiltIn
    {
        get => Config.versionBuiltIn;
        set => Config.versionBuiltIn = value;
    }

    public static TRACKING_TYPE TrackingTypeValue => Config.trackingType;

    public static string TrackingTypeString => Config.trackingType.ToString().ToLowerInvariant();

    public static bool TrackingDebug => Config.trackingDebugMode;

    public static int BuildNumber => AppBuildInfo.Serial;

    public static int VersionCode => SystemBridgeCS.BundleVersionCode;

    /// <summary>The version that ran last on this machine.</summary>
    public static int LastVersionCode
    {
        get => Prefs.GetInt(LastVersionCodeKey);
        set => Prefs.SetInt(LastVersionCodeKey, value);
    }

    public static string VersionString => AppConfig.Version;

    public static string VersionStringDistribution => AppConfig.Version;

    public static int VersionClientApi => Client.apiVersion;

    public static int VersionClientAsset => Client.assetVersion;

    public static void Open()
    {
        ClearRedirectServerDatas();
        // Reads again even if Config was used earlier, which drops whatever the setters had
        // changed in the old object.
        config = Load();
        // Writes only on a difference. After this the stored code equals the running one, so a
        // check for an update has to read LastVersionCode before Open.
        if (LastVersionCode != VersionCode)
            LastVersionCode = VersionCode;
    }

    public static GAME_TYPE GetGameType() => Config.gameType;

    /// <summary>Leads this run to another server, and says so in the version text.</summary>
    public static void Redirect(SERVER_TYPE server)
    {
        IsRedirectedServerDatas = IsDisplayServerDatas = true;
        RedirectedServerType = DisplayServerType = server;
    }

    /// <summary>
    /// Throws for a number outside the table, such as 8.
    /// </summary>
    public static string NameOf(SERVER_TYPE server) => ServerCodeMap[(int)server];

    public static void ClearRedirectServerDatas()
    {
        IsRedirectedServerDatas = false;
        // Has no effect on ServerType while the flag is off; it only leaves no old choice behind.
        RedirectedServerType = SERVER_TYPE.Dev;
    }

    public static void ClearDisplayRedirectServerDatas()
    {
        IsDisplayServerDatas = false;
        DisplayServerType = SERVER_TYPE.Dev;
    }

    /// <summary>True when this program is older than the given version.</summary>
    public static bool IsLessVersion(string? cutlineVersion)
    {
        // The first of three parts that differs decides. For 1.4.9 against 1.5.0 the second part
        // gives true and the third is not compared; three equal parts give false.
        for (int i = 0; i < 3; i++)
            if (VersionParser.ParseAt(AppConfig.Version, i).CompareTo(VersionParser.ParseAt(cutlineVersion, i)) is var order and not 0)
                return order < 0;
        return false;
    }

    /// <summary>All that tells one build from another, for error reports.</summary>
    public static string VersionStringDevelopment()
    {
        string kind = GetGameType().ToString().ToLowerInvariant(), server = IsSelectableServer ? "select" : DisplayServerCode;
        // For the real server without tracking or debug mode the text begins with "lumora-" and
        // ends with ".real-tk-none".
        string version = string.Create(CultureInfo.InvariantCulture,
            $"{kind}-{AppConfig.Version}.{AppBuildInfo.Serial}.{VersionCode}.{VersionBuiltIn}.{VersionClientApi}.{server}");
        return $"{version}-tk-{TrackingTypeString}{(TrackingDebug ? "-debug" : "")}";
    }

    private static BuildConfig Load()
    {
        // Without a record the field defaults stand in, so Config is never null.
        BuildConfig read = BuiltInData.Record("Data/build", BuildConfig.Read) ?? new();
        // Only a developer's choice at run time leads elsewhere.
        read.useSelectableServer = false;
        read.serverType = SERVER_TYPE.Real;
        return read;
    }
}
