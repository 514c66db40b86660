/*
 * Lets a pooled image play a chosen clip: AnimationIndex passes the number to Anims, and Play then
 * starts or stops the player there. Without a living Anims, writing either does nothing.
 */
namespace Ext.Kiln3D.UI.Pool;

public sealed class AnimatedImageCache : ImageCache
{
    private int animIndex = -1;

    [field: LayoutField(Optional = true)]
    public AnimationClips? Anims { get; set; }

    /// <summary>The clip that plays next.</summary>
    public int AnimationIndex
    {
        get => animIndex;
        set
        {
            // A number without a clip is still kept here, and writing the same number again does
            // not reach Anims.
            if (!Anims.IsAlive() || animIndex == value)
                return;
            animIndex = value;
            Anims.SetClip(value);
        }
    }

    /// <summary>Written, it plays the clip from its start or stops it where it is.</summary>
    public bool Play
    {
        get => AnimationClips.IsValid(Anims) && Anims!.Ani!.IsPlaying;
        set
        {
            if (!AnimationClips.IsValid(Anims))
                return;
            if (value)
                Anims!.Ani.ForcePlay(rewind: true);
            else
                Anims!.Ani.ForceStop(rewind: false);
        }
    }

    public override string ToString() => $"{{{base.ToString()}, Anims:{Anims}, AnimationIndex:{AnimationIndex}, Play:{Play}}}";
}
