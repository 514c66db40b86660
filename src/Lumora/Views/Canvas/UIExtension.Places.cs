/*
 * Reads and sets the size and position of canvas rectangles. An edge or corner setter gets the
 * vector from the wanted point to the pivot out of FromLow, FromHigh and FromMiddle and hands it
 * to Place, which puts the pivot there. Size and pivot are read at the moment of the call and
 * nothing is remembered, so set them first and the position last. Changes of size end in SetSize.
 */
namespace Ext.Kiln3D.UI;

// Size and place. Where a rectangle is missing nothing happens; places are points in the parent's space.
public static partial class UIExtension
{
    /// <summary>
    /// This setter and the next two do not test the rectangle, so null throws here, unlike in the
    /// methods below.
    /// </summary>
    public static void SetDefaultScale(this CanvasNode rect) => rect.LocalScale = Vector3.One;

    public static void SetAnchors(this CanvasNode rect, Vector2 v) => rect.AnchorMin = rect.AnchorMax = v;

    public static void SetPivotAndAnchors(this CanvasNode rect, Vector2 v) => rect.Pivot = rect.AnchorMin = rect.AnchorMax = v;

    public static Vector2 GetSize(this CanvasNode? rect) => rect.IsAlive() ? rect.Size : Vector2.Zero;

    public static float GetWidth(this CanvasNode? rect) => GetSize(rect).X;

    public static float GetHeight(this CanvasNode? rect) => GetSize(rect).Y;

    /// <summary>Grows or shrinks about the pivot, whatever the anchors are.</summary>
    public static void SetSize(this CanvasNode? rect, Vector2 size)
    {
        // This has to bind to an instance method of CanvasNode. C# prefers that to an extension;
        // without a fitting one the call would come back here without end.
        if (rect.IsAlive())
            rect.SetSize(size);
    }

    /// <summary>
    /// The height is read and written back, so that only the width changes. For null the 0 read
    /// here goes nowhere, as SetSize tests again.
    /// </summary>
    public static void SetWidth(this CanvasNode? rect, float width) => SetSize(rect, new(width, GetHeight(rect)));

    public static void SetHeight(this CanvasNode? rect, float height) => SetSize(rect, new(GetWidth(rect), height));

    /// <summary>Rounds the size to whole pixels of the window.</summary>
    public static void MakePixelPerfect(this Graphic? graphic)
    {
        if (!graphic.IsAlive() || graphic.CanvasNode is not { } rect)
            return;
        // At a scale of 1.5 a width of 33.5 is 50.25 pixels, becomes 50 and goes back as about
        // 33.33. Exact halves go to the even number, so 2.5 pixels become 2.
        Vector2 pixels = rect.Size * ScreenInfo.PixelScale;
        SetSize(rect, new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) / ScreenInfo.PixelScale);
    }

    public static void SetPositionOfPivot(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, Vector2.Zero);

    public static void SetLeftBottomPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, FromLow(rect));

    public static void SetLeftTopPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromLow(rect).X, FromHigh(rect).Y));

    public static void SetRightBottomPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromHigh(rect).X, FromLow(rect).Y));

    public static void SetRightTopPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, FromHigh(rect));

    /// <summary>The middle of the left edge comes to that point.</summary>
    public static void SetLeftPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromLow(rect).X, FromMiddle(rect).Y));

    public static void SetTopPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromMiddle(rect).X, FromHigh(rect).Y));

    public static void SetRightPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromHigh(rect).X, FromMiddle(rect).Y));

    public static void SetBottomPosition(this CanvasNode? rect, Vector2 pos) => Place(rect, pos, new(FromMiddle(rect).X, FromLow(rect).Y));

    /// <summary>
    /// The other axis gets its present position and an offset of 0, so it stays. With width 100,
    /// pivot 0.25 and x = 10 the pivot lands at 35.
    /// </summary>
    public static void SetLeftPosition(this CanvasNode? rect, float x) => Place(rect, new(x, rect?.LocalPosition.Y ?? 0), FromLow(rect) with { Y = 0 });

    public static void SetTopPosition(this CanvasNode? rect, float y) => Place(rect, new(rect?.LocalPosition.X ?? 0, y), FromHigh(rect) with { X = 0 });

    public static void SetRightPosition(this CanvasNode? rect, float x) => Place(rect, new(x, rect?.LocalPosition.Y ?? 0), FromHigh(rect) with { Y = 0 });

    public static void SetBottomPosition(this CanvasNode? rect, float y) => Place(rect, new(rect?.LocalPosition.X ?? 0, y), FromLow(rect) with { X = 0 });

    /// <summary>
    /// Takes the vector from the wanted point to the pivot, since LocalPosition places the pivot. Z
    /// is kept.
    /// </summary>
    private static void Place(CanvasNode? rect, Vector2 pos, Vector2 toPivot)
    {
        if (rect.IsAlive())
            rect.LocalPosition = new(pos + toPivot, rect.LocalPosition.Z);
    }

    /// <summary>From the lower left corner to the pivot.</summary>
    private static Vector2 FromLow(CanvasNode? rect) => GetSize(rect) * (rect?.Pivot ?? default);

    /// <summary>From the upper right corner to the pivot.</summary>
    private static Vector2 FromHigh(CanvasNode? rect) => FromLow(rect) - GetSize(rect);

    /// <summary>
    /// With width 100 and pivot 0.25 this gives -25, where FromLow gives 25 and FromHigh -75. The
    /// clamp keeps the result within half the size either way.
    /// </summary>
    private static Vector2 FromMiddle(CanvasNode? rect) =>
        GetSize(rect) * (Vector2.Clamp(rect?.Pivot ?? default, Vector2.Zero, Vector2.One) - new Vector2(0.5f));
}
