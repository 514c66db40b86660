/*
 * Plays the song choice as a player would, with keys, wheel, touches and buttons, and checks that
 * the row in the middle and the selected song agree. The constructor boots the game and opens the
 * scene; helpers then feed raw input and step frames, because input and movement take effect only
 * as frames pass. Most checks follow a call to Rest, which waits for the row to stop and verifies
 * its position. Selection, difficulty and sorting live in static controls, so they outlast a scene
 * and can be compared after it was left and entered again.
 */
namespace Lumora.Tests.Music;

public class SelectMusicTest : EngineTest
{
    private static readonly Vector2 RowMiddle = new(852, 960 - 424);

    public SelectMusicTest()
    {
        GameScenes.Boot();
        StepUntil(static () => SceneControl.SceneInstance is not null);
        Open();
        // As after the title.
        SceneControl.IsEnableBackButton = true;
    }

    private static SelectMusicView View => (SelectMusicView)SceneControl.SceneInstance!.SceneViewComponent!;

    /// <summary>
    /// The place of the chosen song in the list as shown now, or -1 when a filter has left it out.
    /// </summary>
    private static int Selected => MusicControl.DisplayList.FindIndex(static music => music.Code == GameControl.SelectedMusicCode);

    private static void Open()
    {
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        StepUntil(static () => SceneControl.SceneInstance is SelectMusicScene);
        Rest();
    }

    /// <summary>The row comes to rest with a song exactly in the middle.</summary>
    private static void Rest()
    {
        // Two frames let input that was just fed set the row moving; without them a row about to
        // start could pass for one at rest.
        Step(2);
        StepUntil(static () => View.slotView.IsAtRest);
        Step();
        Assert.Equal(View.slotView.scroller.MiddleIndex, Selected);
        // Cells are placed around 0, so the active cell nearest to it has to lie within 0.1 of the
        // middle.
        float nearest = View.slotView.scroller.Content!.Children.Where(static it => it.Object.ActiveSelf).Min(static it => MathF.Abs(it.LocalPosition.X));
        Assert.Equal(0, nearest, 0.1f);
    }

    private static void Press(Key key)
    {
        // Down and up need a frame each, otherwise the game would find no change of the key
        // between two frames.
        DeviceInput.FeedKey(key, down: true);
        Step();
        DeviceInput.FeedKey(key, down: false);
        Step();
    }

    /// <summary>Moves a finger over the row, so many pixels a frame.</summary>
    private static void Throw(float speed, int frames)
    {
        DeviceInput.FeedTouch(0, RowMiddle, TouchPhase.Began);
        Step();
        for (int i = 1; i <= frames; i++)
        {
            // Positions are counted from the start, not from the last frame: a speed of -30 over 6
            // frames ends 180 pixels to the left. The finger lifts where it last moved, so the row
            // goes on by its own speed.
            DeviceInput.FeedTouch(0, RowMiddle + new Vector2(speed * i, 0), TouchPhase.Moved);
            Step();
        }
        DeviceInput.FeedTouch(0, RowMiddle + new Vector2(speed * frames, 0), TouchPhase.Ended);
        Step();
    }

