using System.Globalization;

namespace Lumora;

// What this machine remembers of agreements and of where the player is.
public static partial class NetworkControl
{
    private const string RegionKey = "flwjswjdqh", TermsKey = "vrraveawerbawawve", TermsDateKey = "termsacceptdate";

    /// <summary>The player has accepted the present terms.</summary>
    public static bool IsTermsAndPolicy
    {
        get => Prefs.GetInt(TermsKey) == 1;
        set => Prefs.SetInt(TermsKey, value ? 1 : 0);
    }

    /// <summary>When that was.</summary>
    public static long TermsAndPolicyAcceptDate
    {
        get => long.TryParse(Prefs.GetText(TermsDateKey, "0"), CultureInfo.InvariantCulture, out long date) ? date : 0;
        set => Prefs.SetText(TermsDateKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The server does not know it yet.</summary>
    public static bool IsUpdatePolicyToServer
    {
        get => Prefs.GetInt("updatepolicyserver") == 1;
        set => Prefs.SetInt("updatepolicyserver", value ? 1 : 0);
    }

    /// <summary>Songs are fetched for each play and not kept.</summary>
    public static bool CheckDownloadable { get; private set; }

    /// <summary>Asks the server where the player is.</summary>
    /// <param name="callback">Runs in any case.</param>
    public static void GetRegionInfo(Action? callback) => Platform.getRegion((handle, region, isStreaming) =>
    {
        if (handle.isSucceed)
        {
            Prefs.SetText(RegionKey, region);
            CheckDownloadable = isStreaming;
        }
        callback?.Invoke();
    }).setTimer(CallSeconds, -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);
}
