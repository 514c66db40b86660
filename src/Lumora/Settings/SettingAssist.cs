namespace Lumora;

/// <summary>Opens the settings, and lets the scene follow when the player leaves them.</summary>
public static class SettingAssist
{
    /// <param name="isOk">The player left with the popup's own button, or for a play or another language.</param>
    public delegate void CompleteCallback(bool isOk);

    public static void Open(CompleteCallback? callback = null)
    {
        int quality = Setting.Quality;
        ViewControl.OpenPopup("Custom/Popup_Setting", new(), (_, result) =>
        {
            callback?.Invoke(result.isOk);
            if (Setting.Quality == quality)
                return;
            if (VideoControl.Instance is { } video)
                video.isForcedSetVideo = true;
            // A popup that closed by itself leads elsewhere already.
            if (result.isX || result.isOk)
                Reload();
        }, setColor: true);
    }

    /// <summary>Opens the present scene again.</summary>
    internal static void Reload(Action? callback = null) =>
        LoadingIndicator.While(Flow.Of(static done => SceneControl.OpenScene(SceneControl.SceneId, done), callback));
}
