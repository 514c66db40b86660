using Lumora.Steps;

namespace Lumora.Tests.Lobby;

/// <summary>The lobby of a player who has just logged in at the game's own server.</summary>
public class LobbyTest : EngineTest
{
    private static LobbyView Lobby => (LobbyView)SceneControl.SceneInstance!.SceneViewComponent!;

    private static bool IsHubOpen => SceneControl.SceneInstance is LobbyScene && Lobby.hub.ActiveInHierarchy;

    /// <summary>Past the title, which would ask for more.</summary>
    private static void LogIn(params string[] serverOptions)
    {
        StartServer(serverOptions);
        GameScenes.Boot();
        GameTest.LogIn();
    }

    /// <summary>What the hub and the menu of the top bar count at the mailbox.</summary>
    private static void CompareMessageMarks(string count)
        => Assert.All([Lobby.messageNewMark, TopViewControl.Instance!.topView.messageNewMark], mark => Assert.Equal(count, mark.counts[0].Value));

    /// <param name="link">The one that the game was opened with.</param>
    private static void Enter(string? link = null)
    {
        if (link is not null)
            DeepLinkControl.Instance!.OnDeepLinkActivated(link);
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene && !SceneControl.IsSceneChanging);
    }

    [Fact]
    public void A_new_player_is_greeted_and_then_finds_the_hub()
    {
        LogIn();
        Enter();
        Do("greeted by Popup_Attendance");
        Assert.False(IsHubOpen);
        Do("greeted");
        // A few days of the year bring one more.
        Assert.InRange(Lobby.newsView.Object.GetInChildren<RecyclingList>()!.Count, 7, 8);
        // As many as the mailbox shows, and a free gift. Once the player has seen them, what can be taken is left.
        CompareMessageMarks($"{MessageControl.DisplayList.Count + 1}");
        Do("""
            press "メール"
            press btnX
            wait gone "とどいたメッセージ"
            """);
        CompareMessageMarks($"{MessageControl.DisplayList.Count(static it => it.IsReceipt) + 1}");
        Do("""
            press "一覧"
            wait popup Popup_EventBanners
            press btnX
            """);
        // The picture wants to be seen alone, and is touched again.
        Do("""
            press LobbyScene/hub/Button
            seconds 0.5
            """);
        Assert.Throws<StepException>(static () => Do("press \"ライブ\""));
        Do("""
            press LobbyScene/hub/Button
            press "ライブ"
            wait scene SelectMusicScene
            """);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whatever_the_server_refuses_the_hub_opens_and_can_be_used()
    {
        string[] calls = ["Promotion.getAdminInfo", "PostBox.pullNoticeMessage", "PostBox.getMessageList", "Promotion.getNewsData", "Promotion.getGMEventInfo",
            "Promotion.getNoticePopupData", "Account.getMyLobbyBgList", "Account.changeLobbyBgList", "TervikCmd.takeURLSchemeReward"];
        LogIn("--fail", string.Join(',', calls.Select(static it => $"{it}=-9999")));
        // Each fails once; some are asked only when another has been answered.
        for (int i = 0; i < 2; i++)
        {
            Enter("zr://thanks");
            Do("greeted");
        }
        Assert.Equal(0, Popup.OpenCount);
        Do("""
            press "背景"
            key Escape
            press "ライブ"
            wait scene SelectMusicScene
            """);
    }

    [Fact]
    public void A_link_that_opens_the_game_brings_its_present_once()
    {
        LogIn();
        ViewControl.IsEscapeTitle = false;
        int[] messages = [.. new[] { "zr://nothing", "zr://thanks", "ZR://Thanks?again" }.Select(static link =>
        {
            Enter(link);
            Do("greeted");
            return MessageControl.DisplayList.Count;
        })];
        Assert.Equal([0, 1, 1], messages.Select(it => it - messages[0]));
    }

    [Fact]
    public void A_link_leads_on_when_the_player_has_been_greeted()
    {
        LogIn();
        Enter("zr://lobbybgstore");
        Do("greeted by Popup_Attendance");
        Step(60);
        Assert.Equal(1, Popup.OpenCount);
        Do("greeted");
        StepUntil(static () => Popup.Focused is MyLobbyStorePopup);
        Assert.True(IsHubOpen);
    }

    /// <summary>The music is read beside the frames, and a clock may tell another second.</summary>
    [Fact]
    public void The_hub_leaves_no_garbage_while_it_stands()
    {
        LogIn();
        ViewControl.IsEscapeTitle = false;
        Enter();
        Do("greeted");
        MiniAudioCS.StopAll();
        // Pictures may still be on their way, and every few seconds the hub looks for what has ended.
        long garbage = long.MaxValue;
        StepUntil(() =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 60; i++)
                Engine.Step();
            garbage = Math.Min(garbage, GC.GetAllocatedBytesForCurrentThread() - before);
            return garbage < 500;
        });
    }
}
