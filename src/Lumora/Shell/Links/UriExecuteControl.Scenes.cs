namespace Lumora;

// Links that lead to a scene.
public static partial class UriExecuteControl
{
    private static readonly Dictionary<string, SceneControl.SCENE_TYPE> SceneOfHost = new()
    {
        ["livethemebook"] = SceneControl.SCENE_TYPE.LiveThemeBook,
        ["lobbybgstore"] = SceneControl.SCENE_TYPE.Lobby,
        ["mylobby"] = SceneControl.SCENE_TYPE.Lobby,
        ["cardbook"] = SceneControl.SCENE_TYPE.CardBook,
        ["selectmusic"] = SceneControl.SCENE_TYPE.SelectMusic,
        ["leaguetip"] = SceneControl.SCENE_TYPE.SelectMusic,
        ["lumora"] = SceneControl.SCENE_TYPE.SelectMusicLum,
        ["inventory"] = SceneControl.SCENE_TYPE.Inventory,
        ["help"] = SceneControl.SCENE_TYPE.Help,
    };

    /// <summary>The choice of a song, with one song, group or difficulty chosen already.</summary>
    public static void OpenSelectMusicScene(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.None;
        if (keys.TryGetValue("music", out string? music))
            Preselect(GameControl.URI_MUSIC_TYPE.Music, music);
        else if (keys.TryGetValue("group", out string? group))
            Preselect(GameControl.URI_MUSIC_TYPE.Group, group);
        // It is kept for good: a number without a difficulty must not get in.
        if (IsNumber(keys.GetValueOrDefault("difficult"), out short difficult) && Enum.IsDefined((Difficult)difficult))
            GameControl.SelectedDifficult = (Difficult)difficult;

        if (GameControl.LeagueMode == GameControl.LEAGUE_TYPE.Lumora)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.league", []);
        OpenScene(SceneControl.SCENE_TYPE.SelectMusic, callback);
    }

    /// <summary>Reports as soon as the old scene is gone.</summary>
    private static void OpenScene(SceneControl.SCENE_TYPE scene, Action<URI_RESULT>? callback)
        => LoadingIndicator.While(Flow.Of(done => SceneControl.OpenScene(scene, done, () => callback?.Invoke(URI_RESULT.Ok))));

    private static void Preselect(GameControl.URI_MUSIC_TYPE type, string text)
    {
        if (!IsNumber(text, out int code))
            return;
        GameControl.UriMusicType = type;
        GameControl.UriCode = code;
    }

    public static void OpenSelectMusicLumScene(string query, Action<URI_RESULT>? callback)
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Lumora;
        OpenScene(SceneControl.SCENE_TYPE.SelectMusicLum, callback);
    }

    /// <summary>The cards, with the deck of one group, or with the upgrade of a card.</summary>
    public static void OpenInventoryScene(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        if (IsNumber(keys.GetValueOrDefault("team"), out int team) && GroupControl.Find(team) is not null)
            InventoryControl.SelectedGroupCode = team;
        InventoryControl.IsUpgradeWanted = keys.GetValueOrDefault("open") == "upgrade";
        LoadingIndicator.While(Flow.Of(static done => SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory, done), () => callback?.Invoke(URI_RESULT.Ok)));
    }

    /// <summary>The player's own card book.</summary>
    public static void OpenCardBookScene(string query, Action<URI_RESULT>? callback)
    {
        CardBookControl.ShareOwn();
        OpenScene(SceneControl.SCENE_TYPE.CardBook, callback);
    }

    public static void OpenLiveThemeScene(string query, Action<URI_RESULT>? callback)
    {
        if (!LiveThemeControl.IsLiveThemeOpen)
        {
            TellNotAvailable(callback);
            return;
        }
        SceneControl.SceneInstance?.LeaveFor(SceneControl.SCENE_TYPE.LiveThemeBook, () => callback?.Invoke(URI_RESULT.Ok));
    }

    /// <summary>The player's own corner of the lobby. Who is in the lobby already gets no report.</summary>
    public static void OpenMylobbyScene(string query, Action<URI_RESULT>? callback)
    {
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Lobby)
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby, null, () => callback?.Invoke(URI_RESULT.Ok));
        else
            ClosePopups();
    }

    /// <summary>The backgrounds for that corner.</summary>
    public static void OpenLobbyBgStore(string query, Action<URI_RESULT>? callback) =>
        MyLobbyAssist.EventBannerOpenBgStore(() => callback?.Invoke(URI_RESULT.Ok));
}
