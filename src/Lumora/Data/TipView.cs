using System.Collections;

namespace Lumora;

/// <summary>A line of help that gives way to the next one after a while.</summary>
public sealed class TipView : View
{
    /// <summary>Gives the next tip.</summary>
    public delegate string? OnMessageCallback();

    private const float FadeSeconds = 0.2f;

    public Image? icon;
    public Text message = null!;

    private int generation;

    /// <summary>Shows tips from now on.</summary>
    /// <param name="delayTime">Seconds until the first one.</param>
    /// <param name="displayTerm">Seconds for each; 0 keeps the first.</param>
    /// <param name="callback">Nothing changes without it.</param>
    public void Setup(float delayTime, float displayTerm, OnMessageCallback? callback)
    {
        if (callback is null)
            return;
        generation++;
        SetText(callback());
        Inactive();
        CoroutineTaskManager.AddTask(Run(delayTime, displayTerm, callback));
    }

    public void Stop()
    {
        generation++;
        Inactive();
    }

    public void SetText(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        message.Value = text;
        message.CrossFadeAlpha(0);
        message.CrossFadeAlpha(1, FadeSeconds);
    }

    private IEnumerator Run(float delayTime, float displayTerm, OnMessageCallback next)
    {
        int mine = generation;
        if (delayTime > 0)
            yield return Until.RealSeconds(delayTime);
        if (!this.IsAlive() || generation != mine)
            yield break;
        Active();
        while (displayTerm > 0)
        {
            yield return Until.RealSeconds(displayTerm);
            if (!this.IsAlive() || generation != mine)
                yield break;
            SetText(next());
        }
    }
}
