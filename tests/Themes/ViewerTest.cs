/*
 * Drives the popup that shows a live theme card, and the one that shows its background, by feeding
 * touches and button presses and stepping frames while sounds and movies play. The constructor
 * starts the audio and the main music, stores the sound and clip rows and gives the player three
 * cards. The helper Open then brings a card onto the stage and waits until it has settled. The
 * field ends counts how often a viewer reports its end. Rows, data controls, collection and popup
 * have to be opened in this order, since each builds on the one before.
 */
namespace Lumora.Tests.Themes;

/// <summary>A card of a live theme on its stage: turned by the hand, heard and watched.</summary>
public sealed class ViewerTest : ThemesTest
{
    /// <summary>
    /// These are 210 to 213. The player gets the first three as cards, but 212 without its sound,
    /// whose file cannot be loaded, and 213 not at all.
    /// </summary>
    private const short WithClip = First * 10, Other = First * 10 + 1, Broken = First * 10 + 2, Foreign = First * 10 + 3;

    private int ends;

    public ViewerTest()
    {
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        BgmPlayer.Create(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_BGM, true));
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        Storage<short, LiveThemeSoundData>.Open(
        [
            new() { code = WithClip, liveThemeSound = "sound/livetheme/1810.a.bytes?b=0" },
            new() { code = Other, liveThemeSound = "sound/livetheme/1811.a.bytes?b=0" },
            new() { code = Broken, liveThemeSound = "sound/livetheme/nobody.a.bytes?b=0" },
        ], static it => it.code);
        LiveThemeGifData clip = new() { code = WithClip, liveThemeGif = "video/livetheme/1810.webm?b=0", gifSound = true };
        Storage<short, LiveThemeGifData>.Open([clip], static it => it.code);
        LiveThemeSoundDataControl.Open();
        LiveThemeGifDataControl.Open();
        LiveThemeControl.Open(new()
        {
            liveThemeCards = [.. new[] { WithClip, Other, Broken }.Select(static it => new LiveThemeCard { cardID = it, objectID = it })],
            liveThemeSounds = [WithClip, Other],
            liveThemeGifs = [WithClip],
        });
    }

    private static float Volume => MiniAudioCS.GetVolume(BgmPlayer.GetAt(0)!.Handle);

    private static bool IsPaused => MiniAudioCS.GetState(BgmPlayer.GetAt(0)!.Handle) == MiniAudioCS.MINA_STATE_PAUSED;

    /// <summary>
    /// The card turns with the finger and has no speed left after the plain drag, whereas a throw
    /// lets go in the middle of a movement and keeps some.
    /// </summary>
    [Fact]
    public void It_follows_the_hand_runs_on_and_slows_down()
    {
        AddTorque torque = Open(WithClip).canvas.torque;
        Do("drag torque 200 0");
        float followed = torque.Angle;
        Assert.InRange(followed, 40, 90);
        Assert.Equal(0, torque.Speed, 0.05f);

        Throw(torque, 60);
        Assert.InRange(torque.Speed, 5, 25);
        // Thirty frames without a finger slow the card down but do not stop it. The touch after
        // them does so at once.
        Step(30);
        Assert.InRange(torque.Speed, 2, 15);
        Touch(torque, TouchPhase.Began, 0);
        Assert.Equal(0, torque.Speed);
        Touch(torque, TouchPhase.Ended, 0);

        // However hard it is thrown.
        Throw(torque, 800);
        // 800 a frame is more than thirteen times the first throw, but the speed stays under the
        // same upper bound of 25.
        Assert.InRange(torque.Speed, 20, 25);
        Do("press frontButton");
        Step(20);
        // The remainder is compared because the card may have made whole turns, and its front is
        // at each multiple of 360.
        Assert.Equal(0, torque.Angle % 360, 0.01f);
    }

    /// <summary>
    /// The edge lies a quarter turn from either face, and the card goes to the nearer one: 88 is
    /// two degrees short of the edge and falls back towards 0, -92 is two degrees past it and goes
    /// on towards -180.
    /// </summary>
    [Theory]
    [InlineData(88, 0)]
    [InlineData(-92, -180)]
    public void It_never_rests_on_its_edge(float angle, float face)
    {
        AddTorque torque = Open(WithClip).canvas.torque;
        torque.Angle = angle;
        Step(180);
        Assert.InRange(MathF.Abs(torque.Angle - face), 0, 45);
    }

    /// <summary>
    /// What counts is the angle within one turn: -540 equals 180, so the back shows, and 290 equals
    /// -70, so the front does. The sides change somewhere between 80 and 100.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(80, true)]
    [InlineData(100, false)]
    [InlineData(-540, false)]
    [InlineData(290, true)]
    public void Its_back_is_seen_from_behind(float angle, bool isFront)
    {
        LiveThemeCanvas canvas = Open(WithClip).canvas;
        canvas.torque.Angle = angle;
        Step();
        Assert.Equal((isFront ? 1 : 0, isFront ? 0 : 1), (canvas.front[0].Object.Get<CanvasGroup>()!.Alpha, canvas.back.Object.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void Sound_and_clip_take_turns_and_the_music_pauses()
    {
        LiveThemePopup popup = Open(WithClip);
        Do("press soundButton\nseconds 0.5");
        Assert.Equal((false, false), (popup.soundButton[0].Interactable, popup.videoButton[0].Interactable));
        Assert.True(IsPaused);
        // The wait goes through IsFree because that also runs the audio update, which is what lets
        // an ended sound free the button.
        StepUntil(() => IsFree(popup.soundButton[0]));
        // The music gets some frames to return to its full volume before that is compared.
        Step(30);
        Assert.Equal((BgmPlayer.bgmSound_volume, false), (Volume, IsPaused));

        Do("press videoButton");
        StepUntil(() => popup.canvas.clip is { Color.A: 1, Texture.Height: > 600 });
        Assert.Equal((false, true), (popup.soundButton[0].Interactable, IsPaused));
        StepUntil(() => IsFree(popup.videoButton[0]));
        Step(30);
        Assert.Equal((0, BgmPlayer.bgmSound_volume, false), (popup.canvas.clip.Color.A, Volume, IsPaused));
    }

    [Fact]
    public void Where_movies_cannot_be_played_the_clip_says_so_and_ends()
    {
        // Program is static, so the finally block has to restore it, or later tests would have no
        // movies either.
        MovieTexture.Program = "nobody-decodes";
        try
        {
            LiveThemePopup popup = Open(WithClip);
            Assert.Null(popup.canvas.movie.Texture);
            Do("press videoButton");
            ConfirmNotice();
            Assert.Equal((true, true, true), (popup.IsOpened, popup.soundButton[0].Interactable, popup.videoButton[0].Interactable));
        }
        finally
        {
            MovieTexture.Program = "ffmpeg";
        }
    }

    [Fact]
    public void Another_member_comes_onto_the_stage()
    {
        LiveThemePopup popup = Open(WithClip);
        Do("press soundButton\nseconds 0.5\npress themeCards/1");
        Step(120);
        // The sound begun for 210 must not keep the button of 211 locked. The video button is
        // hidden because 211 has no clip.
        Assert.Equal((Other, true, false), (popup.Shown!.CardID, popup.soundButton[0].Interactable, popup.videoButton[0].Object.ActiveSelf));
        // The player has no card 213, so that member cannot be chosen.
        Assert.False(popup.members[Foreign - First * 10].Interactable);

        // What cannot be brought leaves the other one there.
        LiveThemeControl.AddLiveThemeSound(Broken);
        Do("press themeCards/2");
        ConfirmNotice();
        Assert.Equal((Other, true), (popup.Shown.CardID, LiveThemeAssist.IsViewingLiveTheme));
    }

    [Fact]
    public void What_is_missing_is_told_and_nothing_stays()
    {
        // Owning the sound makes the viewer fetch its file, which fails and brings the notice.
        // With the card alone there would be no sound to miss.
        LiveThemeControl.AddLiveThemeSound(Broken);
        // The helper Open is not used here: it waits until a card is on show and would wait in
        // vain.
        LiveThemeAssist.Open(LiveThemeControl.FindToThemeCardItem(Broken)!, () => ends++);
        ConfirmNotice();
        Assert.Equal((1, false, true), (ends, LiveThemeAssist.IsViewingLiveTheme, BgmPlayer.IsPlaying(AssetControl.BGM_MAIN)));
    }

    [Fact]
    public void The_way_back_leads_out_of_the_upright_view_first()
    {
        LiveThemePopup popup = Open(WithClip);
        Do("press turnButton\nseconds 1");
        Assert.Equal(90, popup.canvas.stand.Node.LocalAngle, 0.01f);
        // Now the hand turns it upwards.
        Do("drag torque 0 -100");
        Assert.InRange(popup.canvas.torque.Angle, 20, 60);
        // The first way back only turns the stand from 90 to 0 and leaves ends at 0. The second
        // one closes the viewer and raises it to 1.
        popup.OnBack();
        Step(60);
        Assert.Equal((0, 0, true), (MathF.Round(popup.canvas.stand.Node.LocalAngle), ends, LiveThemeAssist.IsViewingLiveTheme));
        popup.OnBack();
        Step(60);
        Assert.Equal((1, false), (ends, LiveThemeAssist.IsViewingLiveTheme));
        Assert.True(BgmPlayer.IsPlaying(AssetControl.BGM_MAIN));
    }

    /// <summary>Sounds that have ended are given back each frame, as the game does.</summary>
    private static bool IsFree(Button button)
    {
        MiniAudioCS.Update(Clock.Delta);
        return button.Interactable;
    }

    [Fact]
    public void A_background_is_looked_at_with_its_movie()
    {
        LiveThemeBackgroundAssist.Open(() => ends++);
        // No card is selected yet, so the callback comes within the call itself, without a frame
        // in between.
        Assert.Equal(1, ends);
        LiveThemeControl.SelectedLiveThemeCardCode = Other;
        LiveThemeBackgroundAssist.Open(() => ends++);
        StepUntil(static () => Popup.Focused is LiveThemeBackgroundPopup { IsOpened: true });
        LiveThemeBackgroundPopup popup = (LiveThemeBackgroundPopup)Popup.Focused!;
        // Card 211 has no clip of its own. The movie is the liveThemeEffect of its theme, 21.
        StepUntil(() => popup.movie is { Enabled: true, Texture.Width: > 600 });
        popup.OnBack();
        Step(30);
        Assert.Equal((2, null), (ends, popup.movie.Texture));
    }

    private static void ConfirmNotice()
    {
        // Only the ending of the name is compared, as a path may stand before it. The notice must
        // also have finished opening before it is confirmed.
        StepUntil(static () => Popup.Focused is { IsOpened: true } notice && notice.Name.EndsWith("Popup_Notice_Blind_1Btn", StringComparison.Ordinal));
        Step(5);
        Popup.Focused!.OnOk();
        Step(60);
    }

    private LiveThemePopup Open(short card)
    {
        LiveThemeAssist.Open(LiveThemeControl.FindToThemeCardItem(card)!, () => ends++);
        StepUntil(static () => LiveThemeAssist.IsViewingLiveTheme);
        Step(90);
        return (LiveThemePopup)Popup.Focused!;
    }

    /// <summary>A few quick frames, and the finger leaves while it moves.</summary>
    private static void Throw(AddTorque torque, float speed)
    {
        // The finger moves by the same distance in each frame and is lifted one such step further
        // on, so a speed of 60 ends 420 from the middle.
        Touch(torque, TouchPhase.Began, 0);
        for (int i = 1; i <= 6; i++)
            Touch(torque, TouchPhase.Moved, speed * i);
        Touch(torque, TouchPhase.Ended, speed * 7);
    }

    private static void Touch(AddTorque torque, TouchPhase phase, float way)
    {
        // The way is counted in world units from the middle of the card, then turned into a point
        // on the screen. One frame passes per call, so that the engine sees each phase by itself.
        Vector3 middle = Vector3.Transform(Vector3.Zero, torque.Card!.LocalToWorld);
        DeviceInput.FeedTouch(1, ScreenInfo.FromWorld(new(middle.X + way, middle.Y)), phase);
        Step();
    }
}
