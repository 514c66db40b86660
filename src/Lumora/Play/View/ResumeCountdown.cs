namespace Lumora;

/// <summary>The three numbers between a pause and the song.</summary>
public class ResumeCountdown : NView
{
    public Text number = null!;
    public AnimationPlayer animation = null!;

    public void Play(int left)
    {
        Object.SetActive(true);
        number.Value = left.ToString(System.Globalization.CultureInfo.InvariantCulture);
        animation.Stop();
        animation.Play();
    }
}
