using System.Collections;

namespace com.vexmoor.project.app.view.popup;

public partial class Popup
{
    /// <summary>Lets the player see all of it before it can be closed.</summary>
    /// <param name="anim">Plays meanwhile.</param>
    /// <param name="done">Follows.</param>
    protected void LockWhile(AnimationPlayer anim, Action? done = null)
    {
        LockDuring(Play(), done);

        IEnumerator Play()
        {
            while (anim.IsPlaying)
                yield return Until.NextFrame;
        }
    }

    /// <summary>The same for whatever comes in by a task.</summary>
    protected void LockDuring(IEnumerator arrival, Action? done = null)
    {
        StartTask(Wait());

        IEnumerator Wait()
        {
            Params shown = paramBuffer!;
            BtnOkEnable = BtnCancelEnable = false;
            shown.backBtnLock = true;
            yield return StartTask(arrival);
            BtnOkEnable = BtnCancelEnable = true;
            shown.backBtnLock = false;
            done?.Invoke();
        }
    }

    /// <summary>A task around steps that the player sees and cannot disturb: until they are over, the popup takes neither touches nor the back key.</summary>
    public FrameTask Undisturbed(IEnumerator steps)
    {
        return StartTask(Wait());

        IEnumerator Wait()
        {
            Params shown = paramBuffer!;
            bool wasLocked = shown.backBtnLock;
            shown.backBtnLock = true;
            SetVisible(touchLocked, true);
            yield return StartTask(steps);
            SetVisible(touchLocked, false);
            shown.backBtnLock = wasLocked;
        }
    }
}
