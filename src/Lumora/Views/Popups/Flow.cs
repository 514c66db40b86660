using System.Collections;

namespace com.vexmoor.project.app.view.popup;

/// <summary>
/// Leads the player through popups and calls to one answer. Its steps are a task that reads from top to bottom:
/// <code>
/// public static Flow&lt;bool&gt; Open(Action&lt;bool&gt;? callback) => Flow.Run(Steps, callback);
///
/// private static IEnumerator Steps(Flow&lt;bool&gt; flow)
/// {
///     PopupAnswer answer = ViewControl.Ask("Custom/Popup_Ticket");
///     yield return answer;
///     flow.End(answer.IsOk);
/// }
/// </code>
/// It ends exactly once, also when its steps fail or forget to. Another task waits for it by <c>yield return flow</c>.
/// </summary>
/// <param name="callback">Gets the answer, once.</param>
/// <param name="otherwise">The answer when the steps end without one.</param>
public sealed class Flow<T>(Action<T>? callback = null, T otherwise = default!) : IOperation
{
    private FrameTask? task;

    public T Answer { get; private set; } = otherwise;

    public bool IsDone { get; private set; }

    public bool IsCancelled => !IsDone && task is { IsCancelled: true };

    /// <summary>Answers now. Steps may follow, but no other answer.</summary>
    public void End(T answer)
    {
        if (IsDone)
            return;
        (Answer, IsDone) = (answer, true);
        callback?.Invoke(answer);
    }

    internal Flow<T> Run(IEnumerator steps)
    {
        task = CoroutineTaskManager.AddTask(steps, EndAnyway);
        if (task is null)
            EndAnyway();
        return this;

        void EndAnyway() => End(Answer);
    }
}

public static class Flow
{
    /// <summary>Stands for whatever calls back: <c>yield return Flow.Of(done => bar.PlayConsumeTicket(2, 1, done))</c>.</summary>
    /// <param name="begin">Gets what ends the flow.</param>
    /// <param name="callback">Runs then.</param>
    public static Flow<bool> Of(Action<Action> begin, Action? callback = null) => Of<bool>(done => begin(() => done(true)), _ => callback?.Invoke());

    /// <summary>The same for a notice: <c>Flow.Of(ViewControl.OpenMicShortagePopup)</c>. Answers whether the player confirmed it.</summary>
    public static Flow<bool> Of(Func<Action?, Popup?> open)
    {
        Popup? notice = null;
        return Of<bool>(done => notice = open(() => done(notice is { IsOK: true })));
    }

    /// <summary>The same with an answer: <c>Flow&lt;int&gt; ranking = Flow.Of&lt;int&gt;(ArenaControl.GetRank)</c>.</summary>
    public static Flow<T> Of<T>(Action<Action<T>> begin, Action<T>? callback = null)
    {
        Flow<T> flow = new(callback);
        begin(flow.End);
        return flow;
    }

    /// <param name="steps">Run at once, up to the first thing that they wait for.</param>
    /// <param name="callback">Gets the answer, once; not when a popup that the steps wait for is aborted.</param>
    /// <param name="otherwise">The answer when the steps end without one.</param>
    public static Flow<T> Run<T>(Func<Flow<T>, IEnumerator> steps, Action<T>? callback = null, T otherwise = default!)
    {
        Flow<T> flow = new(callback, otherwise);
        return flow.Run(steps(flow));
    }
}
