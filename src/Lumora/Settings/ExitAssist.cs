/*
 * Asks whether to leave the game and quits only when the answer is OK. Open queues Ask as a
 * coroutine, which looks up a picture for the language and picks the popup with or without one. A
 * click on the picture comes back through ExitPopup to OpenBanner, which chooses the link by the
 * same language test.
 */
using System.Collections;

namespace Lumora;

/// <summary>Asks whether to leave the game, beside a picture with a link where the world has one.</summary>
public static class ExitAssist
{
    private const short BannerJP = 998, BannerTW = 999;
    private const float PageDelay = 0.5f;

    private static bool IsTaiwanese => LocaleControl.LanguageCode == (short)Language.zhTW;

    public static void Open() => CoroutineTaskManager.AddTask(Ask());

    private static IEnumerator Ask()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // When no resource is found the path stays null, and that null is what selects the plain
        // popup below.
        ExitPopup.Params p = new() { imagePath = ExtraResourceControl.Find(IsTaiwanese ? BannerTW : BannerJP)?.DownloadPath };
        PopupAnswer answer = ViewControl.Ask(p.imagePath is null ? "Custom/Popup_Exit_Plain" : "Custom/Popup_Exit", p);
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Game_Exit))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.Game_Exit);
        yield return answer;
        if (answer.IsOk)
            SystemControl.Quit();
    }

    /// <summary>Follows the picture's link.</summary>
    internal static void OpenBanner(Popup popup)
    {
        // With no address found for the link, a click does nothing.
        string link = ConfigControl.GetSafe("", IsTaiwanese ? GameConfig.LUMORA_EXITBANNER_LINK_URL_TW : GameConfig.LUMORA_EXITBANNER_LINK_URL_JP);
        if (URLsControl.FindUrl(link) is { Length: > 0 } address)
            UriExecuteControl.OpenUrlSafe(address, external: true, PageDelay, networkError: popup.StepAsideFor);
    }
}
