using System.Collections;

namespace Lumora;

/// <summary>Lets an image light up for a moment when its object is pressed.</summary>
public sealed class ButtonClickEffect : ManagedComponent, IClickable
{
    public Graphic effectImage = null!;
    public float alphaValue = 0.5f;

    /// <summary>Seconds until it is lit, and seconds after which it goes out.</summary>
    public float fadeInTime = 0.1f, fadeOutTime = 0.2f;

    public void OnPointerClick(CanvasTouch touch)
    {
        if (effectImage.IsAlive())
            CoroutineTaskManager.AddTask(Flash());
    }

    protected override void OnEnable() => effectImage.CrossFadeAlpha(0);

    private IEnumerator Flash()
    {
        effectImage.CrossFadeAlpha(alphaValue, fadeInTime);
        if (fadeOutTime > 0)
            yield return Until.RealSeconds(fadeOutTime);
        effectImage.CrossFadeAlpha(0);
    }
}
