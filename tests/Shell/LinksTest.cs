using com.vexmoor.project.app;
using com.vexmoor.project.app.control;
using com.vexmoor.project.app.view;
using com.vexmoor.project.app.view.popup;
using Kiln;
using static Lumora.UriExecuteControl;

namespace Lumora.Tests.Shell;

public class LinksTest : EngineTest
{
    private readonly List<URI_RESULT> results = [];

    public LinksTest()
    {
        Reachability.Pretended = NetworkKind.Local;
        GameScenes.Boot();
        StepUntil(static () => SceneControl.SceneInstance is not null);
        UserControl.OpenGuest();
    }

    public override void Dispose()
    {
        Reachability.Pretended = null;
        Startup.Close();
        base.Dispose();
    }

    private static void StepUntil(Func<bool> condition)
    {
        for (int i = 0; i < 600 && !condition(); i++)
            Step();
        Assert.True(condition());
    }

    private void Open(string link) => OpenUri(new Uri(link), false, results.Add);

    [Fact]
    public void A_notice_shows_the_texts_of_its_codes_and_reports_the_answer()
    {
        Open("ZR://POPUP1?icon=info&title=122001002&msg=122001003&btnok=122104001");
        Step(2);
        Assert.Equal(LocaleControl.GetString(122001002), Popup.Focused!.GetParam()!.title);
        Popup.Focused.OnOk();
        Assert.Equal([URI_RESULT.Ok], results);
        Open("zr://popup1?icon=info&title=122001002");
        Assert.Single(results);
    }

    [Theory]
    [InlineData("zr://selectmusic?music=1004&group=7&difficult=2", GameControl.URI_MUSIC_TYPE.Music, 1004, Difficult.HARD)]
    [InlineData("zr://selectmusic?music=x&group=7", GameControl.URI_MUSIC_TYPE.None, 0, Difficult.EASY)]
    [InlineData("zr://leaguetip?gro up=7&difficult=7", GameControl.URI_MUSIC_TYPE.Group, 7, Difficult.EASY)]
    public void A_link_to_the_songs_chooses_one_and_takes_no_unknown_difficulty(string link, GameControl.URI_MUSIC_TYPE type, int code, Difficult difficult)
    {
        GameControl.UriCode = 0;
        GameControl.SelectedDifficult = Difficult.EASY;
        Open(link);
        Assert.Equal((type, code, difficult), (GameControl.UriMusicType, GameControl.UriCode, GameControl.SelectedDifficult));
        StepUntil(static () => SceneControl.SceneId == SceneControl.SCENE_TYPE.SelectMusic && !SceneControl.IsSceneChanging);
        Assert.Equal([URI_RESULT.Ok], results);
        Assert.False(LoadingIndicator.IsOne);
    }

    [Fact]
    public void Unknown_words_are_cancelled_and_foreign_schemes_ignored()
    {
        Open("zr://nowhere");
        Open("mailto:someone@lumora.invalid");
        Open("zr://fullpopup1?imageurl=http%3A%2F%2Flumora.invalid%2Fa.png&file=..%2F..%2Fx");
        Assert.Equal([URI_RESULT.Cancel], results);
        Assert.False(LoadingIndicator.IsActive);
    }

    [Fact]
    public void Without_a_network_a_page_stays_closed_and_the_player_is_told()
    {
        Reachability.Pretended = NetworkKind.None;
        List<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE> notices = [];
        OpenUri(new Uri("https://lumora.invalid/news"), false, results.Add, notices.Add);
        Step(2);
        Popup.Focused!.OnOk();
        Assert.Equal([URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN, URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.CLOSE], notices);
        Assert.Equal([URI_RESULT.Cancel], results);
    }
}
