/*
 * Checks what the play draws by reading the renderer's state instead of pixels: the quads in its
 * batches, alphas, texts and active objects. Some tests run a chart to a given second with RunTo.
 * Others place notes by hand and call the renderer directly, mostly on a chart whose first note is
 * far off, so that the play itself does not interfere. The fever and card tests count frames with
 * Step.
 */
namespace Lumora.Tests.Play;

public class DrawingTest : PlayTest
{
    private static UIBatchSprite.IBatchSpritable[] Notes(IngameView view) => [.. view.Renderer.NoteBatchSorter.SpriteRenderOrder];

    /// <summary>
    /// Corners 0 and 2 lie across from each other, so half their sum is the middle.
    /// </summary>
    private static Vector2 MiddleOf(UIBatchSprite.IBatchSpritable quad) => (quad.GetPosition(0) + quad.GetPosition(2)) / 2f;

    /// <summary>A note after that part of its way.</summary>
    private static Note Place(IngameView view, int id, float way)
    {
        Note note = view.Notes[id];
        view.Field.Place(note, way, way);
        return note;
    }

    [Theory]
    [InlineData(104, 8)]
    [InlineData(107, 2)]
    [InlineData(113, 11)]
    public void A_note_is_on_the_line_at_its_drawn_time(int type, int channel)
    {
        IngameView view = Start(Chart($"4 {channel} 0", type), IngameView.DIFFICULT_MODE.Hard);
        Note note = view.Notes[1];
        RunTo(view, note.Sec);
        // RunTo stops at the first frame that has reached the time, so the note is up to one frame
        // late.
        float late = view.Sequencer!.Sec - note.Sec;
        Assert.InRange(late, 0f, 1f / 60f);

        Vector2 line = view.Field.Lanes.BottomCenPos[channel], seen = MiddleOf(Assert.Single(Notes(view)));
        // The lanes spread from the middle at X = 0, so a late note is a little further out than
        // the line, by the factor PosAccel01.
        Assert.Equal(line.X * note.PosAccel01, seen.X, 0.01f);
        // It passes the line at 286 units a second.
        Assert.Equal(line.Y - late * 286f, seen.Y, 0.1f);
        // At a full frame late the note is 286 / 60, about 4.8 units, below the line, far more
        // than the tolerance of 0.1. That is why the lateness is part of the sum above.
        Assert.Equal(line.X, view.Field.CenterOf(channel));
    }

    [Fact]
    public void Notes_and_ribbons_appear_half_way_and_pulse_with_the_beat()
    {
        IngameView view = Start(Chart("9 4 0\n9 8 11\n10 8 12"));
        IngameRenderer renderer = view.Renderer;
        // The notes are numbered in the order of the chart: 1 is the single, 2 and 3 are the start
        // and the end of the long note.
        Note single = Place(view, 1, 0.49f), start = Place(view, 2, 0.8f), end = Place(view, 3, 0.3f);
        Draw(() => renderer.RenderNote(single, 0f));
        Assert.Empty(Notes(view));
        Draw(() => renderer.RenderNote(Place(view, 1, 0.5f), 0.999f));
        // The beat runs from 0 up to 1 and picks the frame of the sprite, so just before 1 it is
        // the last one.
        Assert.Equal(ArtAtlas.FramesOfBeat - 1, ((UIBatchSprite.DefaultSpriteCache)Assert.Single(Notes(view))).sprIdx);

        // Without an end in view the ribbon comes out of the vanishing point.
        Draw(() => renderer.RenderLongLine(start, end, 0f, isMissState: false));
        // Corners 0 and 3 are the far edge of the ribbon, and half their sum is its middle.
        Assert.Equal(view.Field.Lanes.TopPos, (Ribbon().GetPosition(0) + Ribbon().GetPosition(3)) / 2f);
        // Once the end is in view, the ribbon reaches to the end note itself.
        end.IsView = true;
        Draw(() => renderer.RenderLongLine(start, end, 0f, isMissState: false));
        Assert.Equal(0f, Vector2.Distance(end.Pos2d, (Ribbon().GetPosition(0) + Ribbon().GetPosition(3)) / 2f), 0.01f);

        // What has gone past the end of the floor is not seen, and neither is a ribbon between two such members.
        float floor = MathF.Sqrt(renderer.Floor.To);
        // The start lies at 1.4, past the floor, both times. One member still on the floor is
        // enough for the ribbon to be drawn; with both past it, none is.
        foreach ((float far, int count) in ((float, int)[])[(floor - 0.01f, 1), (floor + 0.01f, 0)])
        {
            Place(view, 2, 1.4f);
            Place(view, 3, far);
            Draw(() => renderer.RenderLongLine(start, end, 0f, isMissState: false));
            Assert.Equal(count, renderer.LineBatchSorter.SpriteRenderOrder.size);
        }

        UIBatchSprite.IBatchSpritable Ribbon() => Assert.Single(renderer.LineBatchSorter.SpriteRenderOrder);

        void Draw(Action what)
        {
            // Each call is a frame of its own. Without a new batch the quads of the last call
            // would be counted again.
            renderer.BeginRender();
            what();
            renderer.EndRender(view.Tracks);
        }
    }

