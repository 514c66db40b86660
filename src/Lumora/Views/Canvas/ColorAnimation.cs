/*
 * Copies the colour of Graphic, the leader, to ColorFollowers: on enabling, after a write to Color
 * and, while IsAutoUpdate is set, in LateUpdate. SetColor does all the writing, so graphics that
 * are not alive are skipped and AlphaOnly holds for the leader as well.
 */
namespace Ext.Kiln3D.UI;

/// <summary>Keeps graphics in the colour of a leading one.</summary>
public sealed class ColorAnimation : ManagedComponent
{
    private bool isDependAnimLastFrame = true;

    [field: LayoutField(Optional = true)]
    public Graphic? Graphic { get; set; }

    /// <summary>Only the alpha is passed on.</summary>
    [field: LayoutField(Optional = true)]
    public bool AlphaOnly { get; set; }

    [field: LayoutField(Optional = true)]
    public Graphic?[] ColorFollowers { get; set; } = [];

    [field: LayoutField(Optional = true)]
    public bool IsAutoUpdate { get; set; } = true;

    /// <summary>The animation that changes the leading colour; the first frame after its end is left out.</summary>
    [field: LayoutField(Optional = true)]
    public AnimationPlayer? DependAnimation { get; set; }

    public Color Color
    {
        get => Graphic.IsAlive() ? Graphic.Color : Color.Black;
        set
        {
            SetColor(Graphic, value);
            UpdateColor();
        }
    }

    public void ForceSetColor(Color color) => Color = color;

    public void SetColor(Graphic? graphic, Color color)
    {
        // Under AlphaOnly the target keeps its own red, green and blue.
        if (graphic.IsAlive())
            graphic.Color = AlphaOnly ? graphic.Color.WithAlpha(color.A) : color;
    }

    public void UpdateColor()
    {
        if (!Graphic.IsAlive())
            return;
        foreach (Graphic? follower in ColorFollowers)
            SetColor(follower, Graphic.Color);
    }

    protected override void OnEnable() => UpdateColor();

    protected override void LateUpdate()
    {
        if (!IsAutoUpdate)
            return;
        if (DependAnimation.IsAlive())
        {
            // True for one frame at a stop: playing, stopped, stopped gives false, true, false.
            // The field starts true, so an animation that stands still at the first check skips
            // that frame too.
            bool hasJustStopped = !DependAnimation.IsPlaying && isDependAnimLastFrame;
            isDependAnimLastFrame = DependAnimation.IsPlaying;
            if (hasJustStopped)
                return;
        }
        UpdateColor();
    }
}
