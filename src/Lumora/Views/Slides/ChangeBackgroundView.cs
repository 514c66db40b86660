using System.Collections;

namespace Vexmoor;

/// <summary>Shows pictures in turn behind a screen; each dissolves into the next, without end.</summary>
public sealed class ChangeBackgroundView : ManagedComponent
{
    public DissolveComponent dissolve = null!;

    /// <summary>Its clip leads from the first picture of the dissolve to the second.</summary>
    public AnimationPlayer anim = null!;

    private List<Texture> textures = [];
    private int refreshTime, index;
    private FrameTask? task;

    /// <param name="refreshTime">Seconds that a picture stands.</param>
    public void Play(List<Texture>? textures, int refreshTime)
    {
        if (textures is not { Count: > 0 } || refreshTime <= 0)
            return;
        Stop();
        (this.textures, this.refreshTime) = (textures, refreshTime);
        task = CoroutineTaskManager.AddTask(Show(new CancellableSignal(() => !this.IsAlive())));
    }

    /// <summary>The picture that is seen stays.</summary>
    public void Stop()
    {
        CoroutineTaskManager.RemoveTask(task);
        task = null;
        if (anim.IsPlaying)
            anim.Stop();
    }

    /// <summary>The next change goes from the first picture to the second.</summary>
    public void ResetIndex() => index = 0;

    private IEnumerator Show(CancellableSignal signal)
    {
        dissolve.SetTextures(textures[0], null);
        while (true)
        {
            yield return Until.Seconds(refreshTime);
            if (CancellableSignal.IsCanceled(signal))
                yield break;
            Texture before = textures[index % textures.Count];
            index = (index + 1) % textures.Count;
            dissolve.SetTextures(before, textures[index]);
            anim.ForcePlay(rewind: true);
            while (anim.IsPlaying)
            {
                yield return Until.NextFrame;
                if (CancellableSignal.IsCanceled(signal))
                    yield break;
            }
        }
    }
}
