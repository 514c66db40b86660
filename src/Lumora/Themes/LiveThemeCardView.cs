/*
 * Draws a card from the Params given to Refresh, which stores them and calls OnRefresh to load the
 * pictures and lay everything out. Update lays out again when the size changes. Subclasses extend
 * OnRefresh and Pictures, and read their own Params from ParamBuffer.
 */
namespace Lumora;

/// <summary>A card of a live theme, or the place for one, at any size.</summary>
public abstract class LiveThemeCardView : View
{
    /// <summary>What a view shows; <see cref="ViewControl"/> makes it.</summary>
    public class Params
    {
        public WWWFile.DownloadPath? photoPath, signaturePath;

        /// <summary>The player has it.</summary>
        public bool isFrame;
    }

    private const float SecondsOfShine = 6, EmptyAlpha = 0.8f;

    public Box frame = null!, edge = null!, ring = null!;
    public Image photo = null!, bands = null!, signature = null!;
    public CardShine shine = null!;

    /// <summary>How much of the room a place without a card takes.</summary>
    public float emptyShare = 1;

    public Gradient ownedFill = Gradient.White;
    public BoxShadow ownedGlow;

    /// <summary>
    /// The size that LayOut last worked with; Update compares it so that an unchanged card costs no
    /// new layout.
    /// </summary>
    private Vector2 laidOutFor;

    public bool IsSelected
    {
        set => ring.Object.SetActive(value);
    }

    /// <summary>What fills the frame.</summary>
    protected virtual IEnumerable<Image> Pictures => [photo, bands];

    protected Params ParamBuffer { get; private set; } = new();

    public void Refresh(Params? p)
    {
        ParamBuffer = p ?? new();
        OnRefresh();
    }

    protected virtual void OnRefresh()
    {
        DeliveredPicture.On(photo).Show(ParamBuffer.photoPath);
        DeliveredPicture.On(signature).Show(ParamBuffer.signaturePath);
        bands.Object.SetActive(ParamBuffer.isFrame);
        shine.Seconds = ParamBuffer.isFrame ? SecondsOfShine : 0;
        // Needed even at the same size, since isFrame decides the margins, fill and opacity.
        LayOut();
    }

    protected override void Update()
    {
        if (CanvasNode!.Size != laidOutFor)
            LayOut();
    }

    private void LayOut()
    {
        Vector2 size = laidOutFor = CanvasNode!.Size;
        bool isOwned = ParamBuffer.isFrame;
        // An empty place shrinks evenly on all sides, measured by the width: 200 wide with a share
        // of 0.8 gives a gap of 20 on each side.
        Vector2 gap = isOwned ? Vector2.Zero : MathF.Round((1 - emptyShare) / 2 * size.X) * Vector2.One;
        foreach (Box box in (ReadOnlySpan<Box>)[frame, edge])
        {
            box.CanvasNode!.Stretch(gap.X, gap.Y, gap.X, gap.Y);
            box.Radius = MathF.Round(0.09f * size.X);
        }
        float margin = isOwned ? MathF.Round(0.03f * size.X) : 0;
        (frame.Fill, frame.Glow) = isOwned ? (ownedFill, ownedGlow) : (Color.Clear, default);
        edge.Object.SetActive(!isOwned);
        photo.Color = Color.White.WithAlpha(isOwned ? 1 : EmptyAlpha);
        foreach (Image inside in Pictures)
        {
            inside.CanvasNode!.Stretch(margin, margin, margin, margin);
            // Less by the margin, so that the inner corners follow the frame's: at a width of 200
            // the radius is 18, the margin 6 and this 12.
            inside.Radius = frame.Radius - margin;
        }
        shine.CanvasNode!.Stretch(margin, margin, margin, margin);
        // Leaves the signature 68% of the width and 22% of the height.
        signature.CanvasNode!.Stretch(0.12f * size.X, 0.72f * size.Y, 0.2f * size.X, 0.06f * size.Y);
        ring.Radius = frame.Radius + ring.Border;
        // Negative insets put the ring outside the frame by the width of its border.
        ring.CanvasNode!.Stretch(-ring.Border, -ring.Border, -ring.Border, -ring.Border);
    }
}
