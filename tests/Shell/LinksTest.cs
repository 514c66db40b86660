/*
 * Checks what links do inside the running game: open notices, lead to scenes, start a new login or
 * show a picture. The constructor boots the game, waits for its first scene and signs in a guest.
 * Open then hands a link to OpenUri, which reports through a callback that adds to results. Some
 * links answer at once and others only after a popup is confirmed or a scene has changed, so the
 * tests step the engine before they look.
 */
using static Lumora.UriExecuteControl;

namespace Lumora.Tests.Shell;

public class LinksTest : EngineTest
{
    /// <summary>
    /// Holds the answers in the order of their arrival. An empty list means that a link was ignored
    /// or has not answered yet.
    /// </summary>
    private readonly List<URI_RESULT> results = [];

    public LinksTest()
    {
        // A pretended network keeps the tests independent of the machine's real connection.
        Reachability.Pretended = NetworkKind.Local;
        GameScenes.Boot();
        StepUntil(static () => SceneControl.SceneInstance is not null);
        UserControl.OpenGuest();
    }

    public override void Dispose()
    {
        // The pretended network is static and would otherwise reach into the tests that run next.
        Reachability.Pretended = null;
        base.Dispose();
    }

    private void Open(string link) => OpenUri(new Uri(link), false, results.Add);

    [Fact]
    public void A_notice_shows_the_texts_of_its_codes_and_reports_the_answer()
    {
        // Uri lowers the case of the scheme and the host itself, so capitals in a link do no harm.
        Open("ZR://POPUP1?icon=info&title=122001002&msg=122001003&btnok=122104001");
        Step(2);
        Assert.Equal(LocaleControl.GetString(122001002), Popup.Focused!.GetParam()!.title);
        Popup.Focused.OnOk();
        Assert.Equal([URI_RESULT.Ok], results);
        // Without msg and btnok this is no complete notice, and no second answer is added.
        Open("zr://popup1?icon=info&title=122001002");
        Assert.Single(results);
    }

    /// <summary>
    /// Where music and group are both given, music decides: 1004 and not 7. A music code that is no
    /// number gives None with 0 and does not fall back to the group. The blank inside "gro up" does
    /// not keep the group from being found.
    /// </summary>
    [Theory]
    [InlineData("zr://selectmusic?music=1004&group=7&difficult=2", GameControl.URI_MUSIC_TYPE.Music, 1004, Difficult.HARD)]
    [InlineData("zr://selectmusic?music=x&group=7", GameControl.URI_MUSIC_TYPE.None, 0, Difficult.EASY)]
    [InlineData("zr://leaguetip?gro up=7&difficult=7", GameControl.URI_MUSIC_TYPE.Group, 7, Difficult.EASY)]
    public void A_link_to_the_songs_chooses_one_and_takes_no_unknown_difficulty(string link, GameControl.URI_MUSIC_TYPE type, int code, Difficult difficult)
    {
        // These are static and may hold values of an earlier test. EASY is also what must remain
        // when a link names a difficulty that does not exist, such as 7.
        GameControl.UriCode = 0;
        GameControl.SelectedDifficult = Difficult.EASY;
        Open(link);
        Assert.Equal((type, code, difficult), (GameControl.UriMusicType, GameControl.UriCode, GameControl.SelectedDifficult));
        StepUntil(static () => SceneControl.SceneId == SceneControl.SCENE_TYPE.SelectMusic && !SceneControl.IsSceneChanging);
        Assert.Equal([URI_RESULT.Ok], results);
        Assert.False(LoadingIndicator.IsWaiting);
    }

    [Theory]
    [InlineData("lumora", SceneControl.SCENE_TYPE.SelectMusicLum)]
    [InlineData("livethemebook", SceneControl.SCENE_TYPE.LiveThemeBook)]
    public void A_link_leads_to_its_scene(string link, SceneControl.SCENE_TYPE scene)
    {
        Open($"zr://{link}");
        StepUntil(() => SceneControl.SceneId == scene && !SceneControl.IsSceneChanging);
        Assert.Equal([URI_RESULT.Ok], results);
        Assert.False(LoadingIndicator.IsWaiting);
    }

    [Fact]
    public void A_popup_that_stepped_aside_for_what_leads_away_does_not_follow()
    {
        Popup shop = ViewControl.OpenPopup("System/Popup_Notice_2Btn", new(), null)!;
        Popup question = ViewControl.OpenPopup("System/Popup_Notice_1Btn", new(), null)!;
        // Nothing ever completes this flow, so the shop is still waiting to come back when the
        // link changes the scene. It has to be closed then, while the question, which did not step
        // aside, stays open.
        shop.StepAside(new Flow<bool>());
        Open("zr://selectmusic");
        StepUntil(static () => SceneControl.SceneId == SceneControl.SCENE_TYPE.SelectMusic && !SceneControl.IsSceneChanging);
        Assert.Equal((false, true), (shop.IsOpened, question.IsOpened));
    }

