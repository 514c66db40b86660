namespace Lumora;

/// <summary>Lets a camera see more to its sides on long screens, and less on those of tablets.</summary>
public sealed class CameraFOV : Component
{
    public Camera cam = null!;

    /// <summary>What the camera sees of the height on the screen that it was set up for, in degrees.</summary>
    public float designTimeVerticalFieldOfView = 26;
    public int designTimeWidth = 1136, designTimeHeight = 640;

    protected override void Start()
    {
        Vector2 screen = KilnExtension.ScreenSize;
        if (screen == new Vector2(designTimeWidth, designTimeHeight))
            return;
        float widening = ScreenHelper.GetScreenRatio() switch
        {
            ScreenHelper.ScreenType.ratio_3v2 or ScreenHelper.ScreenType.ratio_4v3 => 0.7f,
            ScreenHelper.ScreenType.ratio_16v10 or ScreenHelper.ScreenType.ratio_16v9 => 1,
            ScreenHelper.ScreenType.ratio_18v9 or ScreenHelper.ScreenType.ratio_18_5v9 => 1.05f,
            _ => 1.1f,
        };
        float height = MathF.Tan(designTimeVerticalFieldOfView * MathF.PI / 360), width = height * designTimeWidth / designTimeHeight;
        cam.Size *= widening * width * screen.Y / screen.X / height;
    }
}
