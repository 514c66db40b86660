namespace Kiln;

/// <summary>
/// A drawn rectangle: frames, buttons, pills, bars. <see cref="Graphic.Color"/> tints all of it. Every value can
/// change each frame at no other cost than drawing.
/// </summary>
public sealed class Box : Graphic
{
    public Gradient Fill = Gradient.White;

    /// <summary>Radius of the corners; at most half the shorter side is used, so a large one makes a pill.</summary>
    public float Radius;

    /// <summary>Width of the line inside the edge.</summary>
    public float Border;

    public Color BorderColor = Color.White;

    public BoxShadow Shadow;

    /// <summary>A second shadow, meant for light around the box.</summary>
    public BoxShadow Glow;

    /// <summary>Light that falls on the fill, mostly a radial one; it ends at the box's edge.</summary>
    public Gradient? Light;

    protected internal override void Draw(Painter painter, Color tint) { }
}
