using Lumora.Tests.Net;

namespace Lumora.Tests.Music;

/// <summary>From the press on the start to the loading, for a player whom the server knows.</summary>
public sealed class SongStartTest : EngineTest
{
    private readonly StandInServer server;

    public SongStartTest()
    {
        GameScenes.Boot();
        StepUntil(static () => SceneControl.SceneInstance is not null && NetworkControl.IsDone);
        server = new();
        // By default the answer holds no favourites; tests that need others replace it before
        // entering or before asking again.
        server.On("Game.getFavorites", new FavoriteInfo());
        SceneControl.IsEnableBackButton = true;
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    private static void LogIn(int headphones)
    {
        UserControl.Open(new() { objectID = 5, freeHeadphone = headphones, tutorialStep = TutorialStep.PROFILE_SETTING });
        // The clock is set first because the charge time below is taken from it; with no time gone
        // by since the last charge, the count given to the user stands as it is.
        TimeControl.Sync(1_800_000_000_000);
        UserControl.LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
    }

    private static void Enter()
    {
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        // The instance exists before the scene is ready, so its state and the end of the scene
        // change are awaited too.
        StepUntil(static () => SceneControl.SceneInstance is SelectMusicScene { State: (int)SelectMusicScene.STATE.WaitDone } && !SceneControl.IsSceneChanging);
    }

    private static void Start(int headphones)
    {
        LogIn(headphones);
        Enter();
        ((SelectMusicView)SceneControl.SceneInstance!.SceneViewComponent!).btnStart.Press();
    }

    private static void PressBack() => Press(Key.Escape);

    private static void Press(Key key)
    {
        DeviceInput.FeedKey(key, down: true);
        Step();
        DeviceInput.FeedKey(key, down: false);
        Step();
    }

    [Fact]
    public void Enter_starts_nothing_behind_the_ring_and_agrees_to_nothing_when_it_comes_twice()
    {
        LogIn(headphones: 0);
        Enter();
        Step(30);
        // This flow does not end by itself, so the loading ring stays up until the test ends it.
        Flow<bool> wait = LoadingIndicator.While(new Flow<bool>());
        Step();
        Press(Key.Return);
        Step(5);
        // No popup and an unchanged state show that the key was swallowed while the ring was up.
        Assert.Equal((0, (int)SelectMusicScene.STATE.WaitDone), (Popup.OpenCount, SceneControl.SceneInstance!.State));

        wait.End(true);
        StepUntil(static () => !LoadingIndicator.IsActive);
        Press(Key.Return);
        // The first press opens the question about the missing ticket. The second must not answer
        // it, so the same popup has to be open afterwards.
        Press(Key.Return);
        Step(10);
        Assert.Equal(LocaleControl.GetString(60403003), Popup.Focused!.MessageString);
        Assert.True(Popup.Focused.IsOpened);
    }

    [Fact]
    public void Without_a_ticket_the_way_leads_to_the_shop_and_the_player_stays()
    {
        Start(headphones: 0);
        StepUntil(static () => Popup.Focused is { IsOpened: true, TitleString.Length: > 0 });
        // The title is kept to tell the next notice from this one, as both are simply the focused
        // popup.
        string notice = Popup.Focused!.TitleString;
        Popup.Focused.OnOk();
        // Nothing is sold here, which another notice tells.
        StepUntil(() => Popup.Focused is { IsOpened: true, TitleString.Length: > 0 } shop && shop.TitleString != notice);
        Popup.Focused!.OnX();
        StepUntil(static () => Popup.OpenCount == 0);
        Assert.Equal((int)SelectMusicScene.STATE.WaitDone, SceneControl.SceneInstance!.State);
        // Going back to the lobby proves that the scene still takes input after both notices.
        PressBack();
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene);
    }

    [Fact]
    public void The_ticket_is_seen_to_go_and_nothing_leads_back_any_more()
    {
        Start(headphones: 3);
        // The back key comes right after the start and has to be without effect: the way goes on
        // to the loading.
        PressBack();
        // The number on screen rolls from 3 to 2 while the user's own count is still 3.
        StepUntil(static () => TopViewControl.Instance!.topView.headphone.Object.Get<RollingNumber>()!.Value == 2);
        // The server takes it only when the stage begins.
        Assert.Equal(3, UserControl.Headphone);
        StepUntil(static () => SceneControl.SceneId != SceneControl.SCENE_TYPE.SelectMusic);
        Assert.Equal(SceneControl.SCENE_TYPE.IngameLoading, SceneControl.SceneId);
    }

    [Fact]
    public void The_players_order_holds_as_soon_as_the_server_has_told_what_it_rests_on()
    {
        LogIn(headphones: 3);
        LoginControl.IsFavoriteSort = true;
        // With the favourites unknown, the order by favourites cannot be applied, and the whole
        // list is shown instead.
        server.Fail("Game.getFavorites", ResponseCode.BAD_REQUEST);
        Enter();
        int all = SelectMusicControl.DisplayList.Count;
        short liked = SelectMusicControl.DisplayList[^1].Music!.Code;
        // At least two songs are needed, or the later shrinking to one would prove nothing.
        Assert.InRange(all, 2, int.MaxValue);
        PressBack();
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene && !SceneControl.IsSceneChanging);

        server.On("Game.getFavorites", new FavoriteInfo { favoriteMusics = [liked] });
        server.Delay("Game.getFavorites", 2);
        Enter();
        // The answer is delayed, so the list is whole at first and shrinks to the liked song when
        // it comes. The selection has to move along with it.
        Assert.Equal(all, SelectMusicControl.DisplayList.Count);
        StepUntil(static () => SelectMusicControl.DisplayList.Count == 1);
        Assert.Equal((liked, liked), (SelectMusicControl.DisplayList[0].Music!.Code, GameControl.SelectedMusicCode));
    }

    [Fact]
    public void Whether_there_are_favourites_is_asked_again_by_who_wants_them_first()
    {
        LogIn(headphones: 3);
        server.Fail("Game.getFavorites", ResponseCode.BAD_REQUEST);
        Enter();
        short liked = SelectMusicControl.DisplayList[^1].Music!.Code;
        // The first request failed on entering. Pressing the button has to send another, and this
        // answer is the one it gets.
        server.On("Game.getFavorites", new FavoriteInfo { favoriteMusics = [liked] });
        Do("press favoriteButton");
        StepUntil(static () => LoginControl.IsFavoriteSort);
        Assert.Equal([liked], SelectMusicControl.DisplayList.Select(static it => it.Music!.Code));
    }

    [Fact]
    public void What_the_server_tells_too_late_changes_nothing_for_the_next_scene()
    {
        LogIn(headphones: 3);
        LoginControl.IsFavoriteSort = true;
        server.On("Game.getFavorites", new FavoriteInfo { favoriteMusics = [1003] });
        server.Delay("Game.getFavorites", 3);
        Enter();
        int all = SelectMusicControl.DisplayList.Count;
        // As a link does.
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory);
        StepUntil(static () => SceneControl.SceneInstance is InventoryScene && !SceneControl.IsSceneChanging);
        // Ensures that the answer is really still on its way after the scene changed; otherwise
        // the rest would test nothing.
        Assert.True(FavoriteControl.IsAwaited);
        StepUntil(static () => !FavoriteControl.IsAwaited);
        Step(2);
        // Had the late answer been applied, the list would have shrunk to the favourites.
        Assert.Equal(all, SelectMusicControl.DisplayList.Count);
    }
}