    [Fact]
    public void A_mark_lights_up_as_its_note_nears()
    {
        IngameView view = Start(Chart("9 0 0"));
        IngameRenderer renderer = view.Renderer;
        // The light fits a ramp from 0.3 to 0.8: 0.55 gives (0.55 - 0.3) / 0.5 = 0.5. The order of
        // the pairs matters, because 0.4 would give 0.2 but the mark keeps the 0.5 it already has.
        // Past the line, at 1.01, it goes out.
        foreach ((float near, float light) in ((float, float)[])[(0.29f, 0f), (0.55f, 0.5f), (0.4f, 0.5f), (0.8f, 1f), (1f, 1f), (1.01f, 0f)])
        {
            // The field squares the way, so the root puts the note exactly at the wanted nearness.
            renderer.RenderNoteGuide(Place(view, 1, MathF.Sqrt(near)));
            Assert.Equal(float.Lerp(renderer.GuideAlpha, 1f, light), renderer.Guide.alpha, 0.01f);
        }
    }

    [Fact]
    public void The_answer_to_a_hit_and_to_a_miss()
    {
        // One touch from 3.1 to 3.2 hits the first note. The second, at 5, is left to be missed,
        // and the third, at 6, comes after the last look.
        IngameView view = Start(Chart("3 0 0\n5 4 0\n6 8 0", end: 9), touches: "3.1 1 began 0 0\n3.2 1 ended 0 0");
        IngameRenderer renderer = view.Renderer;
        RunTo(view, 3.15);
        Assert.Equal((true, "1", true), (Shows(Note.JUDGEMENT.SuperPerfect), renderer.ComboNum.Value, renderer.Combo.Object.ActiveSelf));
        // The finger is still down at 3.15, so its track is lit; at 3.5 it has long been lifted.
        Assert.Equal(1f, renderer.TouchTracks.ColorOf(0).A);
        RunTo(view, 3.5);
        Assert.Equal(view.Score.CurrentScore.ToString("#,0"), renderer.TopScore.Value);
        Assert.Equal(0f, renderer.TouchTracks.ColorOf(0).A);
        RunTo(view, 3.8);
        // The combo outlasts the word: in a slow song it would blink.
        Assert.Equal((false, true), (Shows(Note.JUDGEMENT.SuperPerfect), renderer.Combo.Object.ActiveSelf));

        // By now the second note is past saving: the miss is shown, the combo is hidden and the
        // shaking is near its widest. It has to be at rest again by 5.95.
        RunTo(view, 5.42);
        Assert.Equal((true, false), (Shows(Note.JUDGEMENT.Miss), renderer.Combo.Object.ActiveSelf));
        Assert.InRange(MathF.Abs(renderer.MissShakeAnimTrans.LocalPosition.X), 8f, 10f);
        Assert.True(renderer.LifeOnly.ActiveSelf);
        RunTo(view, 5.95);
        Assert.Equal(0f, renderer.MissShakeAnimTrans.LocalPosition.X);

        bool Shows(Note.JUDGEMENT judge) => renderer.Judges[(int)judge].Object.ActiveSelf;
    }

