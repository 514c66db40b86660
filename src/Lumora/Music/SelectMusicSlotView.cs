namespace Lumora;

/// <summary>The row of songs. The one in the middle is large; its neighbours make room.</summary>
[RunOrder(1)]
public sealed class SelectMusicSlotView : View
{
    public enum EVENT
    {
        /// <summary>Another song has come into the middle; the argument is its index.</summary>
        Slot,
    }

    public SelectMusicScroller scroller = null!;

    /// <summary>The light behind the large tile.</summary>
    public Graphic halo = null!;

    private int middle = -1;

    /// <summary>The row stands still.</summary>
    public bool IsAtRest { get; private set; }

    /// <param name="bind">Fills a tile with the song of an index.</param>
    public void SetSlot(int count, Action<SelectMusicSlotCellView, int> bind, int selected)
    {
        float width = scroller.Template!.CanvasNode!.Size.X + scroller.Gap;
        scroller.Loop = count * width >= scroller.CanvasNode!.Size.X;
        scroller.Bind = (cell, index) =>
        {
            SelectMusicSlotCellView tile = cell.Get<SelectMusicSlotCellView>()!;
            (tile.Index, tile.Clicked) = (index, Choose);
            bind(tile, index);
        };
        scroller.SetCount(count);
        scroller.Choose(selected, instant: true);
    }

    public void JumpToDataIndex(int dataIndex, bool isTween) => scroller.Choose(dataIndex, !isTween);

    /// <summary>Fills the tiles in sight anew.</summary>
    public override void Refresh() => scroller.Refresh();

    private void Choose(int index) => scroller.Choose(index, instant: false);

    protected override void Update()
    {
        // Nobody drags it, and the last frame has not moved it.
        float position = scroller.Position;
        IsAtRest = !scroller.IsDragging && position == MathF.Round(position);
        if (scroller.MiddleIndex == middle)
            return;
        middle = scroller.MiddleIndex;
        DoEvent(EVENT.Slot, middle);
    }

    protected override void LateUpdate()
    {
        float width = scroller.Template!.CanvasNode!.Size.X + scroller.Gap;
        for (int i = 0; i < scroller.Content!.ChildCount; i++)
        {
            Node cell = scroller.Content.Children[i];
            if (!cell.Object.ActiveSelf)
                continue;
            SelectMusicSlotCellView tile = cell.Object.Get<SelectMusicSlotCellView>()!;
            float away = cell.LocalPosition.X / width;
            tile.Place(away);
            if (MathF.Abs(away) > 0.5f)
                continue;
            // Gone before the next tile takes it.
            halo.Color.A = 1 - 2 * MathF.Abs(away);
            halo.CanvasNode!.SetSize(tile.body.Size);
            halo.Node.WorldPosition = tile.body.WorldPosition;
        }
    }
}
