namespace Lumora;

/// <summary>The endless strip of the groups' emblems.</summary>
public sealed class TitleEmblemView : View
{
    /// <summary>The round is repeated: no window is wider than that.</summary>
    private const int Rounds = 2;

    /// <summary>Towards the sides of the window emblems lose light, over so many pixels and down to this alpha.</summary>
    private const float EdgeWidth = 240, EdgeAlpha = 0.3f;

    public RecyclingList scroller = null!;

    /// <summary>Pixels a frame.</summary>
    public float scrollX = 1.5f;

    private float posX;

    private static List<EmblemInfo> Emblems => EmblemInfo.OrderList;

    protected override void Update()
    {
        CanvasNode!.SetSize(CanvasNode.Size with { X = ScreenHelper.SeenWidth });
        if (scroller.Count != Rounds * Emblems.Count)
            SetEmblem();
        if (Emblems.Count == 0)
            return;
        // After a whole round everything stands where it stood.
        posX = (posX + scrollX) % (Emblems.Count * Space);
        scroller.Offset = new(posX, 0);
        float half = CanvasNode.Size.X / 2;
        for (int i = 0; i < scroller.Content!.ChildCount; i++)
            if (scroller.Content.Children[i].Object.Get<CanvasGroup>() is { } cell)
                cell.Alpha = Math.Clamp((half - MathF.Abs(cell.Node.LocalPosition.X)) / EdgeWidth, EdgeAlpha, 1);
    }

    /// <summary>The list comes when the game has started; the strip begins with any of them.</summary>
    private void SetEmblem()
    {
        scroller.Bind = Show;
        scroller.SetCount(Rounds * Emblems.Count);
        posX = Engine.Random.Next(Emblems.Count) * Space;
    }

    private float Space => scroller.Template!.CanvasNode!.Size.X + scroller.Gap;

    private void Show(SceneObject cell, int index)
    {
        EmblemInfo emblem = Emblems[index % Emblems.Count];
        DeliveredPicture.On(cell.FindComponent<Graphic>("Image")!).Show(emblem.DownloadPath);
        cell.FindComponent<EmblemGlow>("Glow")!.Show(emblem.id);
    }
}