    [Fact]
    public void The_stage_goes_over_from_one_fever_state_to_another()
    {
        IngameView view = Start(Chart("30 0 0"));
        IngameRenderer renderer = view.Renderer;
        FeverFx[] looks = renderer.FeverFxs;
        // Without force the looks fade into each other over about 90 frames, so 45 steps show both
        // at half and 46 more show the end.
        renderer.RenderFeverAndLifeGauge((int)IngameView.FEVER.FeverEx, 0.5f, force: false);
        Step(45);
        Assert.Equal((0.5f, 0.5f), (looks[1].Alpha, looks[3].Alpha), Nearly);
        Step(46);
        Assert.Equal((0f, 1f), (looks[1].Alpha, looks[3].Alpha), Nearly);
        Assert.Equal(0.5f, renderer.FeverGauge.Value, 0.01f);
        Assert.InRange(looks[3].Particle!.ParticlePool!.Count, 10, 14);

        // With force there is no fade: one step later the new look stands alone.
        renderer.RenderFeverAndLifeGauge((int)IngameView.FEVER.LifeGauge, 0.3f, force: true);
        Step();
        Assert.Equal((1f, 0f, 0.3f), (looks[0].Alpha, looks[3].Alpha, renderer.LifeGauges[0].Value));

        // The alphas come from a running fade, so the pairs are compared with a tolerance of 0.02.
        static bool Nearly((float A, float B) x, (float A, float B) y) => MathF.Abs(x.A - y.A) < 0.02f && MathF.Abs(x.B - y.B) < 0.02f;
    }

    [Fact]
    public void A_song_leaves_no_garbage_behind()
    {
        string notes = string.Join('\n', Enumerable.Range(0, 100).Select(static i => FormattableString.Invariant($"{3 + i / 12.0:0.000} {i * 2 % 14} 0")));
        IngameView view = Start(Chart(notes, type: 107));
        // Drawing is switched on, so that its allocations are measured too.
        view.IsAutoPlay = Renderer.IsOn = true;
        // The first seconds stay out of the count, because what is made once at the beginning is
        // no garbage of the song.
        RunTo(view, 7);
        long before = GC.GetAllocatedBytesForCurrentThread();
        RunTo(view, 10);
        // Three seconds are about 180 frames, so 2000 bytes are some 11 a frame: not even one
        // small object in each.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
        // Shows that the notes were really played while the memory was measured: at twelve a
        // second from about 3.09, some 83 have come by second 10.
        Assert.True(view.ComboCount > 80);
    }

    [Theory]
    [InlineData(CardGrade.R, 7, IngameView.CardType.Card, "Lv 7", 0, true)]
    [InlineData(CardGrade.S, 3, IngameView.CardType.Card, "", 3, false)]
    [InlineData(CardGrade.A, 3, IngameView.CardType.LiveTheme, "", 0, false)]
    [InlineData(CardGrade.EMPTY, 0, IngameView.CardType.None, "", 0, false)]
    public void A_card_shows_what_it_is_worth(CardGrade grade, int level, IngameView.CardType type, string number, int stars, bool glows)
    {
        IngameView view = Start(Chart("30 0 0"));
        IngameCardObject card = view.Renderer.CardFront;
        card.Refresh(view.Renderer, 0, (int)grade, level, type, isSignature: false);
        CardFrame frame = card.Frame;
        // The level shows either as a number or as stars, so whichever is hidden counts as empty
        // or 0. In these rows grade R has the number, grade S the stars and a live theme neither.
        Assert.Equal(number, frame.Level.Object.ActiveSelf ? frame.Level.Value : "");
        // The stars not reached are there as well, in another color, so only those in the earned
        // color count.
        Assert.Equal(stars, frame.Stars.Object.ActiveSelf ? frame.Stars.stars.Count(star => star.Color == frame.Stars.earned) : 0);
        Assert.Equal((glows, type == IngameView.CardType.LiveTheme, false),
            (frame.Glow == frame.HighestGlow, card.TierLiveTheme.ActiveSelf, card.Signature.Object.ActiveSelf));
    }

