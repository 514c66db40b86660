namespace Lumora;

/// <summary>The endless strip of the groups' emblems.</summary>
public sealed class TitleEmblemView : View
{
    /// <summary>Towards the sides of the screen emblems lose light, over so many pixels and down to this alpha.</summary>
    private const float EdgeWidth = 240, EdgeAlpha = 0.3f;

    public RecyclingList scroller = null!;

    /// <summary>Pixels a frame.</summary>
    public float scrollX = 1.5f;

    private float posX;

    private static List<EmblemInfo> Emblems => EmblemInfo.OrderList;

    protected override void Update()
    {
        if (scroller.Count != Emblems.Count)
            SetEmblem();
        if (Emblems.Count == 0)
            return;
        // After a whole round everything stands where it stood.
        posX = (posX + scrollX) % (Emblems.Count * Space);
        scroller.Offset = new(posX, 0);
        float half = CanvasNode!.Size.X / 2;
        for (int i = 0; i < scroller.Content!.ChildCount; i++)
            if (scroller.Content.Children[i].Object.Get<CanvasGroup>() is { } cell)
                cell.Alpha = Math.Clamp((half - MathF.Abs(cell.Node.LocalPosition.X)) / EdgeWidth, EdgeAlpha, 1);
    }

    /// <summary>The list comes when the game has started; the strip begins with any of them.</summary>
    private void SetEmblem()
    {
        scroller.Bind = Show;
        scroller.SetCount(Emblems.Count);
        posX = Engine.Random.Next(Emblems.Count) * Space;
    }

    private float Space => scroller.Template!.CanvasNode!.Size.X + scroller.Gap;

    private void Show(SceneObject cell, int index)
    {
        DeliveredPicture.On(cell.FindComponent<Graphic>("Image")!).Show(Emblems[index].DownloadPath);
        cell.FindComponent<EmblemGlow>("Glow")!.Show(Emblems[index].id);
    }
}
