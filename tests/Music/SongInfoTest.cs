/*
 * Walks through the popup about a song and the viewer for its pictures and movies, from claiming a
 * reward to closing them again. The constructor opens the tables and logs in, since what was
 * collected is kept by the server. Scripts given to Do press and wait by visible text, while the
 * tests step frames until the popup in question has the focus.
 */
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Music;

/// <summary>What there is to see about a song, at the game's own server.</summary>
public sealed class SongInfoTest : RealServerTest
{
    private const short Song = 1004, SongWithoutContents = 1001;

    public SongInfoTest()
    {
        OpenTables();
        Assert.Equal(1000, Login());
    }

    /// <summary>
    /// Looked up anew at each use, so it is valid only while the popup is open.
    /// </summary>
    private static MusicInfoPopup Info => World.First<MusicInfoPopup>()!;

    private static string Collected => Info.contentsCollectText.Value;

    [Fact]
    public void A_picture_is_taken_and_looked_at()
    {
        // The flow ends when the popup is left, which the end of the test waits for.
        Flow<bool> visit = MusicInfoAssist.Open(Song);
        Do("""
            wait popup Popup_MusicInfo
            wait text "灯台のステージ"
            press "受け取る"
            wait popup Popup_Notice_1Btn
            press "確認"
            """);
        // The notice has to be gone and the focus back before the counter is read.
        StepUntil(static () => Popup.Focused == Info);
        Assert.Equal("1 / 12", Collected);
        Do("press \"見る\"");
        // The picture loads over several frames, so an open viewer is not enough; its sprite must
        // be there as well.
        StepUntil(static () => World.First<MusicInfoContentViewPopup>() is { photo: { Enabled: true, Sprite: not null } });
        Popup.Focused!.OnBack();
        StepUntil(static () => Popup.Focused == Info);

        // What is still to be earned says how; a row further down is only reached by scrolling.
        Do("""
            press "条件を見る"
            wait text "「灯台とメトロノーム」をクリアする"
            wait text "0 / 1"
            press Popup_MusicInfo_MissionDesc/btnCancel
            seconds 1
            press "メイキング"
            wait text "朝の発声"
            press "曲の情報"
            wait text "ポップ"
            """);
        Popup.Focused!.OnBack();
        StepUntil(() => visit.IsDone);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_way_out_of_a_movie_that_plays_leads_to_its_beginning_first()
    {
        // The viewer is opened by itself with nothing but a movie path, so no song is needed.
        ViewControl.OpenPopup("Custom/Popup_MusicInfo_ContentView", new MusicInfoContentViewPopup.Params { videoPath = "movie.mp4" }, null);
        Do("wait popup Popup_MusicInfo_ContentView\nseconds 1");
        MusicInfoContentViewPopup view = World.First<MusicInfoContentViewPopup>()!;
        view.btnPlay.Get<Button>()!.Press();
        Step(2);
        Assert.False(view.btnPlay.ActiveSelf);
        // The play button is hidden while the movie runs. The first way back only brings it out
        // again and leaves the popup open; the second closes it at once.
        view.OnBack();
        Step(2);
        Assert.Equal((true, true), (view.IsOpened, view.btnPlay.ActiveSelf));
        view.OnBack();
        Assert.False(view.IsOpened);
    }

    [Fact]
    public void A_song_without_pictures_has_only_its_data()
    {
        MusicInfoAssist.Open(SongWithoutContents);
        Do("wait text \"夕凪ランドリー\"");
        Assert.Equal((false, false, true), (Info.contentsBar.ActiveSelf, Info.musicContentsObj.ActiveSelf, Info.musicInfoObj.ActiveSelf));
        bool isDone = false;
        // For a code without a song the callback comes within the call, before any frame is
        // stepped.
        MusicInfoAssist.Open(-5, _ => isDone = true);
        Assert.True(isDone);
    }
}
