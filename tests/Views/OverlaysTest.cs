/*
 * Checks what lies over a scene: the wait lock, the fade, the loading indicator and the toast.
 * Time passes only in frames stepped by hand, 60 to the second, so a wait of 0.5 ends with the
 * 30th step. The tests start things through static calls, read the live object through Instance,
 * and where the screen lock matters, compare the list of on and off values that Listen gathers.
 */
namespace Lumora.Tests.Views;

public class OverlaysTest : ViewsTest
{
    [Fact]
    public void A_wait_locks_the_screen_until_its_time_is_over()
    {
        List<bool> locks = Listen(Wait.SCREEN_LOCK);
        List<float> heard = [];
        Wait.Active(0.5f, true, it => heard.Add(it.Progress));
        // This callback starts a new wait of no length while the waits are being worked through.
        // The inner one adds 1 to its progress, so an entry of 1 comes from the first wait and 2
        // from the nested one.
        Wait.Active(1, true, _ => Wait.Active(0, false, it => heard.Add(it.Progress + 1)));
        Step(29);
        Assert.Empty(heard);
        Step();
        Assert.Equal([1], heard);
        Assert.Equal([true], locks);
        Step(30);
        // At frame 60 the second wait ends and the lock with it. The nested wait was begun without
        // a lock, so it keeps IsActive true for one more frame but adds nothing to locks.
        Assert.Equal([true, false], locks);
        Assert.True(Wait.IsActive);
        Step();
        Assert.Equal([1, 2], heard);
        Step(2);
        Assert.False(Wait.Instance!.IsActivate);
    }

    [Fact]
    public void A_stopped_wait_never_calls_back_not_even_in_the_frame_of_another()
    {
        Wait.Data? second = null;
        int calls = 0;
        // The lambda reads second when it runs, not when it is made, so it stops the wait assigned
        // on the next line. That one comes later in the same frame and must be passed over, which
        // is why calls stays 0.
        Wait.Data? first = Wait.ActiveWithProgress(10, true, _ => Wait.Stop(second));
        second = Wait.ActiveWithProgress(10, true, _ => calls++);
        Step(3);
        Assert.Equal(0, calls);
        // Stopping what is already stopped answers false. Completing the first wait then leaves
        // none, and the lock object goes at once, without a step.
        Assert.False(Wait.Stop(second));
        Assert.True(Wait.Complete(first));
        Assert.False(Wait.IsActive);
        Assert.False(Wait.Instance!.lockObject.ActiveSelf);
    }

    [Fact]
    public void The_screen_stays_covered_after_a_fade_until_it_is_uncovered()
    {
        List<bool> locks = Listen(Fade.SCREEN_LOCK);
        int done = 0;
        Fade.Out(Color.Black, 0.5f, () => done++, 0);
        Step(15);
        // 15 of 30 frames are half the way, so the alpha is 0.5.
        Assert.Equal(0.5f, Fade.Instance!.fill.Color.A, 0.001);
        Step(60);
        // Active and running differ here: the fade ended long ago and called back once, but its
        // full cover still counts as active.
        Assert.Equal((1, 1f, true, false), (done, Fade.Instance.fill.Color.A, Fade.IsActive, Fade.IsRunning));
        Fade.In(Color.Black, 0.5f, () => done++, -100);
        Assert.Equal(1, Fade.Instance.fill.Color.A);
        Step(30);
        Assert.Equal((2, false), (done, Fade.IsActive));
        Step(2);
        Assert.False(Fade.Instance.IsActivate);
        // Each of the two fades reports a lock when it begins, and the one release comes after the
        // fade in.
        Assert.Equal([true, true, false], locks);
    }

    [Fact]
    public void A_fade_that_follows_from_another_runs_to_its_end()
    {
        bool isDone = false;
        // A fade of no length ends and starts the next from its own callback, so the end of the
        // first must not clear the second. 0.1 seconds are 6 frames.
        Fade.In(Color.White, 0, () => Fade.Out(Color.Black, 0.1f, () => isDone = true, 0), 0);
        Step(6);
        Assert.True(isDone);
        Assert.True(Fade.IsActive);
    }