    [Fact]
    public void A_play_that_begins_anew_shows_no_number_of_the_last_one()
    {
        IngameView.EnableCollectEvent = true;
        IngameView view = Start(Chart("3 0 0\n9 4 0"), touches: "3 1 began 0 0\n3.2 1 ended 0 0");
        string[] before = Numbers();
        RunTo(view, 4);
        view.Renderer.SetCollectCount(3);
        view.Renderer.SetTopRaveBonus(500);
        // Makes sure that the numbers did change; otherwise the comparison after Reset would prove
        // nothing.
        Assert.NotEqual(before, Numbers());
        view.Reset();
        Assert.Equal(before, Numbers());

        // Takes every text below Displays, so a counter added there later is checked without
        // touching this test.
        string[] Numbers() => [.. view.Renderer.Displays.GetAllInChildren<Text>().Select(static it => it.Value)];
    }

    [Fact]
    public void Cards_step_forward_and_stand_as_before()
    {
        IngameView view = Start(Chart("30 0 0"), prepare: static datas =>
        {
            datas.LoadedCardRandomList.Add(0);
            datas.LoadedCardList.Add(null);
        });
        IngameRenderer renderer = view.Renderer;
        Vector3 rear = renderer.CardRear.Node.LocalPosition;
        renderer.PlayCardChange();
        Step(15);
        // After 15 frames the front card is turned to its edge, with no width left, and the rear
        // one is on its way. Five frames later the change is over.
        Assert.Equal(0f, renderer.CardFront.Parent.LocalScale.X);
        Assert.NotEqual(rear, renderer.CardRear.Node.LocalPosition);
        Assert.False(renderer.IsPlayCardChangeEnd());
        Step(5);
        Assert.True(renderer.IsPlayCardChangeEnd());
        // The end of the change does not put the cards back. This call gives the front its width
        // and the rear its old place.
        renderer.ResetCardImage(0, null, 0, null, 0, null);
        Assert.Equal((1f, rear), (renderer.CardFront.Parent.LocalScale.X, renderer.CardRear.Node.LocalPosition));
    }

    [Theory]
    [InlineData(0, false, "Intro OutroNoTheme", IngameView.FEVER.Begin)]
    [InlineData(2, true, "Intro ThemeCardScale ThemeCardLoop1 ThemeCardLoop2 ThemeCardLoop3 Outro", IngameView.FEVER.FeverEx2)]
    [InlineData(2, false, "Intro Outro", IngameView.FEVER.FeverEx2)]
    public void The_deck_is_shown_once_before_the_song(int themeLevel, bool isMarked, string steps, IngameView.FEVER fever)
    {
        // Theme level and marked cards decide together: without a level there is only
        // OutroNoTheme, with a level but no marked card the theme steps are left out, and with
        // both they all run. The fever the song begins with follows the level alone.
        IngameView.EnableThemeBonus = true;
        IngameView view = Layouts.Create("Scenes/IngameScene", null)!.Get<IngameView>()!;
        IngameLoadingDatas datas = ChartLoader.Load(Chart("9 0 0"), IngameView.DIFFICULT_MODE.Easy);
        datas.LoadedRaveBonus = themeLevel;
        for (int i = 0; i < 5; i++)
        {
            // The order is turned round and one of the five cards is missing, so the show has to
            // cope with a gap.
            datas.LoadedCardRandomList.Add(4 - i);
            datas.LoadedCardList.Add(i == 3 ? null : new() { cardType = IngameView.CardType.Card, IsRaveBonusEffect = isMarked && i < 2 });
        }
        // Load works on these datas, so they are handed over first.
        view.SetLoadingDatas(datas);
        view.Load();
        List<string> seen = [];
        // The limit of 400 frames lets a show that gets stuck fail at the comparison instead of
        // hanging the test.
        for (int i = 0; i < 400 && view.State != IngameView.STATE.Running; i++)
        {
            Step();
            // Notes each step once, at its first frame. Build is left out, as it is only the
            // preparation.
            if (view.ThemeBonus!.IsOpened && view.ThemeBonus.State != IngameThemeBonus.STATE.Build && !seen.Contains(view.ThemeBonus.State.ToString()))
                seen.Add(view.ThemeBonus.State.ToString());
        }
        Assert.Equal(steps, string.Join(' ', seen));
        Assert.Equal(fever, IngameView.CurrentFeverState);

        view.Reset();
        Assert.False(view.ThemeBonus!.IsOpened);
        Assert.Empty(Errors);
    }
}
