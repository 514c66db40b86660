namespace Lumora;

/// <summary>Sees to it that the player's live themes can be watched.</summary>
public static class InstallLiveThemeAssist
{
    /// <param name="callback">Hears whether all movies and sounds are here.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) =>
        InstallFlow.Open(static () => LiveThemeControl.GetNeedResourceList() is { Count: > 0 } missing
        ? new(missing, static size => ViewControl.Ask("System/Popup_Notice_2Btn",
            InstallPlan.Fill(new Popup.Params { message = InstallPlan.TellSize(size) }))) { Type = WWWFile.TYPE.ReverseVideo }
        : null, callback);
}
