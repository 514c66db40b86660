namespace Lumora;

/// <summary>The endless strip of the groups' emblems.</summary>
public sealed class TitleEmblemView : View
{
    /// <summary>Towards the sides of the screen emblems lose light, over so many pixels and down to this alpha.</summary>
    private const float EdgeWidth = 240, EdgeAlpha = 0.3f;

    public RecyclingList scroller = null!;

    /// <summary>Names of the emblems, and the colour in which each one glows.</summary>
    public string[] emblems = [];

    public Color[] colors = [];

    /// <summary>Pixels a frame.</summary>
    public float scrollX = 1.5f;

    [NotInLayout] private Sprite[] sprites = [];
    private float posX;

    public bool IsSetup { get; private set; }

    /// <param name="first">The emblem with which the strip begins.</param>
    public void SetEmblem(int first)
    {
        sprites = [.. emblems.Select(static emblem => VectorArt.Get($"emblems/{emblem}"))];
        scroller.Bind = Show;
        scroller.SetCount(emblems.Length);
        posX = first * Space;
        IsSetup = emblems.Length > 0;
    }

    protected override void Update()
    {
        if (!IsSetup)
            return;
        // After a whole round everything stands where it stood.
        posX = (posX + scrollX) % (emblems.Length * Space);
        scroller.Offset = new(posX, 0);
        float half = CanvasNode!.Size.X / 2;
        for (int i = 0; i < scroller.Content!.ChildCount; i++)
            if (scroller.Content.Children[i].Object.Get<CanvasGroup>() is { } cell)
                cell.Alpha = Math.Clamp((half - MathF.Abs(cell.Node.LocalPosition.X)) / EdgeWidth, EdgeAlpha, 1);
    }

    private float Space => scroller.Template!.CanvasNode!.Size.X + scroller.Gap;

    private void Show(SceneObject cell, int index)
    {
        cell.FindComponent<Image>("Image")!.Sprite = sprites[index];
        cell.FindComponent<Graphic>("Glow")!.Color = colors[index % colors.Length];
    }
}
