using System.Collections;

namespace com.vexmoor.project.app.view.popup;

public partial class Popup
{
    /// <summary>Lets the player see all of it before it can be closed.</summary>
    /// <param name="anim">Plays meanwhile.</param>
    /// <param name="done">Follows.</param>
    protected void LockWhile(AnimationPlayer anim, Action? done = null)
    {
        StartTask(Wait());

        IEnumerator Wait()
        {
            Params shown = paramBuffer!;
            BtnOkEnable = false;
            shown.backBtnLock = true;
            while (anim.IsPlaying)
                yield return Until.NextFrame;
            BtnOkEnable = true;
            shown.backBtnLock = false;
            done?.Invoke();
        }
    }
}
