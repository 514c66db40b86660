using System.Collections;

namespace Lumora;

/// <summary>A closed pack, or a card face down, that floats until it is opened.</summary>
public sealed class OpenCardPackView : View
{
    private const string LoopClip = "Loop", OpenClip = "Open";

    public AnimationPlayer anim = null!;

    /// <summary>Invites the player to open it.</summary>
    public SceneObject touch = null!;

    /// <summary>The pack and the strip that is torn off it; nothing on a single card.</summary>
    public Image[] pictures = [];

    /// <param name="iconPath">Null for the layout's own picture.</param>
    public void Open(WWWFile.DownloadPath? iconPath)
    {
        Object.SetActive(true);
        foreach (Image picture in pictures)
            DeliveredPicture.On(picture).Show(iconPath);
        touch.SetActive(true);
        anim.Play(LoopClip);
    }

    /// <summary>A task that ends when nothing is left of it.</summary>
    public IEnumerator Tear()
    {
        touch.SetActive(false);
        anim.Stop();
        anim.Play(OpenClip);
        while (anim.IsPlaying)
            yield return Until.NextFrame;
        Close();
    }

    public void Close() => Object.SetActive(false);
}
