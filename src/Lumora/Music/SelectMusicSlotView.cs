namespace Lumora;

/// <summary>The row of songs and folders. The one in the middle is large; its neighbours make room.</summary>
[RunOrder(1)]
public sealed class SelectMusicSlotView : View
{
    public enum EVENT
    {
        /// <summary>A place was pressed; the argument is its index.</summary>
        Slot,

        /// <summary>Another song was asked for in its place.</summary>
        Change,

        /// <summary>Another place has come into the middle.</summary>
        Middle,
    }

    private const float AppearSeconds = 0.25f, AppearStep = 0.04f, AppearWay = 60;

    public SelectMusicScroller scroller = null!;

    /// <summary>The light behind the large tile.</summary>
    public Graphic halo = null!;

    private int middle = -1;
    private double appearStart = double.MinValue;
    private int appearAfter;

    /// <summary>The row stands still.</summary>
    public bool IsAtRest { get; private set; }

    /// <param name="count">Places in the row.</param>
    /// <param name="bind">Fills a tile with what stands at an index.</param>
    /// <param name="selected">The one in the middle.</param>
    /// <param name="hasEnds">Folders and days have a first and a last one.</param>
    public void SetSlot(int count, Action<SelectMusicSlotCellView, int> bind, int selected, bool hasEnds)
    {
        float width = scroller.Template!.CanvasNode!.Size.X + scroller.Gap;
        scroller.Loop = !hasEnds && count * width >= CanvasNode!.Size.X;
        scroller.Bind = (cell, index) =>
        {
            SelectMusicSlotCellView tile = cell.Get<SelectMusicSlotCellView>()!;
            (tile.Index, tile.Clicked) = (index, Press);
            bind(tile, index);
        };
        scroller.SetCount(count);
        Widen();
        JumpToDataIndex(Math.Clamp(selected, 0, Math.Max(count - 1, 0)), isTween: false);
        middle = scroller.MiddleIndex;
    }

    public void JumpToDataIndex(int dataIndex, bool isTween) => scroller.Choose(dataIndex, !isTween);

    /// <summary>The tiles come in one after the other.</summary>
    /// <param name="after">This one and those before it are there already.</param>
    public void Appear(int after = -1) => (appearStart, appearAfter) = (Setting.IsLowQuality ? double.MinValue : Clock.RealTime, after);

    /// <summary>Fills the tiles in sight anew.</summary>
    public override void Refresh() => scroller.Refresh();

    /// <summary>The row fills the window, but where it goes round only as far as it is long: at rest no tile is seen at one end alone.</summary>
    private void Widen()
    {
        float tile = scroller.Template!.CanvasNode!.Size.X, length = scroller.Count * (tile + scroller.Gap) - 2 * scroller.Gap;
        float seen = ScreenHelper.SeenWidth, width = scroller.Loop ? Math.Clamp(length, CanvasNode!.Size.X, seen) : seen;
        scroller.CanvasNode!.SetSize(scroller.CanvasNode.Size with { X = width });
        // The first and the last tile come into the middle too.
        scroller.Padding = (width - tile) / 2;
    }

    private void Press(int index) => DoEvent(EVENT.Slot, index);

    protected override void Update()
    {
        Widen();
        // Nobody drags it, and the last frame has not moved it.
        float position = scroller.Position;
        IsAtRest = !scroller.IsDragging && position == MathF.Round(position);
        if (scroller.MiddleIndex == middle || scroller.IsLed && !scroller.IsAtTarget)
            return;
        middle = scroller.MiddleIndex;
        DoEvent(EVENT.Middle, middle);
    }

    protected override void LateUpdate()
    {
        float width = scroller.Template!.CanvasNode!.Size.X + scroller.Gap;
        float seconds = (float)Math.Min(Clock.RealTime - appearStart, float.MaxValue);
        halo.Color.A = 0;
        for (int i = 0; i < scroller.Content!.ChildCount; i++)
        {
            Node cell = scroller.Content.Children[i];
            if (!cell.Object.ActiveSelf)
                continue;
            SelectMusicSlotCellView tile = cell.Object.Get<SelectMusicSlotCellView>()!;
            float away = cell.LocalPosition.X / width;
            tile.Place(away);
            float left = tile.Index <= appearAfter ? 0 : 1 - Math.Clamp((seconds - (away + 4) * AppearStep) / AppearSeconds, 0, 1);
            tile.Come(1 - left * left, AppearWay);
            if (MathF.Abs(away) > 0.5f)
                continue;
            // Gone before the next tile takes it.
            halo.Color.A = (1 - 2 * MathF.Abs(away)) * (1 - left);
            halo.CanvasNode!.SetSize(tile.body.Size);
            halo.Node.WorldPosition = tile.body.WorldPosition;
        }
    }
}