    /// <summary>What a link does whose feature is closed: the player is told where he expects something to open, and nothing stays behind.</summary>
    [Theory]
    [InlineData("store", true, URI_RESULT.Ok)]
    [InlineData("store?menu=3", false, null)]
    [InlineData("popupstore", true, URI_RESULT.Ok)]
    [InlineData("event?eventType=1&eventCode=2", true, URI_RESULT.Cancel)]
    [InlineData("specialevent?eventType=4&eventCode=2&groupCode=7", true, URI_RESULT.Cancel)]
    [InlineData("event?eventType=3&eventCode=2", false, null)]
    [InlineData("event?eventType=1", false, URI_RESULT.Cancel)]
    [InlineData("event?eventType=1&eventCode=x", false, null)]
    [InlineData("starpass?type=purchase", true, URI_RESULT.Cancel)]
    [InlineData("attendance?code=3", true, URI_RESULT.Cancel)]
    [InlineData("reward?type=sso", false, URI_RESULT.Cancel)]
    [InlineData("userinfo", false, URI_RESULT.Ok)]
    [InlineData("bgm?play=TRUE", false, null)]
    [InlineData("reward?type=sso&type=sso", false, null)]
    public void A_link_to_a_closed_feature_leaves_the_player_where_he_is(string link, bool isTold, URI_RESULT? result)
    {
        // The rows differ in small things: eventType=1 without a code is cancelled, but a code
        // that is no number or a parameter given twice gets no answer at all.
        Open($"zr://{link}");
        Step(2);
        Assert.Equal(isTold, Popup.Focused.IsAlive());
        if (isTold)
        {
            // Where the player is told something, the answer waits until he confirms it.
            Assert.Empty(results);
            // Either title will do, since the star pass has a notice of its own for the time
            // outside its period.
            string[] titles = [.. new[] { PopupCodes.NOT_AVAILABLE,
                PopupCodes.STAR_PASS_PERIOD }.Select(static it => LocaleControl.GetString(it, LocaleType.Title, 0))];
            Assert.Contains(Popup.Focused!.GetParam()!.title, titles);
            Popup.Focused.OnOk();
            Step(2);
        }
        // A null in the row means that the callback is not called, which differs from Cancel.
        Assert.Equal(result is { } expected ? [expected] : [], results);
        Assert.False(LoadingIndicator.IsWaiting);
        // The scene and the league mode must be as they were before the link.
        Assert.Equal(SceneControl.SCENE_TYPE.Entry, SceneControl.SceneId);
        Assert.True(GameControl.IsLeagueModeWeekly);
    }

    [Theory]
    [InlineData("event", MissionPopup.TAP.Event)]
    [InlineData("specialevent", MissionPopup.TAP.Event)]
    public void A_link_to_events_opens_the_missions_there(string link, MissionPopup.TAP tab)
    {
        // Without parameters both words lead to the event tab of the missions instead of a single
        // event.
        Open($"zr://{link}");
        StepUntil(static () => Popup.Focused is MissionPopup);
        Step(2);
        Assert.Equal((int)tab, ((MissionPopup)Popup.Focused!).tabs.ChosenIndex);
    }

    [Fact]
    public void A_login_that_fails_ends_in_a_new_start()
    {
        // With the account gone the login cannot succeed, which forces the failure.
        LoginControl.ClearAccount(deleteVexaAccountData: true);
        Open("zr://relogin");
        Step(2);
        Assert.Equal(LocaleControl.GetString(142102001), Popup.Focused!.GetParam()!.title);
        Popup.Focused.OnOk();
        // The restart begins within the press itself, so no frame is stepped before this. The
        // link's callback is not called.
        Assert.True(Restart.IsRestarting);
        Assert.Empty(results);
    }

    [Fact]
    public void A_picture_that_cannot_be_had_still_opens_its_popup_and_the_link_behind_it()
    {
        // The address and the inner link are escaped, so their own separators do not split the
        // outer link. The picture is asked for on a local port where nothing is expected to
        // listen, so loading it fails.
        Open("zr://fullpopup1?imageurl=http%3A%2F%2F127.0.0.1%3A1%2Fa.png&file=news&link=zr%3A%2F%2Fpopupstore");
        Assert.True(LoadingIndicator.IsWaiting);
        StepUntil(static () => Popup.Focused.IsAlive());
        Assert.False(LoadingIndicator.IsWaiting);
        Popup.Focused!.OnOk();
        // The press closes the picture popup, and the link behind it leads to a closed shop. No
        // answer comes until the notice about that shop is confirmed as well.
        Assert.Null(FullPopImageSaveResult);
        Assert.Empty(results);
        Step(2);
        Popup.Focused!.OnOk();
        Step(2);
        Assert.Equal([URI_RESULT.Ok], results);
    }

    [Fact]
    public void Unknown_words_are_cancelled_and_foreign_schemes_ignored()
    {
        Open("zr://nowhere");
        Open("mailto:someone@lumora.invalid");
        Open("zr://fullpopup1?imageurl=http%3A%2F%2Flumora.invalid%2Fa.png&file=..%2F..%2Fx");
        // Three links, one answer: the unknown word is cancelled. The mail link and the picture
        // whose file name decodes to a path two folders up are dropped in silence.
        Assert.Equal([URI_RESULT.Cancel], results);
        Assert.False(LoadingIndicator.IsActive);
    }

    [Fact]
    public void Without_a_network_a_page_stays_closed_and_the_player_is_told()
    {
        // Replaces the local network that the constructor pretends, so the page counts as out of
        // reach.
        Reachability.Pretended = NetworkKind.None;
        List<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE> notices = [];
        OpenUri(new Uri("https://lumora.invalid/news"), false, results.Add, notices.Add);
        Step(2);
        Popup.Focused!.OnOk();
        // OPEN comes with the notice and CLOSE with its confirmation, in this order; the link
        // itself ends as Cancel.
        Assert.Equal([URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN, URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.CLOSE], notices);
        Assert.Equal([URI_RESULT.Cancel], results);
    }
}
