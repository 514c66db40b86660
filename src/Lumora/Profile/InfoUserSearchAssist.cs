namespace Lumora;

/// <summary>Lets the player look for others by name, and shows who they are.</summary>
public static class InfoUserSearchAssist
{
    /// <param name="callback">Told whether the game has moved on to another scene.</param>
    public static void Open(Action<bool>? callback) => ViewControl.OpenPopup("Custom/Popup_Info_UserSearch",
        NicknameInput.Ask(static popup =>
        {
            popup.StartTask(((InfoUserSearchPopup)popup).Search());
            return false;
        }),
        (popup, _) => callback?.Invoke(popup is InfoUserSearchPopup { IsChangeScene: true }));
}
