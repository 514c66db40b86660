/*
 * Drives the bar over the scenes in the booted game: its counters, its two menus, its mark for a
 * gift and its lock of the screen. The constructor waits for the first scene and goes on to the
 * choice of a song, where the tests begin. They change the player's data or open popups and
 * scenes, step frames and read the bar again. Counters need many frames to reach a new value, so a
 * check made too early sees a number on its way.
 */
using System.Globalization;

namespace Lumora.Tests.Lobby;

/// <summary>The bar over the scenes, as the choice of a song has it.</summary>
public class TopViewTest : EngineTest
{
    public TopViewTest()
    {
        GameScenes.Boot();
        StepUntil(static () => SceneControl.SceneInstance is not null);
        Open(SceneControl.SCENE_TYPE.SelectMusic);
    }

    private static TopView Bar => TopViewControl.Instance!.topView;

    /// <summary>
    /// SceneId alone is not enough, as the change may still be running; two more frames let the bar
    /// follow.
    /// </summary>
    private static void Open(SceneControl.SCENE_TYPE scene)
    {
        SceneControl.OpenScene(scene);
        StepUntil(() => SceneControl.SceneId == scene && !SceneControl.IsSceneChanging);
        Step(2);
    }

    private static string Seen(Component counter) => counter.Object.GetInChildren<Text>()!.Value;

    [Fact]
    public void Counters_run_to_what_the_player_has_and_end_at_their_widest()
    {
        Assert.Equal(("5", true, false), (Seen(Bar.headphone), Bar.headphoneMaxes[0].Object.ActiveSelf, Bar.remainingTimes[0].Object.ActiveSelf));
        UserControl.FreeDiamond = 12_345_678;
        UserControl.FreeRhythmPoint = 1_234;
        UserControl.FreeHeadphone = 4;
        // 59 minutes and 5 seconds in milliseconds. The time is written at once, while the
        // counters below need their frames.
        UserControl.HeadphoneRemainingTimeMs = (59 * 60 + 5) * 1000;
        Assert.Equal("59:05", Bar.remainingTimes[0].Value);
        Assert.True(Bar.remainingTimes[0].Object.ActiveSelf);
        Step(60);
        // The diamonds stop at 9,999,999 although the player has 12,345,678.
        Assert.Equal(("9,999,999", "1,234", "4"), (Seen(Bar.diamond), Seen(Bar.rhythmPoint), Seen(Bar.headphone)));
    }

    [Fact]
    public void It_goes_behind_popups_and_then_counts_what_they_brought()
    {
        Popup popup = ViewControl.OpenHeadphoneShortagePopup(null)!;
        Step();
        Assert.False(Bar.IsActivate);
        // Set while the bar is away. The counter must start only when the bar is back, so three
        // frames later it is still between 1 and 299.
        UserControl.FreeDiamond = 300;
        popup.Close();
        Assert.True(Bar.IsActivate);
        Step(3);
        Assert.InRange(int.Parse(Seen(Bar.diamond), CultureInfo.InvariantCulture), 1, 299);
        Step(60);
        Assert.Equal("300", Seen(Bar.diamond));

        // A scene that opens meanwhile has it only afterwards, and one without it never.
        popup = ViewControl.OpenHeadphoneShortagePopup(null)!;
        Open(SceneControl.SCENE_TYPE.Lobby);
        Assert.False(Bar.IsActivate);
        popup.Close();
        Assert.True(Bar.IsActivate);
        // This scene has no bar, so closing a popup must not bring it back.
        Open(SceneControl.SCENE_TYPE.Help);
        ViewControl.OpenHeadphoneShortagePopup(null)!.Close();
        Assert.False(Bar.IsActivate);
    }

