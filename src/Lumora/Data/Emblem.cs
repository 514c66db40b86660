namespace Lumora;

/// <summary>Shows the emblem of a group at a side of its box, and until that has come the one that the layout gives.</summary>
public sealed class Emblem : View
{
    public enum DIRECTION
    {
        Center,
        LeftTop,
        Left,
        LeftBottom,
        Bottom,
        RightBottom,
        Right,
        RightTop,
        Top,
    }

    private static readonly Vector2[] Points = [new(0.5f), new(0, 1), new(0, 0.5f), new(0), new(0.5f, 0), new(1, 0), new(1, 0.5f), new(1), new(0.5f, 1)];

    public Image emblem = null!;

    public DIRECTION direction;

    /// <param name="path">Null for the layout's own emblem.</param>
    /// <param name="direction">The side that it keeps to.</param>
    public void UpdateEmblem(WWWFile.DownloadPath? path, DIRECTION direction = DIRECTION.Center)
    {
        DeliveredPicture.On(emblem).Show(path);
        SetPivotAndAnchors(direction);
    }

    public void SetPivotAndAnchors(DIRECTION direction)
    {
        this.direction = direction;
        CanvasNode place = emblem.CanvasNode!;
        place.SetPivotAndAnchors(Points.ElementAtOrDefault((int)direction));
        place.AnchoredPosition = Vector2.Zero;
    }

    protected override void Awake() => SetPivotAndAnchors(direction);
}
