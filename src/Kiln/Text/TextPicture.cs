using System.Numerics;

namespace Kiln;

/// <summary>
/// A text as it is seen: letters, outline and shadow. While it moves or grows it is drawn between pixels and from few
/// sizes; at rest it is as sharp as can be.
/// </summary>
internal sealed class TextPicture(Text text)
{
    private readonly TextMesh letters = new();
    private TextMesh? outline, shadow;
    private Matrix4x4 lastPlace;
    private long lastFrame = long.MinValue;

    // What the meshes were built for.
    private Rect builtIn;
    private float builtPixels;
    private bool isOnPixels;

    /// <summary>The layout is another one now.</summary>
    public void MarkChanged() => builtPixels = 0;

    /// <param name="painter">Where to draw.</param>
    /// <param name="tint">Colour of the letters.</param>
    /// <param name="layout">The text in its lines.</param>
    /// <param name="area">Where these stand, in the node's own space.</param>
    public void Draw(Painter painter, Color tint, TextLayout layout, in Rect area)
    {
        Matrix4x4 place = text.Node.LocalToWorld;
        float scale = ScaleOf(place);
        if (scale == 0)
            return;
        // One that appears again, in the middle of a clip, only seems to stand where it was.
        bool isFirst = lastFrame < Clock.Frame - 1, isResting = isFirst ? scale == 1 : place == lastPlace;
        bool isGrowing = !isResting && (isFirst || MathF.Abs(ScaleOf(lastPlace) - scale) > 0.0001f);
        bool onPixels = isResting && place is { M12: 0, M21: 0, M11: > 0, M22: > 0 };
        (lastPlace, lastFrame) = (place, Clock.Frame);
        float pixels = ScreenInfo.PixelScale * (isGrowing ? StepAbove(scale) : scale);
        if (pixels != builtPixels || onPixels != isOnPixels || area != builtIn || !letters.IsValid || text.ShadowColor.A > 0 != shadow is not null)
        {
            (builtPixels, isOnPixels, builtIn) = (pixels, onPixels, area);
            Build(layout, onPixels ? place : null);
        }
        shadow?.Draw(painter, text.ShadowColor.WithAlpha(text.ShadowColor.A * tint.A * (1 - text.MixAmount)), place, ownColors: false, text.ShadowOffset);
        outline?.Draw(painter, text.OutlineColor.WithAlpha(text.OutlineColor.A * tint.A), place, ownColors: false);
        letters.Draw(painter, tint, place, ownColors: true);
    }

    /// <summary>Has a letter drawn in all the ways in which <see cref="Draw"/> may show it soon.</summary>
    public void Prepare(Glyph glyph)
    {
        foreach (float scale in (ReadOnlySpan<float>)[1f, StepAbove(1.1f)])
        {
            float pixels = ScreenInfo.PixelScale * scale;
            TextMesh.Prepare(glyph, text.Size, pixels);
            if (text.OutlineWidth > 0)
                TextMesh.Prepare(glyph, text.Size, pixels, text.OutlineWidth);
            if (text.ShadowColor.A > 0)
                TextMesh.Prepare(glyph, text.Size, pixels, text.OutlineWidth, text.ShadowBlur);
        }
    }

    private void Build(TextLayout layout, Matrix4x4? place)
    {
        letters.Build(layout, builtIn, text.Align.Share(), builtPixels, place);
        outline = text.OutlineWidth > 0 ? outline ?? new() : null;
        outline?.Build(layout, builtIn, text.Align.Share(), builtPixels, place, text.OutlineWidth);
        shadow = text.ShadowColor.A > 0 ? shadow ?? new() : null;
        shadow?.Build(layout, builtIn, text.Align.Share(), builtPixels, place, text.OutlineWidth, text.ShadowBlur);
    }

    private static float ScaleOf(in Matrix4x4 place) => new Vector2(place.M11, place.M12).Length();

    /// <summary>The next larger one of a few scales, so that a growing text does not fill the atlas with every size between.</summary>
    private static float StepAbove(float scale) => MathF.Pow(2f, MathF.Ceiling(MathF.Log2(Math.Max(scale, 0.125f)) * 2f - 0.01f) / 2f);
}