    [Fact]
    public void Keys_wheel_and_touches_all_bring_a_song_into_the_middle()
    {
        int count = MusicControl.DisplayList.Count, first = Selected;
        // Faster than the row moves, and round its end.
        Press(Key.Left);
        Press(Key.Left);
        Rest();
        // Adding count keeps the remainder from going negative: from index 0 of 10 songs, two
        // steps left lead to 8.
        Assert.Equal((first - 2 + count) % count, Selected);
        // Wherever the pointer is.
        DeviceInput.FeedPointer(new(300, 840));
        DeviceInput.FeedWheel(new(0, -1));
        Step();
        Rest();
        Assert.Equal((first - 1 + count) % count, Selected);

        // The touch does not move, so it counts as a tap on the cell to the right of the middle
        // and brings that one in.
        Vector2 neighbour = RowMiddle + new Vector2(316, 0);
        DeviceInput.FeedTouch(0, neighbour, TouchPhase.Began);
        Step();
        DeviceInput.FeedTouch(0, neighbour, TouchPhase.Ended);
        Step();
        Rest();
        Assert.Equal(first, Selected);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_row_that_still_moves_does_not_change_the_song_that_was_started()
    {
        Throw(-90, 5);
        // Read right after the throw and without Rest, since the row has to be still moving when
        // the start is pressed.
        short started = GameControl.SelectedMusicCode;
        View.btnStart.Press();
        StepUntil(static () => SceneControl.SceneInstance is IngameLoadingScene);
        Assert.Equal(started, GameControl.SelectedMusicCode);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The last number is the fewest songs that must go by, its sign the direction: a finger to the
    /// left goes on in the list, one to the right goes back.
    /// </summary>
    [Theory]
    [InlineData(-12, 6, 0)]
    [InlineData(-30, 6, 1)]
    [InlineData(30, 6, -1)]
    [InlineData(-60, 5, 2)]
    public void A_thrown_row_goes_on_and_stops_at_a_song(float speed, int frames, int least)
    {
        int before = Selected, count = MusicControl.DisplayList.Count;
        Throw(speed, frames);
        Rest();
        // The way is measured forwards round the list. Going from index 3 back to 1 among 10 songs
        // gives 8, and count - way turns that into 2. A row that never moved gives count itself,
        // which lies outside the range and fails.
        int way = (Selected - before + count) % count;
        if (least == 0)
            Assert.InRange(way, 0, 1);
        else
            Assert.InRange(least > 0 ? way : count - way, Math.Abs(least), count - 1);
    }

    /// <summary>
    /// Seven songs are all visible at once; of seventeen, nine cells are active.
    /// </summary>
    [Theory]
    [InlineData(7, 7)]
    [InlineData(17, 9)]
    public void In_a_wide_window_the_row_fills_it_and_a_short_one_still_goes_round(int count, int seen)
    {
        ScreenInfo.Fit(2240, 960);
        try
        {
            View.slotView.SetSlot(count, static (_, _) => { }, 0, hasEnds: false);
            Step();
            Assert.Equal(seen, View.slotView.scroller.Content!.Children.Count(static it => it.Object.ActiveSelf));
            // With song 0 in the middle, the last song has to stand to its left, which shows that
            // the row closes into a ring.
            Assert.True(View.slotView.scroller.CellAt(count - 1)!.CanvasNode!.LocalPosition.X < 0);
        }
        finally
        {
            // The screen size is static, so it is set back even when a check fails; later tests
            // would otherwise run in the wide window.
            ScreenInfo.Fit(ScreenInfo.Width, ScreenInfo.Height);
        }
    }

    [Fact]
    public void The_song_is_heard_once_the_row_rests_and_is_remembered()
    {
        Press(Key.Right);
        Rest();
        short chosen = GameControl.SelectedMusicCode;
        // The preview is waited for after Rest, and its path must carry the code of the song that
        // the row stopped at.
        StepUntil(() => BgmPlayer.PreviewPath?.Contains($"{chosen}_preview", StringComparison.Ordinal) == true);
        Press(Key.Up);
        Assert.Equal(Difficult.NORMAL, GameControl.SelectedDifficult);

        Press(Key.Escape);
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene);
        Assert.True(string.IsNullOrEmpty(BgmPlayer.PreviewPath));
        Open();
        Assert.Equal((chosen, Difficult.NORMAL), (GameControl.SelectedMusicCode, GameControl.SelectedDifficult));

        Press(Key.Return);
        StepUntil(static () => SceneControl.SceneInstance is IngameLoadingScene);
        Assert.Equal((chosen, SceneControl.SCENE_TYPE.SelectMusic), (GameControl.SelectedMusicCode, GameControl.ReturnScene));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_choice_that_leaves_no_song_is_taken_back()
    {
        int all = MusicControl.DisplayList.Count;
        short liked = GameControl.SelectedMusicCode;
        // No song is liked yet, so the filter would empty the list: a toast says so and the switch
        // stays off.
        Do("press favoriteButton");
        Assert.True(Toast.IsActive);
        Assert.False(LoginControl.IsFavoriteSort);
        Do("press animHeart/heart\npress favoriteButton");
        Assert.Equal([liked], SelectMusicControl.DisplayList.Select(static it => it.Music!.Code));
        // Its heart was the last one.
        Do("press animHeart/heart");
        Assert.Equal((all, false, liked), (SelectMusicControl.DisplayList.Count, LoginControl.IsFavoriteSort, GameControl.SelectedMusicCode));

        // Nobody has reached a goal yet.
        Do($"press しぼり込み\npress {LocaleControl.GetString(120807104)}");
        // The filter that finds nothing is dropped again: all songs remain and the sorting is
        // NEW_SONG.
        Assert.Equal((all, MusicSortType.NEW_SONG), (SelectMusicControl.DisplayList.Count, LoginControl.MusicSorting));
        Assert.Empty(Errors);
    }
}