    [Fact]
    public void One_menu_is_open_at_a_time_and_whatever_is_pressed_closes_it()
    {
        Do("""
            press TopView/more
            press TopView/payMore
            """);
        // Opening the second menu has closed the first, and the area that catches presses
        // elsewhere stays on as long as a menu is open.
        Assert.Equal((false, true, true), (Bar.menu.Object.ActiveSelf, Bar.payMenu.Object.ActiveSelf, Bar.cancelArea.ActiveSelf));
        Do("press TopView/cancelArea");
        Assert.Equal((false, false), (Bar.payMenu.Object.ActiveSelf, Bar.cancelArea.ActiveSelf));
        Do("""
            press TopView/more
            press "ヘルプ"
            wait popup Popup_Guide
            """);
        Popup.CloseAll(isAbort: false);
        Step(10);
        Assert.Equal((true, false, false), (Bar.IsActivate, Bar.menu.Object.ActiveSelf, Bar.cancelArea.ActiveSelf));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_menu_s_button_tells_of_the_gift_for_a_link_until_it_is_taken()
    {
        const string Info = """{"code":200,"info":{"is_linked":true,"enable_reward":1}}""";
        using TestServer service = new(static _ => Task.FromResult($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {Info.Length}\r\n\r\n{Info}"));
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), $$"""{ "accountSite": "{{service.Url}}account" }""");
        // The settings must be read anew after the file is written, or the login would not go to
        // the service above.
        AppSettings.Reset();
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.VEXA_ACCOUNT, "lumi", "token");
        Flow<SNSLoginResult> login = VexaAccountControl.LoginAgain(isRenewed: false);
        StepUntil(() => login.IsDone);
        Assert.True(Bar.newMark.ActiveInHierarchy);
        VexaAccountControl.SetLinked(hasGift: false);
        Assert.False(Bar.newMark.ActiveSelf);
    }

    /// <summary>
    /// What is left is one less than 99,999 or 50, not one less than the 100,000 or 80 held: the
    /// counter starts from the most it can show.
    /// </summary>
    [Theory]
    [InlineData(GameControl.LEAGUE_TYPE.Weekly, 100_000, "99,998")]
    [InlineData(GameControl.LEAGUE_TYPE.Arena, 80, "49")]
    public void Tickets_of_the_league_go_before_a_play(GameControl.LEAGUE_TYPE league, int held, string left)
    {
        GameControl.LeagueMode = league;
        TopViewControl.Instance!.SetSwitchPay(league);
        TicketCounter counter = league == GameControl.LEAGUE_TYPE.Arena ? Bar.mic : Bar.headphone;
        Assert.True(counter.Object.ActiveInHierarchy);
        Assert.False((league == GameControl.LEAGUE_TYPE.Arena ? Bar.headphone : Bar.mic).Object.ActiveInHierarchy);
        int calls = 0;
        TopViewControl.Instance.PlayConsumeTicket(held, 1, () => calls++);
        Step(2);
        Assert.True(TopViewControl.Instance.IsScreenLocked);
        StepUntil(() => calls > 0);
        // Frames go on after the first call, so a second one would be noticed.
        Step(60);
        Assert.Equal((1, left, false), (calls, Seen(counter), TopViewControl.Instance.IsScreenLocked));
    }

    [Fact]
    public void Each_overlay_locks_the_screen_for_itself()
    {
        TopViewControl bar = TopViewControl.Instance!;
        int[] overlays = [Popup.SCREEN_LOCK, LoadingIndicator.SCREEN_LOCK, Wait.SCREEN_LOCK];
        foreach (int code in overlays)
            BroadcastTunnel<int, bool>.Notify(code, true);
        // This code belongs to none of the overlays. It is never released below, and the screen
        // still ends up unlocked, so it must not have set a lock.
        bar.OnScreenLocked(7776, true);
        // 13 is 8 + 4 + 1, one bit for each of the three overlays. With a bit of its own, one
        // overlay that ends does not undo the lock of another.
        Assert.Equal(13u, bar.ScreenLockFlags);
        foreach (int code in overlays)
            BroadcastTunnel<int, bool>.Notify(code, false);
        Assert.False(bar.IsScreenLocked);
    }
}
