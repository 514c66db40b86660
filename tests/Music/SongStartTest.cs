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
        server.On("Game.getFavorites", new FavoriteInfo());
        SceneControl.IsEnableBackButton = true;
    }

    public override void Dispose()
    {
        server.Dispose();
        Startup.Close();
        UserControl.Close();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private static void Start(int headphones)
    {
        UserControl.Open(new() { objectID = 5, freeHeadphone = headphones, tutorialStep = TutorialStep.PROFILE_SETTING });
        TimeControl.Sync(1_800_000_000_000);
        UserControl.LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        StepUntil(static () => SceneControl.SceneInstance is SelectMusicScene { State: (int)SelectMusicScene.STATE.WaitDone } && !SceneControl.IsSceneChanging);
        ((SelectMusicView)SceneControl.SceneInstance!.SceneViewComponent!).btnStart.Press();
    }

    private static void PressBack()
    {
        DeviceInput.FeedKey(Key.Escape, down: true);
        Step();
        DeviceInput.FeedKey(Key.Escape, down: false);
        Step();
    }

    [Fact]
    public void Without_a_ticket_the_way_leads_to_the_shop_and_the_player_stays()
    {
        Start(headphones: 0);
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        Popup notice = Popup.Focused!;
        notice.OnOk();
        StepUntil(() => Popup.Focused is { IsOpened: true } shop && shop != notice);
        Popup.Focused!.OnX();
        StepUntil(static () => Popup.OpenCount == 0);
        Assert.Equal((int)SelectMusicScene.STATE.WaitDone, SceneControl.SceneInstance!.State);
        PressBack();
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene);
    }

    [Fact]
    public void The_ticket_is_seen_to_go_and_nothing_leads_back_any_more()
    {
        Start(headphones: 3);
        PressBack();
        StepUntil(static () => TopViewControl.Instance!.topView.headphone.Object.Get<RollingNumber>()!.Value == 2);
        // The server takes it only when the stage begins.
        Assert.Equal(3, UserControl.Headphone);
        StepUntil(static () => SceneControl.SceneId != SceneControl.SCENE_TYPE.SelectMusic);
        Assert.Equal(SceneControl.SCENE_TYPE.IngameLoading, SceneControl.SceneId);
    }
}
