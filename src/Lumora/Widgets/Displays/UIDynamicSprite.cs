namespace Lumora;

/// <summary>Shows a free window of its atlas: gauges cut their bars off with it, clips let pictures flow through it.</summary>
public class UIDynamicSprite : UISprite
{
    /// <summary>The window is free; otherwise it follows the sprite's picture.</summary>
    public bool IsAdvanced;

    /// <summary>The window, as the atlas counts it.</summary>
    [field: LayoutField]
    public Rect OffsetRect { get; set => Change(ref field, value); }

    /// <summary>The same in texture coordinates.</summary>
    public Rect UV
    {
        get => atlas.IsAlive() ? atlas.ToTexCoords(OffsetRect) : OffsetRect;
        set => OffsetRect = atlas.IsAlive() ? atlas.FromTexCoords(value) : value;
    }

    /// <summary>Added to the edges of the window when it is drawn: left, top, right, bottom.</summary>
    [field: LayoutField]
    public Vector4 Padding { get; set => Change(ref field, value); }

    public Rect RenderingRect => TESSELMath.MoveEdges(OffsetRect, Padding);

    public Rect RenderingUV => atlas.IsAlive() ? atlas.ToTexCoords(RenderingRect) : RenderingRect;

    protected override Vector2 PictureSize => OffsetRect.Size;

    /// <summary>Shows the sprite's whole picture.</summary>
    public virtual void ResetUV() => OffsetRect = outer;

    public virtual void ResetUV_All()
    {
        ResetUV();
        Padding = default;
    }

    protected override void UpdateUVs(bool force)
    {
        base.UpdateUVs(force);
        if ((!IsAdvanced || OffsetRect == default) && sprite is { } it)
            OffsetRect = it.outer;
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) => FillQuad(verts, uvs, cols, RenderingUV);
}
