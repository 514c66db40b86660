/*
 * Fits four bars to the edges of a design area by comparing the shape of the screen with that of
 * the area. Awake publishes the instance and makes a first pass; CheckBezelImage repeats the pass
 * and may then swap the bars for a picture that matches the screen's ratio. A pass computes its
 * sizes afresh, so repeating it adds nothing up.
 */
namespace Lumora;

/// <summary>
/// Covers what lies above and below a design area that is longer than the screen, or shows a picture made for the
/// screen's shape in place of the bars. It counts in units of 1136 to 640 from the middle of the screen.
/// </summary>
public sealed class Bezel : View
{
    private const int LeastThickness = 10, Overlap = 4;

    public bool useLeft, useTop, useRight, useBottom;

    /// <summary>The design area.</summary>
    public Rect screenSize = new(-320, -240, 640, 480);

    public Graphic? left, top, right, bottom;
    public SceneObject? ratio3v2, ratio4v3, ratio16v10, ratioSide;

    public static Bezel? Instance { get; private set; }

    protected override void Awake()
    {
        Instance = this;
        UpdateScreenSize();
    }

    protected override void OnDestroy()
    {
        // A newer instance may have registered since; the end of an older one must not clear it.
        if (Instance == this)
            Instance = null;
    }

    /// <param name="isEnableBezel">Plain bars also where there is a picture.</param>
    public void CheckBezelImage(bool isEnableBezel)
    {
        UpdateScreenSize();
        if (isEnableBezel || !ScreenHelper.IsEnableResolution())
            return;
        // Stops the bars from drawing but leaves their objects as active as the pass above set
        // them.
        foreach (Graphic? bar in new[] { left, top, right, bottom })
            bar?.Enabled = false;
        ScreenHelper.ScreenType type = ScreenHelper.GetScreenRatio();
        ratio3v2?.SetActive(type == ScreenHelper.ScreenType.ratio_3v2);
        ratio4v3?.SetActive(type == ScreenHelper.ScreenType.ratio_4v3);
        ratio16v10?.SetActive(type == ScreenHelper.ScreenType.ratio_16v10);
        // Relies on the order of the enum: whatever has a higher value than 16:9 shares this
        // picture.
        ratioSide?.SetActive(type > ScreenHelper.ScreenType.ratio_16v9);
    }

    private void UpdateScreenSize()
    {
        Vector2 screen = KilnExtension.ScreenSize;
        float shape = screen.X / screen.Y, designShape = screenSize.Width / screenSize.Height;
        bool isLetterbox = designShape >= shape;
        left?.Object.SetActive(false);
        right?.Object.SetActive(false);
        top?.Object.SetActive(isLetterbox);
        bottom?.Object.SetActive(isLetterbox);

        // The room that is left on one axis once the other fits. For an area of 1136 to 640 on a
        // 4:3 screen it is 1136 * (0.75 - 0.5634), about 212 units, so a bar becomes 212 / 2 + 4 =
        // 110 thick and 1140 long. With equal shapes it is 0 and the least thickness of 10
        // applies.
        float free = isLetterbox ? screenSize.Width * (1 / shape - 1 / designShape) : screenSize.Height * (shape - designShape);
        int thickness = (int)Math.Max(free / 2 + Overlap, LeastThickness), length = (int)(isLetterbox ? screenSize.Width : screenSize.Height) + Overlap;
        if (useLeft)
            Place(left, new(thickness, length), static (bar, area) => bar.SetRightPosition(new Vector2(area.XMin, 0)));
        if (useTop)
            Place(top, new(length, thickness), static (bar, area) => bar.SetBottomPosition(new Vector2(0, area.YMax)));
        if (useRight)
            Place(right, new(thickness, length), static (bar, area) => bar.SetLeftPosition(new Vector2(area.XMax, 0)));
        if (useBottom)
            Place(bottom, new(length, thickness), static (bar, area) => bar.SetTopPosition(new Vector2(0, area.YMin)));
    }

    private void Place(Graphic? bar, Vector2 size, Action<CanvasNode?, Rect> toEdge)
    {
        if (!bar.IsAlive())
            return;
        UIExtension.SetSize(bar.CanvasNode, size);
        toEdge(bar.CanvasNode, screenSize);
    }
}
