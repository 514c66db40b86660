/*
 * Covers work that spans frames: cancellable signals, the base of asynchronous jobs, tasks on a
 * runner, the sleep setting of the screen, and a web request against a local server. Job opens the
 * protected steps of AbstractAsyncHandler to the tests. Time passes only through Step and its kin,
 * so a report or a task's next step is expected only after the frame or Update that brings it.
 */
using System.Collections;

namespace Lumora.Tests.Core;

public class AsyncTest : EngineTest
{
    private sealed class Job : AbstractAsyncHandler
    {
        protected override Output OnCreateOutput() => new();

        protected override void OnStart() { }

        public void Finish() => Done();

        public void Stop() => OnCancelDone();

        public void Go(float progress) => SetProgress(progress);

        /// <summary>
        /// Sets the part of the progress that ends at next, then places value, from 0 to 1, within
        /// it, and returns what was kept.
        /// </summary>
        public float Stage(float next, float value)
        {
            SetSubProgressRange(next);
            SetSubProgress(value);
            return GetSubProgress();
        }
    }

    [Fact]
    public void A_signal_is_cancelled_by_force_or_by_its_condition()
    {
        bool isOver = false;
        CancellableSignal signal = new(() => isOver);
        CancellableSignal.Cancel(signal);
        Assert.True(CancellableSignal.IsCanceled(signal));
        // Reset lifts only a forced cancellation. While the condition holds, the signal stays
        // cancelled, and no signal at all counts as not cancelled.
        CancellableSignal.Reset(signal);
        Assert.False(CancellableSignal.IsCanceled(signal) || CancellableSignal.IsCanceled(null));
        isOver = true;
        CancellableSignal.Reset(signal);
        Assert.True(CancellableSignal.IsCanceled(signal));
    }

    [Fact]
    public void A_job_reports_its_progress_once_a_frame_and_its_end_once()
    {
        List<object> reports = [];
        Job job = new();
        job.Start(new(), result => reports.Add(result), progress => reports.Add(progress));
        Assert.Throws<InvalidOperationException>(() => job.Start(null, null, null));
        job.Go(0.1f);
        job.Go(0.2f);
        job.Go(0.15f);
        // Of 0.1, 0.2 and 0.15 only 0.2 is reported: progress never falls back, and the second
        // Update has nothing new to tell.
        job.Update();
        job.Update();
        // The part runs from 0.2 to 0.6, so half of it is 0.4 overall.
        Assert.Equal(0.5f, job.Stage(0.6f, 0.5f), 0.001);
        Assert.Equal(0.4f, job.Progress, 0.001);
        // A part ending at 0.1 lies behind the 0.4 already reached; it has no length and yields 0.
        Assert.Equal(0, job.Stage(0.1f, 1));
        job.Finish();
        job.Destroy();
        // 0.4 is missing because no Update followed it. Finishing reports 1 and then success, and
        // the later Destroy adds no second result.
        Assert.Equal([0.2f, 1f, true], reports);
        Assert.Throws<InvalidOperationException>(job.Finish);

        reports.Clear();
        CancellableSignal signal = new();
        Job stopped = new();
        stopped.Start(new() { signal = signal }, result => reports.Add(result), null);
        stopped.Destroy();
        // Cancel reaches the signal handed in at the start, but the job itself is over only once
        // it confirms through OnCancelDone, which reports false a single time.
        stopped.Cancel();
        Assert.True(CancellableSignal.IsCanceled(signal));
        stopped.Stop();
        Assert.True(stopped.IsDestroyed);
        Assert.Equal([false], reports);
    }

    [Fact]
    public void Tasks_run_on_the_runner_and_end_with_it()
    {
        int steps = 0;
        // Without a runner the task is refused and its body never begins, so steps stays 0.
        Assert.Null(CoroutineTaskManager.AddTask(Count()));
        SceneObject game = new("Game");
        game.Add<CoroutineTaskManager>();
        FrameTask task = CoroutineTaskManager.AddTask(Count())!;
        Step();
        // The first step runs inside AddTask, the second in the frame.
        Assert.Equal(2, steps);
        CoroutineTaskManager.RemoveTask(task);
        CoroutineTaskManager.AddTask(Count());
        game.DestroyNow();
        Step();
        // The new task took one step when added; with its runner destroyed, it takes no more.
        Assert.Equal(3, steps);
        Assert.Null(CoroutineTaskManager.Singleton);

        new SceneObject("Game").Add<CoroutineTaskManager>();
        // The failure comes in that first step, so AddTask logs it and has no task to return.
        Assert.Null(CoroutineTaskManager.AddTask(Fail()));
        Assert.Single(Errors);

        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }

        static IEnumerator Fail()
        {
            // The condition keeps the yield below reachable, and the yield makes this an iterator,
            // which throws when first advanced and not when called.
            if (Clock.Frame >= 0)
                throw new InvalidOperationException("at once");
            yield return null;
        }
    }

    [Fact]
    public void Only_the_newest_signal_of_a_name_stays_valid()
    {
        CancellableSignal first = SingleTaskHelper.GenerateSignal("load", null);
        Step();
        CancellableSignal second = SingleTaskHelper.GenerateSignal("load", null);
        // Asking for a signal under a name already in use cancels the one before it.
        Assert.Equal((true, false), (CancellableSignal.IsCanceled(first), CancellableSignal.IsCanceled(second)));
        Assert.True(SingleTaskHelper.Cancel("load"));
        // The name was given up by the first Cancel, so nothing is left to cancel.
        Assert.False(SingleTaskHelper.Cancel("load"));
        Assert.True(CancellableSignal.IsCanceled(second));
    }

    [Fact]
    public void The_screen_may_sleep_a_while_after_the_play()
    {
        SleepTimeoutWrapper.SetSystemSetting();
        Assert.False(SleepTimeoutWrapper.IsTest);
        SleepTimeoutWrapper.SetNeverSleep();
        SleepTimeoutWrapper.SetSystemSetting();
        Engine.Step(15);
        SleepTimeoutWrapper.UpdateSystemSetting();
        // Returning to the system setting does not take hold at once: after 15 the screen is still
        // kept awake, and one further step ends that. UpdateSystemSetting must be called for the
        // change to show.
        Assert.True(ScreenInfo.StaysAwake);
        Step();
        SleepTimeoutWrapper.UpdateSystemSetting();
        Assert.False(ScreenInfo.StaysAwake);
    }

    [Fact]
    public void Json_goes_to_a_service_and_every_outcome_comes_back()
    {
        using TestServer server = new("HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\n{}");
        KilnExtension.ResponseData? answer = null;
        KilnExtension.RequestData request = new(server.Url, "{\"a\":1}"u8.ToArray(), it => answer = it, 0);
        FrameTasks.Start(KilnExtension.KilnWebRequestFromJson(request, KilnExtension.HeaderType.SequentialLogin, isGet: false));
        StepUntil(() => answer is not null);
        // An answer of 404 is no success, yet neither a timeout nor a network error, and its body
        // of two bytes is still handed over.
        Assert.Equal((404L, false, false, false, 2),
            (answer!.responseCode, answer.isSuccess, answer.isTimeOut, answer.isNetworkError, answer.response_byte.Length));
        Assert.StartsWith("POST", server.Received);
        Assert.Contains("Accept: application/lumora.vantor.v1", server.Received);
        Assert.EndsWith("{\"a\":1}", server.Received);
    }
}
