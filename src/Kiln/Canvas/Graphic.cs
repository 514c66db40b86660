using System.Numerics;

namespace Kiln;

/// <summary>Something visible in the rectangle of a canvas node. Children are drawn over their parent, later ones over earlier ones.</summary>
public abstract class Graphic : Component
{
    public Color Color = Color.White;

    /// <summary>Touches do not fall through it.</summary>
    public bool TakesTouch = true;

    /// <summary>What the colour turns into by <see cref="MixAmount"/>: controls change their labels without touching what the game set.</summary>
    internal Color MixColor;

    internal float MixAmount;

    private ColorFade? fade;

    /// <summary>The size that the content itself would like to have, in logical pixels.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <param name="painter">Where to draw.</param>
    /// <param name="tint">The own colour with the alpha of all groups above already in it.</param>
    protected internal abstract void Draw(Painter painter, Color tint);

    /// <summary>
    /// Multiplies what is shown by a colour that comes in over real time; <see cref="Color"/> stays as it is, and white
    /// takes the effect away.
    /// </summary>
    public void CrossFade(Color to, float seconds = 0) => fade = new(fade?.Now ?? Color.White, to, Clock.RealTime, seconds);

    public void CrossFadeAlpha(float to, float seconds = 0) => CrossFade((fade?.Now ?? Color.White).WithAlpha(to), seconds);

    /// <summary>The colour to draw with, but for the alpha of the groups above.</summary>
    internal Color Tint
    {
        get
        {
            Color tint = MixAmount > 0 ? Color.Lerp(Color, MixColor, MixAmount) : Color;
            return fade is null ? tint : tint * fade.Now;
        }
    }

    /// <summary>Whether it reaches from one side of the screen to the other, across and down.</summary>
    internal (bool Across, bool Down) Spans(Painter painter)
    {
        Rect screen = Painter.WholeScreen;
        if (painter.Clip != screen)
            return default;
        Rect seen = CanvasNode!.WorldRect.Intersect(screen);
        return (seen.Width > screen.Width - 1, seen.Height > screen.Height - 1);
    }

    /// <summary>The rectangle, with a margin round it, lies outside of all that the painter shows now.</summary>
    protected bool IsOutOfSight(Painter painter, float margin = 0)
    {
        Rect seen = painter.Clip, own = CanvasNode!.WorldRect;
        return own.X > seen.XMax + margin || own.XMax < seen.X - margin || own.Y > seen.YMax + margin || own.YMax < seen.Y - margin;
    }
}
