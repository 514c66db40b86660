using System.Numerics;

namespace Kiln;

/// <summary>What an object asks of the layout group it stands in.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>Wished size; an axis below 0 leaves it to the contents.</summary>
    public Vector2 PreferredSize = new(-1);

    /// <summary>Share of the room that is left along a row or column.</summary>
    public float Grow;

    /// <summary>Layout groups leave the object where it is.</summary>
    public bool Ignored;
}
