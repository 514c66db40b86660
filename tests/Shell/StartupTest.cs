/*
 * Checks the life of the whole game: start, change of scenes, pause, restart and links that arrive
 * from outside. Boot brings the game to its first scene and opens a result, and Switch changes the
 * scene and waits for the end of the change. Nothing moves unless a test steps the engine, so each
 * wait is a StepUntil on a visible state. Links are held until the player reaches the lobby, and
 * the last tests show that a restart or a running result does not lose them.
 */
using static com.vexmoor.project.app.control.SceneControl;

namespace Lumora.Tests.Shell;

public class StartupTest : EngineTest
{
    private void Boot()
    {
        GameScenes.Boot();
        StepUntil(static () => SceneInstance is not null);
        // Without a song that was played there is no result to stay at.
        GameControl.SelectedMusicCode = MusicControl.DisplayList[0].Code;
        GameControl.OpenResults();
    }

    private static void Switch(SCENE_TYPE scene)
    {
        OpenScene(scene);
        // Both conditions are needed: the new scene must be the current one and the change must
        // have ended, or the next request would have to wait.
        StepUntil(() => SceneId == scene && !IsSceneChanging);
    }

    [Fact]
    public void The_game_starts_with_the_entry_scene()
    {
        Boot();
        Assert.Equal(SCENE_TYPE.Entry, SceneId);
        Assert.True(SystemControl.IsOpened);
        Assert.Equal("EntryScene", SceneControl.SceneObject!.Name);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_game_waits_until_its_settings_can_be_read_and_leaves_them_alone()
    {
        // A comma is missing between the two settings, so the file cannot be read.
        const string Broken = "{ \"server\": \"https://elsewhere/\" \"keys4\": \"A S D F\" }";
        string settings = AppSettings.OwnPath;
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText(settings, Broken);
        AppSettings.Reset();
        LocalServer.Start();
        GameScenes.Boot();
        // The first press leaves the file broken and must bring the popup back. Before the second
        // press the file is mended, and the start goes on.
        for (int press = 0; press < 2; press++)
        {
            StepUntil(static () => World.All<Popup>().Any(static it => it.IsOpened));
            // While the popup is open the player's text stays as he wrote it and the game has not
            // opened its systems.
            Assert.Equal((Broken, false), (File.ReadAllText(settings), SystemControl.IsOpened));
            if (press == 1)
                File.WriteAllText(settings, Broken.Replace("/\" ", "/\", "));
            World.All<Popup>().Single(static it => it.IsOpened).Close();
        }
        StepUntil(static () => SceneInstance is not null);
        // The address comes from the mended file, so the settings were read again after the popup.
        Assert.Equal("https://elsewhere/", LocalServer.Url);
    }

    [Fact]
    public void A_first_start_waits_until_its_settings_can_be_written()
    {
        string obstacle = AppSettings.OwnPath + ".tmp";
        // A folder under the name of the temporary file makes writing the settings fail.
        Directory.CreateDirectory(obstacle);
        StartServer();
        GameScenes.Boot();
        StepUntil(static () => World.All<Popup>().Any(static it => it.IsOpened));
        Assert.False(SystemControl.IsOpened);
        Directory.Delete(obstacle);
        // Closing the popup lets the start try again, which succeeds now that the folder is gone.
        World.All<Popup>().Single(static it => it.IsOpened).Close();
        StepUntil(static () => SceneInstance is TitleScene && NetworkControl.IsValid);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_scene_has_its_root_and_its_controller()
    {
        Boot();
        foreach (SCENE_TYPE scene in Enum.GetValues<SCENE_TYPE>().Where(static it => it != SCENE_TYPE.None))
        {
            Switch(scene);
            Assert.Equal(SceneName(scene), SceneControl.SceneObject?.Name);
            // The root object and the controller's class share the scene's name, so a new scene
            // has to follow this to be found here.
            Assert.Equal(SceneName(scene), SceneInstance?.GetType().Name);
            // The view must be a class of its own and not the plain SceneView.
            Assert.NotEqual(typeof(SceneView), SceneInstance?.SceneViewComponent?.GetType());
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_way_back_leads_through_all_scenes_but_songs()
    {
        Boot();
        SCENE_TYPE[] visited = [SCENE_TYPE.Lobby, SCENE_TYPE.SelectMusic, SCENE_TYPE.Inventory, SCENE_TYPE.CardBook, SCENE_TYPE.CardDetail];
        foreach (SCENE_TYPE scene in visited)
            Switch(scene);
        // The player stands in the last scene, so the way back begins with the one before it:
        // CardBook, Inventory, SelectMusic, Lobby. Going back shortens the way instead of adding
        // to it.
        foreach (SCENE_TYPE scene in visited.Reverse().Skip(1))
        {
            Assert.Equal(scene, PrevSceneId);
            Switch(scene);
        }
        // The result is left out of the way back, so from the songs it leads to the lobby.
        Switch(SCENE_TYPE.Result);
        Switch(SCENE_TYPE.SelectMusic);
        Assert.Equal(SCENE_TYPE.Lobby, PrevSceneId);
    }

    [Fact]
    public void One_request_waits_for_a_running_switch_and_the_next_is_refused()
    {
        Boot();
        List<string> told = [];
        // The first callback runs when the scene is open, the second when the change is under way.
        OpenScene(SCENE_TYPE.Lobby, () => told.Add("lobby"), () => told.Add("changing"));
        OpenScene(SCENE_TYPE.Inventory, () => told.Add("inventory"));
        // One request is already waiting, so this one is refused: its callback is not called and
        // an error names all three scenes.
        OpenScene(SCENE_TYPE.Help, () => told.Add("help"));
        StepUntil(static () => SceneId == SCENE_TYPE.Inventory && !IsSceneChanging);
        Assert.Equal(["changing", "lobby", "inventory"], told);
        Assert.Contains("OPEN_SCENE_DUPLICATED_EXCEPTION#1:Help, WAIT:Inventory, CURRENT:Lobby", Assert.Single(Errors));
    }

    [Fact]
    public void A_restart_leaves_nothing_of_the_old_game_however_often()
    {
        Boot();
        StepUntil(static () => SceneInstance is TitleScene);
        // These are counted in the title scene, the same place where each round ends, so that the
        // numbers can be compared.
        int heard = 0, generation = Restart.Generation, components = World.All<Component>(includeInactive: true).Count();
        // One frame later each time: once the song is open, its loading has something half made in nearly all of them.
        for (int i = 1; i <= 40; i++)
        {
            // The listener of the old game must go with the restart; if it stayed, the Notify at
            // the end of the round would raise the count.
            BroadcastTunnel<string, object[]>.Add("com.vexmoor.test", _ => heard++);
            GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Tutorial, SCENE_TYPE.Title);
            // This flow never ends, so a restart that kept it would leave the loading indicator on
            // for good.
            LoadingIndicator.While(new Flow<bool>());
            StepUntil(static () => SceneInstance is IngameLoadingScene && IngameLoadingScene.Datas.LoadedAudio is not null);
            Step(i - 1);
            SystemControl.Reset();
            // A second request during a restart must not start another one; the generation grows
            // by one in each round.
            SystemControl.Reset();
            StepUntil(static () => !Restart.IsRestarting && SceneInstance is TitleScene);
            Assert.Equal((generation + i, GameControl.PLAYMODE_TYPE.Game), (Restart.Generation, GameControl.PlayMode));
            Assert.Single(World.RootObjects, static it => it.Name == "Game");
            Assert.Equal(components, World.All<Component>(includeInactive: true).Count());
            BroadcastTunnel<string, object[]>.Notify("com.vexmoor.test", []);
        }
        Assert.Equal(0, heard);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The limit lies between 1199 and 1201 seconds. A clock that was set back counts by its
    /// distance, so -1201 restarts too, while the result scene is spared even after 9999.
    /// </summary>
    [Theory]
    [InlineData(1199, SCENE_TYPE.Lobby, false)]
    [InlineData(1201, SCENE_TYPE.Lobby, true)]
    [InlineData(-1201, SCENE_TYPE.Lobby, true)]
    [InlineData(9999, SCENE_TYPE.Result, false)]
    public void A_long_absence_starts_the_game_anew(int secondsAway, SCENE_TYPE scene, bool restarts)
    {
        Boot();
        Switch(scene);
        Engine.SetPaused(true);
        Assert.True(IsSuspended);
        Clock.SetCalendar(Clock.UtcNow.AddSeconds(secondsAway));
        Engine.SetPaused(false);
        Assert.Equal(restarts, Restart.IsRestarting);
        if (restarts)
            return;
        // The game counts as suspended until a frame has run after the return.
        Step();
        Assert.False(IsSuspended);
    }

    [Fact]
    public void A_scene_that_fails_in_every_frame_is_logged_once()
    {
        Boot();
        // The task throws in each of the ten frames, but the same error must reach the log once.
        SceneInstance!.AddMultipleTask(static () => throw new InvalidOperationException("broken scene"));
        Step(10);
        Assert.Contains("broken scene", Assert.Single(Errors));
    }

    [Fact]
    public void The_game_follows_the_link_that_it_was_opened_with()
    {
        GameScenes.Boot("zr://selectmusic?music=1003&difficult=1");
        StepUntil(static () => SceneInstance is not null);
        UserControl.OpenGuest();
        // The link given at the start is not followed at once; opening the lobby sets it off.
        OpenScene(SCENE_TYPE.Lobby);
        StepUntil(static () => SceneInstance is SelectMusicScene);
        Assert.Equal((1003, Difficult.NORMAL), (GameControl.SelectedMusicCode, GameControl.SelectedDifficult));
    }

    [Fact]
    public void A_link_that_calls_the_player_back_waits_until_the_game_has_started_anew()
    {
        Boot();
        UserControl.OpenGuest();
        Switch(SCENE_TYPE.Inventory);
        SystemControl.AppSuspend();
        // An hour is well over the allowed absence, so coming back starts a restart.
        Clock.SetCalendar(Clock.UtcNow.AddHours(1));
        // It brings the window back, and is read in the frame after.
        SystemControl.AppResume();
        DeepLinkControl.Instance!.OnDeepLinkActivated("zr://selectmusic?music=1003&difficult=1");
        // Waiting for the end of the restart matters, because the link has to outlive the old game
        // and be followed by the new one.
        StepUntil(static () => SceneInstance is EntryScene && !Restart.IsRestarting);
        UserControl.OpenGuest();
        OpenScene(SCENE_TYPE.Lobby);
        StepUntil(static () => SceneInstance is SelectMusicScene);
        Assert.Equal(1003, GameControl.SelectedMusicCode);
    }

    [Fact]
    public async Task A_second_start_leaves_the_folder_to_the_first_and_its_link_waits_until_the_song_is_over()
    {
        // The first claim gets the folder, and disposing of what it returns gives the folder free.
        IDisposable first = HandOver.Claim("")!;
        // They may have begun at the same moment, before the first one listened.
        Task<IDisposable?> second = Task.Run(static () => HandOver.Claim("zr://leaguetip?music=1004"));
        Boot();
        UserControl.OpenGuest();
        Switch(SCENE_TYPE.Result);
        StepUntil(static () => URLSchemeReceiver.Instance!.received is not (null or ""));
        // Null tells the second start that the folder is taken and that its link has been handed
        // over.
        Assert.Null(await second);
        first.Dispose();
        using IDisposable? third = HandOver.Claim("");
        Assert.NotNull(third);
        Assert.Equal("zr://leaguetip?music=1004", URLSchemeReceiver.Instance!.received);
        Assert.Equal("leaguetip?music=1004", DeepLinkControl.Instance!.deepLink);
        // Thirty frames show that the link leaves a result alone; it stays with the receiver until
        // the lobby opens.
        Step(30);
        Assert.Equal(SCENE_TYPE.Result, SceneId);
        OpenScene(SCENE_TYPE.Lobby);
        StepUntil(static () => SceneInstance is SelectMusicScene);
        Assert.Equal(1004, GameControl.SelectedMusicCode);
    }
}
