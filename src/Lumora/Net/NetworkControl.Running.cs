using System.Collections;

namespace Lumora;

// While the game runs: the server's time, and a maintenance that begins.
public static partial class NetworkControl
{
    /// <summary>Seconds by which the machine's clock and the monotonic one may drift apart.</summary>
    public static float TimeSyncCheckRange { get; set; } = 10;

    /// <summary>The server's time has to be asked for at the next opportunity.</summary>
    public static bool NeedUpdateTimeControl { get; private set; }

    /// <summary>
    /// Asks for the server's time anew when the machine's clock and the monotonic one have drifted apart, as they do when
    /// somebody moves the first or the machine has slept.
    /// </summary>
    /// <returns>True when the scene is suspended until the time is there.</returns>
    public static bool CheckTimeSync()
    {
        if (!IsOpened)
            return false;
        double drift = (TimeControl.RealTime - TimeControl.RealTimeBySystem).TotalSeconds;
        if (Math.Abs(drift) <= TimeSyncCheckRange && !NeedUpdateTimeControl)
            return false;
        NeedUpdateTimeControl = true;
        if (!LoginControl.IsLogined
            || SceneControl.SceneId is SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Entry)
            return false;

        SceneControl.AppSuspend();
        LoadingIndicator.While(Flow.Of(static done => TimeControl.Refresh(handle =>
        {
            NeedUpdateTimeControl = !handle.isSucceed;
            SceneControl.AppResume();
            done();
        }, isNetworkTest: false)));
        return true;
    }

    /// <summary>Shows the page of the maintenance, or says it in a popup where no page can be seen; the game ends with it.</summary>
    public static void OpenMaintenanceNoticeURL() => CoroutineTaskManager.AddTask(OpenServerMaintenanceView(MaintenanceUrl));

    private static IEnumerator OpenServerMaintenanceView(string address)
    {
        address = address.Replace("XXXXXX", LocaleControl.LanguageData?.value);
        using HttpRequest request = new(address);
        yield return request.Send();
        if (request.IsSucceeded && Browser.Open(WebviewManager.WithoutFrame(address)))
            SystemControl.Quit();
        else
            ViewControl.OpenServerMainternancePopup(static (_, _) => SystemControl.Quit());
    }
}
