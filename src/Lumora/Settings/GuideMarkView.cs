namespace Lumora;

/// <summary>A number on a picture of the guide.</summary>
public sealed class GuideMarkView : Component
{
    private const float RoomBehindName = 4;

    public CanvasNode pill = null!, line = null!, dot = null!, end = null!;
    public Text word = null!;

    public void Show(GuidePage.Mark mark)
    {
        word.Value = LocaleControl.GetString(mark.name);
        word.Object.SetActive(mark.name != 0);
        end.Object.SetActive(mark.name != 0);
        end.SetSize(new(RoomBehindName, end.Size.Y));
        pill.AnchoredPosition = new(mark.x - pill.Size.Y / 2, -mark.y);
        bool hasLine = mark.toX != 0;
        line.Object.SetActive(hasLine);
        dot.Object.SetActive(hasLine);
        // It leaves the pill upright, above or below what it means.
        line.SetSize(new(line.Size.X, Math.Abs(mark.toY - mark.y)));
        line.AnchoredPosition = new(mark.toX, -Math.Min(mark.y, mark.toY));
        dot.AnchoredPosition = new(mark.toX, -mark.toY);
    }
}
