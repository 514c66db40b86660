namespace Lumora;

// Links that fetch or change something of the player without opening a screen.
public static partial class UriExecuteControl
{
    /// <summary>Logs in again and goes to the lobby with what that brought; without success the game starts anew.</summary>
    public static void Relogin(string query, Action<URI_RESULT>? callback)
    {
        LoadingIndicator.While(Flow.Of(done => LoginControl.LoginAuto((code, rewards) =>
        {
            done();
            if (code != GameControl.Succeeded)
            {
                ViewControl.OpenPopup("System/Popup_Notice_1Btn", new()
                {
                    icon = LocaleControl.GetString(142101001),
                    title = LocaleControl.GetString(142102001),
                    message = LocaleControl.GetString(142103001),
                    btnOkText = LocaleControl.GetString(142104001),
                }, static (_, _) => SystemControl.Reset());
                return;
            }
            RewardRoad.Show(rewards, new(RewardRoad.Present), _ => OpenLobby());
        })));

        void OpenLobby()
        {
            ViewControl.IsRelogin = true;
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby, () => callback?.Invoke(URI_RESULT.Ok));
        }
    }

    public static void UpdateUserData(string query, Action<URI_RESULT>? callback)
        => LoadingIndicator.While(Flow.Of<bool>(UserControl.UpdatePlayerInfo, _ => callback?.Invoke(URI_RESULT.Ok)));

    private static void RefreshMessages() => LoadingIndicator.While(Flow.Of<int>(static done => MessageControl.GetMessageList(true, done)));

    /// <summary>What the player gets for an account of the membership.</summary>
    public static void OpenReward(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        if (keys.GetValueOrDefault("type") == "sso")
            VexaAccountControl.RequestVexaAccountReward(isGiven => callback?.Invoke(isGiven ? URI_RESULT.Ok : URI_RESULT.Cancel));
        else
            callback?.Invoke(URI_RESULT.Cancel);
    }

    /// <summary>Lets the music go on or pause.</summary>
    public static void OpenBgm(string query, Action<URI_RESULT>? callback)
    {
        if (!bool.TryParse(KeysOf(query)?.GetValueOrDefault("play"), out bool play))
            return;
        if (play)
            BgmPlayer.ResumeAll(false);
        else
            BgmPlayer.PauseAll();
    }
}
