/*
 * Boots the game and checks popups against scene changes, a restart, each other and the keyboard.
 * xUnit makes a new instance for each test, so the constructor boots anew and waits until a scene
 * stands. The tests then open popups through ViewControl, step frames or feed keys, and tell from
 * the hidden state of the scene object whether a popup covers it. Callbacks count the answers,
 * which shows whether a popup was answered or merely went away.
 */
namespace Lumora.Tests.Views;

/// <summary>Popups in the running game, with scenes behind them.</summary>
public class PopupInGameTest : EngineTest
{
    public PopupInGameTest()
    {
        GameScenes.Boot();
        WaitForScene();
    }

    /// <summary>The first scene has no way back; these tests need the key.</summary>
    private static void WaitForScene()
    {
        // A scene instance alone is not enough after a reset, since the restart must be over as
        // well.
        StepUntil(static () => !Restart.IsRestarting && SceneControl.SceneInstance is not null);
        SceneControl.IsEnableBackButton = true;
    }

    /// <summary>
    /// Key down and key up each get a frame, so one call is one complete stroke.
    /// </summary>
    private static void Type(Key key)
    {
        DeviceInput.FeedKey(key, down: true);
        Step();
        DeviceInput.FeedKey(key, down: false);
        Step();
    }

    private static bool IsSceneSeen => !SceneControl.SceneObject!.Node.IsHidden;

    [Fact]
    public void A_popup_outlives_its_scene_and_the_next_one_comes_back_with_its_answer()
    {
        int answers = 0;
        Popup popup = ViewControl.OpenHeadphoneShortagePopup(() => answers++)!;
        Step();
        Assert.False(IsSceneSeen);
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
        StepUntil(static () => SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby && !SceneControl.IsSceneChanging);
        Assert.True(popup.IsOpened);
        // The new scene must start out hidden, since the popup that covers it was opened over the
        // old one. Escape then answers the popup and brings the new scene into view.
        Assert.False(IsSceneSeen);
        Type(Key.Escape);
        Assert.Equal((1, true), (answers, IsSceneSeen));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Popups_on_top_of_each_other_leave_the_stage_as_light_as_one()
    {
        ViewControl.OpenHeadphoneShortagePopup(null);
        Step(30);
        // The light under a single popup, taken once it has settled, is the measure for every
        // frame while the second comes and goes.
        float light = Light();
        Assert.InRange(light, 0.3f, 0.5f);
        Popup second = ViewControl.OpenLoginSessionExpiredPopup(1, null, null)!;
        StayAsLight();
        second.OnX();
        StayAsLight();

        void StayAsLight()
        {
            for (int frame = 0; frame < 30; frame++)
            {
                Step();
                // The last picture of a popup that goes has it still.
                Assert.Equal(light, Light(), 0.05f);
            }
        }

        // Multiplies what each veil lets through, beginning with 1 for no veil. One veil of
        // strength 0.6 leaves 0.4, but two of them would leave 0.16, which the tolerance of 0.05
        // would not allow.
        static float Light() => World.All<Veil>().Aggregate(1f, static (light, it) =>
            light * (1 - it.Object.Get<CanvasGroup>()!.Alpha * it.Object.Get<Box>()!.Color.A * it.Object.Get<Box>()!.Fill.Stops[0].Color.A));
    }

    [Fact]
    public void A_restart_takes_popups_along_and_the_new_game_opens_its_own()
    {
        int answers = 0;
        ViewControl.OpenHeadphoneShortagePopup(() => answers++);
        Step();
        SystemControl.Reset();
        WaitForScene();
        // The count of 0 shows that the restart drops the popup without calling back, and the new
        // scene is not left hidden by it.
        Assert.Equal((0, 0, true), (answers, Popup.OpenCount, IsSceneSeen));
        ViewControl.OpenHeadphoneShortagePopup(() => answers++);
        Step();
        Assert.False(IsSceneSeen);
        Type(Key.Escape);
        Assert.Equal((1, true), (answers, IsSceneSeen));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_popup_is_written_in_at_once_and_enter_confirms_it()
    {
        string? written = null;
        InputPopup popup = Ask();
        // The text is fed without a click or a call to Focus, so it arrives only if the popup has
        // taken the focus by itself.
        DeviceInput.FeedText("ルミナ");
        // The input method has the keys while it composes.
        DeviceInput.FeedComposition("そ", 1);
        Type(Key.Escape);
        Assert.True(popup.IsOpened && popup.Input!.IsFocused);
        // An empty composition ends the composing, and Return reaches the popup again. The
        // unfinished "そ" was never committed, so it is missing from the answer.
        DeviceInput.FeedComposition("", 0);
        Type(Key.Return);
        Assert.Equal((false, "ルミナ"), (popup.IsOpened, written));

        popup = Ask();
        Type(Key.Escape);
        Assert.False(popup.IsOpened);

        InputPopup Ask()
        {
            // On consent the first entry of userData holds the text; any other ending writes null.
            InputPopup asked = (InputPopup)ViewControl.OpenPopup("System/Popup_Input_1Btn", new InputPopup.Params { btnOkText = "OK" },
                (_, answer) => written = answer.isOk ? answer.userData![0] : null)!;
            Step(2);
            return asked;
        }
    }
}
