namespace com.vexmoor.project.app.view.popup;

/// <summary>
/// What the player will say to a popup: <c>yield return answer; if (answer.IsOk) …</c>. It keeps what was said, while the
/// popup itself is emptied and used again.
/// </summary>
public sealed class PopupAnswer : IOperation
{
    private readonly Popup.OnResultCallback? expected;

    internal PopupAnswer(Func<Popup.OnResultCallback, Popup?> open)
    {
        Popup = open((_, result) => (Result, IsDone) = (result.Copy(), true));
        expected = Popup?.ResultCallback;
    }

    /// <summary>To be changed while it is open; null when a plain notice took its place.</summary>
    public Popup? Popup { get; }

    public Popup.Result Result { get; private set; } = new();

    public bool IsDone { get; private set; }

    /// <summary>The popup was aborted and answers nobody.</summary>
    public bool IsCancelled => !IsDone && Popup is not null && (Popup.IsDestroyed || Popup.ResultCallback != expected);

    public bool IsOk => Result.isOk;

    public bool IsX => Result.isX;

    /// <summary>What the player wrote into the first field.</summary>
    public string Text => Result.userData is [string first, ..] ? first : "";
}
