/*
 * Follows the background movies from menu to menu on a machine that can't decode them, so a still
 * picture stands in for each. The constructor builds the background layout and registers three
 * movies, whose pictures are 2, 3 and 4 pixels wide. A test opens, closes or replaces movies and
 * reads from the width of the displayed texture which one is showing. The last test adds the stage
 * that covers the movie until there is something to see.
 */
namespace Lumora.Tests.Audio;

/// <summary>The movies behind the menus, where none can be played: the flow is the same, the pictures stand still.</summary>
public class MoviesTest : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("movies").FullName;
    private readonly VideoControl movies;
    private readonly RawImage display;

    public MoviesTest()
    {
        // A program that can't be started forces the still pictures. The name is static, so
        // Dispose has to put the usual one back.
        MovieTexture.Program = "no-such-program";
        SceneObject game = new("Game");
        Layouts.Create("Overlays/Background", game.Node);
        movies = VideoControl.Instance!;
        display = game.GetInChildren<RawImage>(includeInactive: true)!;
        movies.StartVideoPlayer();
        foreach ((string name, int size) in new[] { ("title", 2), ("main", 3), ("hard", 4) })
            File.WriteAllBytes($"{folder}/{name}.jpg", Pictures.ToPng(new Texture(name, size, size)));
        Use(VideoControl.MOVIE_TYPE.Title, "title");
        Use(VideoControl.MOVIE_TYPE.Main, "main");
        Use(VideoControl.MOVIE_TYPE.Hard, "hard");
    }

    public override void Dispose()
    {
        MovieTexture.Program = "ffmpeg";
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void Use(VideoControl.MOVIE_TYPE type, string name)
    {
        // An empty file is enough, because only its presence is asked for; deleting it makes the
        // movie count as missing.
        File.WriteAllText($"{folder}/{name}.webm", "");
        movies.AddUri((int)type, $"file://{folder}/{name}.webm", $"{folder}/{name}.webm");
    }

    private void WaitForPicture(int size)
    {
        StepUntil(() => display.Texture?.Width == size);
        Assert.True(display.Enabled);
    }

    [Fact]
    public void Movies_follow_each_other()
    {
        Assert.False(display.Enabled);
        movies.Open(VideoControl.MOVIE_TYPE.Title, false);
        WaitForPicture(2);
        // A scene is translated into a movie: the lobby takes Main, and the choice of music takes
        // Hard once that difficulty is selected.
        movies.Open(SceneControl.SCENE_TYPE.Lobby);
        Assert.Equal((int)VideoControl.MOVIE_TYPE.Main, movies.Focused);
        WaitForPicture(3);
        UserControl.OpenGuest();
        GameControl.SelectedDifficult = Difficult.HARD;
        movies.Open(SceneControl.SCENE_TYPE.SelectMusic);
        WaitForPicture(4);

        movies.HideDisplay();
        movies.Show();
        Assert.True(display.Object.ActiveSelf);
        movies.Close();
        // Closing resets the focus to -1, and the next Open must still work from there.
        Assert.Equal((false, -1), (movies.IsOpened, movies.Focused));
        movies.Open(VideoControl.MOVIE_TYPE.Main, false);
        WaitForPicture(3);
    }

    [Fact]
    public void What_is_not_on_this_machine_is_replaced_by_the_default()
    {
        movies.SetDefaultUri($"file://{folder}/main.webm", $"{folder}/main.webm");
        // Only the movie goes while its picture stays, so width 3 proves that the default was
        // used.
        File.Delete($"{folder}/title.webm");
        movies.Open(VideoControl.MOVIE_TYPE.Title, false);
        WaitForPicture(3);

        movies.SetDefaultUri($"file://{folder}/hard.webm", $"{folder}/hard.webm");
        // Without a manifest the title takes the default, and as it is on screen the picture
        // changes at once.
        movies.SetTitleVideoFromManifest(null);
        Assert.Equal((true, false), (movies.IsSetDone, movies.IsUseManifestURL));
        WaitForPicture(4);
        Assert.False(movies.ReplaceUri(99, ""));
    }

    [Fact]
    public void A_title_movie_does_not_play_behind_a_stage_that_has_closed_it()
    {
        movies.Open(VideoControl.MOVIE_TYPE.Title, false);
        WaitForPicture(2);
        movies.Close();
        movies.SetDefaultUri($"file://{folder}/hard.webm", $"{folder}/hard.webm");
        movies.SetTitleVideoFromManifest(null);
        Assert.True(movies.IsSetDone);
        Settle();
        // The setting is accepted, but the closed display keeps its old picture of width 2 instead
        // of loading the new one of width 4.
        Assert.Equal(2, display.Texture?.Width);
    }

    [Fact]
    public void A_stage_gives_way_once_the_movie_is_seen_unless_another_scene_wants_it()
    {
        const int Second = 60;
        StageLayer stage = StageLayer.Instance!;
        stage.Show("Stage/Title");
        // No movie is showing yet, so the stage stays even though it was told to give way.
        stage.GiveWay();
        Step(Second);
        Assert.Equal(1, stage.Node.ChildCount);
        // Showing the stage again withdraws the earlier permission: it outlasts the visible movie
        // until GiveWay is called once more.
        stage.Show("Stage/Title");
        movies.Open(VideoControl.MOVIE_TYPE.Title, false);
        WaitForPicture(2);
        Step(Second);
        Assert.Equal(1, stage.Node.ChildCount);
        stage.GiveWay();
        StepUntil(() => stage.Node.ChildCount == 0);
    }
}