    [Fact]
    public void The_loading_indicator_goes_two_frames_after_the_last_wait()
    {
        List<bool> locks = Listen(LoadingIndicator.SCREEN_LOCK);
        Flow<bool> first = LoadingIndicator.While(new Flow<bool>()), second = LoadingIndicator.While(new Flow<bool>());
        first.End(true);
        Step(5);
        Assert.True(LoadingIndicator.IsActive);
        second.End(true);
        Step();
        // This wait begins one frame after the last one ended, within the two frames of grace. The
        // indicator therefore stays, and locks holds just one true and one false at the end.
        LoadingIndicator.While(new Flow<bool>());
        Step(5);
        Assert.True(LoadingIndicator.IsActive);
        LoadingIndicator.Complete();
        Step();
        Assert.True(LoadingIndicator.IsActive);
        Step();
        Assert.False(LoadingIndicator.IsActive);
        Assert.Equal([true, false], locks);
    }

    [Fact]
    public void The_loading_indicator_stands_for_nothing_that_has_gone_and_over_no_question_about_a_call()
    {
        LoadingIndicator.While(new Flow<bool>());
        // The flow never ends; closing the scene is what ends the wait for it.
        SceneControl.Close();
        Step(3);
        Assert.False(LoadingIndicator.IsActive);

        LoadingIndicator.While(new Flow<bool>());
        // The pause hides the indicator but keeps the wait, so it is back one frame after the
        // pause ends.
        Client.pause(true);
        Step(3);
        Assert.False(LoadingIndicator.IsActive);
        Client.pause(false);
        Step();
        Assert.True(LoadingIndicator.IsActive);

        // 540 frames pass without an error, and within the next 65 the indicator gives up, after
        // about ten seconds. It logs one error, which names the class that began the wait.
        Step(9 * 60);
        Assert.Empty(Errors);
        Step(65);
        Assert.False(LoadingIndicator.IsActive);
        Assert.Contains("OverlaysTest", Assert.Single(Errors));
    }

    [Fact]
    public void The_loading_indicator_is_not_seen_for_short_requests()
    {
        LoadingIndicator.While(new Flow<bool>());
        LoadingIndicator it = LoadingIndicator.Instance!;
        // Nothing is seen for 29 frames, about half at 45 and all at 61, so it fades in during the
        // second half of the first second. The shadow ends at 0.392, not at 1.
        Step(29);
        Assert.Equal((0, 0), (it.circleCanvasGroup.Alpha, it.shadowCanvasGroup.Alpha));
        Step(16);
        Assert.Equal(0.5f, it.circleCanvasGroup.Alpha, 0.04);
        Step(16);
        Assert.Equal((1, 0.392f), (it.circleCanvasGroup.Alpha, it.shadowCanvasGroup.Alpha));
    }

    [Fact]
    public void The_emblems_take_turns_and_the_next_one_begins_the_next_time()
    {
        LoadingIndicator.While(new Flow<bool>());
        Assert.Equal("lic_0", Shown());
        Step(75);
        Assert.Equal("lic_1", Shown());
        LoadingIndicator.Complete();
        Step(3);
        // The new wait goes on with "lic_2" instead of starting over at "lic_0", so the turn
        // outlives the hiding.
        LoadingIndicator.While(new Flow<bool>());
        Assert.Equal("lic_2", Shown());

        // Single throws when no emblem or more than one is active, so each call also checks that
        // exactly one is shown.
        static string Shown() => Assert.Single(LoadingIndicator.Instance!.Node.Children, static it => it.Name.StartsWith("lic_") && it.Object.ActiveSelf).Name;
    }

    [Fact]
    public void A_toast_goes_by_itself_or_by_a_touch()
    {
        int gone = 0;
        Toast.Active("saved", true, 3, () => gone++, false);
        Step(60);
        // The second toast replaces the first with its text, time and callback. A final count of
        // 10, not 11, shows that the first callback was dropped.
        Toast.Active("saved again", true, 3, () => gone += 10, false);
        // These are the full three seconds of the second toast, which is still opaque at their end
        // and gone within 13 more frames.
        Step(180);
        Assert.Equal((true, 1f, "saved again"), (Toast.IsActive, Toast.Instance!.label.Color.A, Toast.Instance.label.Value));
        Step(13);
        Assert.Equal((false, 10), (Toast.IsActive, gone));

        // With false as second argument a touch does nothing, even after 20 frames; with true the
        // same touch removes the toast within 12.
        Toast.Active("tap me", false, 3, null, false);
        Step();
        Click(Toast.Instance.Node);
        Step(20);
        Assert.True(Toast.IsActive);
        Toast.Active("tap me", true, 3, null, false);
        Step();
        Click(Toast.Instance.Node);
        Step(12);
        Assert.False(Toast.IsActive);
    }
}
