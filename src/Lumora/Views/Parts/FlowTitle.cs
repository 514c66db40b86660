namespace Lumora;

/// <summary>A title in one line. One that is too long runs to the left, and its second copy follows.</summary>
public sealed class FlowTitle : View
{
    public Text firstText = null!, secondText = null!;

    /// <summary>Longer texts run.</summary>
    public float limitWidth = 200;

    /// <summary>Room between the two copies; or the way from the start of one to the start of the other.</summary>
    public float textDistance = 60, textManualDistance;
    public bool isManualDistance;

    /// <summary>Seconds that a text stands before it runs, and pixels a second.</summary>
    public float waitTime = 2, movespeed = 60;

    /// <summary>Texts that fit stand in the middle.</summary>
    public bool isCenterText;

    private static readonly Vector2 LeftPivot = new(0, 0.5f), CenterPivot = new(0.5f);

    private float t, secStart;

    /// <summary>The text is too long and runs.</summary>
    public bool isAnimStart { get; private set; }

    public bool FlowAnimationOn => isAnimStart;

    public void SetText(string text)
    {
        firstText.Wrap = secondText.Wrap = false;
        firstText.Value = secondText.Value = text;
        float width = firstText.PreferredWidth;
        isAnimStart = width > limitWidth;
        bool isCentered = isCenterText && !isAnimStart;
        Place(firstText, isCentered ? CenterPivot : LeftPivot, isCentered ? limitWidth / 2 : 0);
        secondText.Object.SetActive(isAnimStart);
        if (!isAnimStart)
            return;
        t = 0;
        secStart = isManualDistance ? textManualDistance : width + textDistance;
        Place(secondText, LeftPivot, secStart);
    }

    protected override void Update()
    {
        if (!isAnimStart || SystemControl.IsPaused)
            return;
        t += Clock.Delta;
        if (t < waitTime)
            return;
        Move(firstText.CanvasNode!);
        Move(secondText.CanvasNode!);
    }

    private void Move(CanvasNode text)
    {
        float x = text.AnchoredPosition.X - movespeed * Clock.Delta;
        // Behind the other copy, at just that distance.
        text.AnchoredPosition = new(x <= -secStart ? x + 2 * secStart : x, 0);
    }

    private static void Place(Text text, Vector2 pivot, float x)
    {
        text.Align = pivot == CenterPivot ? global::Kiln.Place.Center : global::Kiln.Place.Left;
        CanvasNode node = text.CanvasNode!;
        node.SetAnchors(LeftPivot);
        node.Pivot = pivot;
        node.AnchoredPosition = new(x, 0);
    }
}
