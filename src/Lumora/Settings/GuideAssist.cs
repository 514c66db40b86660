namespace Lumora;

/// <summary>Opens the guide.</summary>
public static class GuideAssist
{
    /// <param name="type">The entry that is shown first.</param>
    /// <param name="callback">Told once, at the end, whether the guide was closed with its confirming button.</param>
    public static void Open(GuideType type, Action<bool>? callback = null)
        => ViewControl.OpenPopup("Custom/Popup_Guide", new GuidePopup.Params { entry = type }, (_, result) => callback?.Invoke(result.isOk));
}
