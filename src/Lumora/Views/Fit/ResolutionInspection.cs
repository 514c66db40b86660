/*
 * Sets a size by the chosen mode when the object awakes and again whenever the screen changes.
 * Both paths lead to Inspection, which writes to the rectangle of a canvas element or, where there
 * is none, to the local scale. The screen modes write absolute values, so running them again does
 * not enlarge anything further.
 */
namespace Vexmoor;

/// <summary>Gives an object the working size of the screen, in units of 1136 to 640: an element its size, anything else its scale.</summary>
public sealed class ResolutionInspection : EditorResolutionChecker
{
    public enum ChangeType
    {
        Invalid,

        /// <summary>The sides on which the screen has more room than the layout.</summary>
        Auto,
        Fixed_All,
        Fixed_Width,
        Fixed_Height,
        /// <summary>
        /// Both half sizes work on scaled objects; a canvas element keeps its size under them, as
        /// it does under Invalid.
        /// </summary>
        HalfSize_Auto,
        HalfSize_Fixed,
        MaxSize,
    }

    private const float Ratio = ScreenHelper.RATIO_16V9;

    public ChangeType mChangeType;

    public override void OnScreenChanged() => Inspection();

    protected override void Awake() => Inspection();

    public void Inspection()
    {
        Vector2 screen = ScreenHelper.GetScreenPosition(), half = screen / 2;
        float aspect = ScreenHelper.GetAspectRatio(KilnExtension.ScreenSize);
        // At exactly 16:9 both are true and Auto takes both axes from the screen; otherwise it
        // takes just one.
        bool isTall = aspect >= Ratio, isWide = aspect <= Ratio;
        if (CanvasNode is { } rect)
        {
            rect.SizeDelta = mChangeType switch
            {
                ChangeType.Auto => new(isTall ? screen.X : ScreenHelper.BaseSize.X, isWide ? screen.Y : ScreenHelper.BaseSize.Y),
                ChangeType.Fixed_All => screen,
                ChangeType.Fixed_Width => rect.SizeDelta with { X = screen.X },
                ChangeType.Fixed_Height => rect.SizeDelta with { Y = screen.Y },
                ChangeType.MaxSize => ScreenHelper.MaxSize,
                _ => rect.SizeDelta,
            };
            return;
        }
        Vector3 scale = Node.LocalScale;
        // Mirrored objects stay so.
        half = new(MathF.CopySign(half.X, scale.X), MathF.CopySign(half.Y, scale.Y));
        // An axis that a mode leaves out keeps its present scale, whereas Auto gives an element
        // the base size there. The halves carry the sign of the old scale: at a screen width of
        // 1136, an X scale of -3 becomes -568 under HalfSize_Fixed.
        Vector2 size = mChangeType switch
        {
            ChangeType.Auto => new(isTall ? screen.X : scale.X, isWide ? screen.Y : scale.Y),
            ChangeType.Fixed_All => screen,
            ChangeType.Fixed_Width => new(screen.X, scale.Y),
            ChangeType.Fixed_Height => new(scale.X, screen.Y),
            ChangeType.HalfSize_Auto => new(isTall ? half.X : scale.X, isWide ? half.Y : scale.Y),
            ChangeType.HalfSize_Fixed => half,
            ChangeType.MaxSize => ScreenHelper.MaxSize,
            _ => new(scale.X, scale.Y),
        };
        Node.LocalScale = new(size, scale.Z);
    }
}
