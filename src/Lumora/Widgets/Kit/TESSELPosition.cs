namespace Lumora;

/// <summary>
/// Takes points from one way of counting to another. The kit's own (local) has its origin in the middle of a virtual
/// screen, y up. Touches and games count from the lower left corner, pixels from the upper left one; in the kit's world
/// space the screen reaches from -1 to 1 in height.
/// </summary>
public static class TESSELPosition
{
    public static float ManualW { get; private set; } = 1136;
    public static float ManualH { get; private set; } = 640;
    public static float AspectRatio => ManualW / ManualH;
    public static float AspectRatioInv => ManualH / ManualW;
    public static float ManualHalfW => ManualW / 2;
    public static float ManualHalfH => ManualH / 2;
    public static float ManualHalfWInv => 2 / ManualW;
    public static float ManualHalfHInv => 2 / ManualH;

    /// <summary>Virtual units for one pixel of the screen.</summary>
    public static float CurrentRate { get; private set; }
    public static float CurrentRateX => ManualW / ScreenInfo.Width;
    public static float CurrentRateY => ManualH / ScreenInfo.Height;

    /// <summary>Pixels of the screen beyond the virtual one, both sides together.</summary>
    public static float CurrentBezelOffsetX { get; private set; }
    public static float CurrentBezelOffsetY { get; private set; }

    /// <summary>The middle of the screen, in virtual units from its lower left corner.</summary>
    public static float CurrentGamePosToLocalX { get; private set; }
    public static float CurrentGamePosToLocalY { get; private set; }

    static TESSELPosition() => Update();

    /// <summary>Sets the size of the virtual screen.</summary>
    public static void Setup(float manualW, float manualH)
    {
        ManualW = manualW;
        ManualH = manualH;
        Update();
    }

    public static void Update()
    {
        CurrentRate = Math.Max(CurrentRateX, CurrentRateY);
        Vector2 screen = ScreenInfo.Size, bezel = screen - new Vector2(ManualW, ManualH) / CurrentRate;
        (CurrentBezelOffsetX, CurrentBezelOffsetY) = (bezel.X, bezel.Y);
        (CurrentGamePosToLocalX, CurrentGamePosToLocalY) = (screen.X * CurrentRate / 2, screen.Y * CurrentRate / 2);
    }

    public static Vector2 TouchPosToTESSELLocalPos(Vector2 touch) => touch * CurrentRate - new Vector2(CurrentGamePosToLocalX, CurrentGamePosToLocalY);
    public static Vector2 TouchPosToTESSELLocalPos(float x, float y) => TouchPosToTESSELLocalPos(new(x, y));

    public static Vector2 PixelPosToTESSELLocalPos(Vector2 at) => PixelPosToTESSELLocalPos(at.X, at.Y);
    public static Vector2 PixelPosToTESSELLocalPos(float x, float y) => new(x - ManualHalfW, ManualHalfH - y);

    public static Vector2 GamePosToTESSELLocalPos(Vector2 at) => GamePosToTESSELLocalPos(at.X, at.Y);
    public static Vector2 GamePosToTESSELLocalPos(float x, float y) => new(x - ManualHalfW, y - ManualHalfH);

    public static Vector2 TESSELLocalPosToPixelPos(Vector2 at) => TESSELLocalPosToPixelPos(at.X, at.Y);
    public static Vector2 TESSELLocalPosToPixelPos(float x, float y) => new(ManualHalfW + x, ManualHalfH - y);

    public static Vector2 TESSELLocalPosToGamePos(Vector2 at) => TESSELLocalPosToGamePos(at.X, at.Y);
    public static Vector2 TESSELLocalPosToGamePos(float x, float y) => new(ManualHalfW + x, ManualHalfH + y);

    public static Vector2 ConvertTESSELWorldPosToLocalPos(Vector2 at) => ConvertTESSELWorldPosToLocalPos(at.X, at.Y);
    public static Vector2 ConvertTESSELWorldPosToLocalPos(float x, float y) => new(x * AspectRatioInv * ManualHalfW, y * ManualHalfH);

    public static Vector2 ConvertTESSELLocalPosToWorldPos(Vector2 at) => ConvertTESSELLocalPosToWorldPos(at.X, at.Y);
    public static Vector2 ConvertTESSELLocalPosToWorldPos(float x, float y) => new(x * AspectRatio * ManualHalfWInv, y * ManualHalfHInv);

    public static Vector2 TESSELWorldPosToPixelPos(Vector2 at) => TESSELLocalPosToPixelPos(ConvertTESSELWorldPosToLocalPos(at));
    public static Vector2 TESSELWorldPosToPixelPos(float x, float y) => TESSELWorldPosToPixelPos(new(x, y));

    public static Vector2 TESSELWorldPosToGamePos(Vector2 at) => TESSELLocalPosToGamePos(ConvertTESSELWorldPosToLocalPos(at));
    public static Vector2 TESSELWorldPosToGamePos(float x, float y) => TESSELWorldPosToGamePos(new(x, y));
}
