using System.Numerics;

namespace Kiln;

/// <summary>
/// Places its active children one after the other. It looks at them each frame before they are drawn, but moves one only
/// when its place becomes another: in between, clips and the game may move it.
/// </summary>
public sealed class LayoutGroup : Component
{
    private struct Slot
    {
        public CanvasNode Child;
        public float Grow;

        /// <summary>Place from the group's upper left corner, y down.</summary>
        public Rect Area;

        public Rect Applied;
    }

    public Arrangement Flow;

    /// <summary>Room inside the edges: left, top, right, bottom.</summary>
    public Vector4 Padding;

    /// <summary>Room between children: along a row or column, and between a grid's lines.</summary>
    public Vector2 Gap;

    /// <summary>Where the children stand when they don't fill the rectangle.</summary>
    public Place Align = Place.TopLeft;

    /// <summary>Children are stretched over the rectangle's height (row) or width (column).</summary>
    public bool Stretch;

    /// <summary>Size of a grid's cells; 0 takes that of the first child.</summary>
    public Vector2 Cell;

    /// <summary>Cells in a grid's line; 0 for as many as fit.</summary>
    public int Columns;

    private Slot[] slots = [];
    private int count;

    /// <summary>Width that holds the children at the widths they want.</summary>
    internal float PreferredWidth
    {
        get
        {
            Collect();
            if (Flow == Arrangement.Grid)
                return MeasureGrid().X + Sides;
            float width = 0;
            for (int i = 0; i < count; i++)
            {
                float own = LayoutSize.Width(slots[i].Child);
                width = Flow == Arrangement.Row ? width + own + (i > 0 ? Gap.X : 0) : Math.Max(width, own);
            }
            return width + Sides;
        }
    }

    /// <summary>Height that holds the children when the group has its present width.</summary>
    internal float PreferredHeight
    {
        get
        {
            Collect();
            return (Flow == Arrangement.Grid ? MeasureGrid() : MeasureLine(fill: false)).Y + Padding.Y + Padding.W;
        }
    }

    /// <summary>Lays out an object and all below it now, for code that needs the sizes before the frame is drawn.</summary>
    public static void ArrangeAll(CanvasNode node)
    {
        node.Object.Get<SizeFitter>()?.Fit();
        node.Object.Get<LayoutGroup>()?.Arrange();
        foreach (Node child in node.ChildList)
            if (child is CanvasNode { Object.ActiveSelf: true } below)
                ArrangeAll(below);
    }

    internal void Arrange()
    {
        Collect();
        if (count == 0)
            return;
        Vector2 used = Flow == Arrangement.Grid ? MeasureGrid() : MeasureLine(fill: true);
        Vector2 start = new Vector2(Padding.X, Padding.Y) + (Inside - used) * Align.Share();
        if (Flow == Arrangement.Grid)
            PlaceInGrid(start);
        else
            PlaceInLine(start);
        for (int i = 0; i < count; i++)
            Apply(ref slots[i]);
    }

    private float Sides => Padding.X + Padding.Z;

    private Vector2 Inside => CanvasNode!.Size - new Vector2(Sides, Padding.Y + Padding.W);

    private void Collect()
    {
        int found = 0;
        List<Node> children = Node.ChildList;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i] is not CanvasNode { Object.ActiveSelf: true } child)
                continue;
            LayoutElement? element = child.Object.Get<LayoutElement>();
            if (element is { Ignored: true })
                continue;
            if (found == slots.Length)
                Array.Resize(ref slots, Math.Max(4, found * 2));
            ref Slot slot = ref slots[found++];
            if (slot.Child != child)
                slot = new() { Child = child, Applied = new(float.NaN, 0, 0, 0) };
            slot.Grow = element?.Grow ?? 0;
        }
        Array.Clear(slots, found, slots.Length - found);
        count = found;
    }

    /// <summary>Finds the size of each child in a row or column and answers that of all together.</summary>
    private Vector2 MeasureLine(bool fill)
    {
        bool isRow = Flow == Arrangement.Row;
        Vector2 inside = Inside, gaps = Gap * Math.Max(count - 1, 0);
        for (int i = 0; i < count; i++)
            slots[i].Area.Width = !isRow && Stretch ? inside.X : LayoutSize.Width(slots[i].Child);
        if (isRow)
            ShareRest(inside.X - gaps.X, isRow);

        // Heights of texts follow from their widths, so these are set first.
        for (int i = 0; i < count; i++)
        {
            ref Slot slot = ref slots[i];
            if (slot.Child.Size.X != slot.Area.Width)
                slot.Child.SetSize(new(slot.Area.Width, slot.Child.Size.Y));
            slot.Area.Height = isRow && Stretch && fill ? inside.Y : LayoutSize.Height(slot.Child);
        }
        if (!isRow && fill)
            ShareRest(inside.Y - gaps.Y, isRow);

        Vector2 along = gaps, across = Vector2.Zero;
        for (int i = 0; i < count; i++)
        {
            along += slots[i].Area.Size;
            across = Vector2.Max(across, slots[i].Area.Size);
        }
        return isRow ? new(along.X, across.Y) : new(across.X, along.Y);
    }

    /// <summary>Gives what is left along the line to the children that grow.</summary>
    private void ShareRest(float room, bool isRow)
    {
        float shares = 0;
        for (int i = 0; i < count; i++)
        {
            room -= isRow ? slots[i].Area.Width : slots[i].Area.Height;
            shares += slots[i].Grow;
        }
        if (shares <= 0 || room <= 0)
            return;
        for (int i = 0; i < count; i++)
            if (isRow)
                slots[i].Area.Width += room * slots[i].Grow / shares;
            else
                slots[i].Area.Height += room * slots[i].Grow / shares;
    }

    private Vector2 MeasureGrid()
    {
        if (count == 0)
            return Vector2.Zero;
        Vector2 cell = new(Cell.X > 0 ? Cell.X : LayoutSize.Width(slots[0].Child), Cell.Y > 0 ? Cell.Y : LayoutSize.Height(slots[0].Child));
        for (int i = 0; i < count; i++)
            slots[i].Area = slots[i].Area with { Width = cell.X, Height = cell.Y };
        int columns = Math.Min(GridColumns(cell.X), count), rows = (count + columns - 1) / columns;
        return new Vector2(columns, rows) * (cell + Gap) - Gap;
    }

    private int GridColumns(float cellWidth)
        => Columns > 0 ? Columns : Math.Max(1, (int)((Inside.X + Gap.X + 0.01f) / Math.Max(cellWidth + Gap.X, 1)));

    private void PlaceInGrid(Vector2 start)
    {
        Vector2 step = slots[0].Area.Size + Gap;
        int columns = GridColumns(slots[0].Area.Width);
        for (int i = 0; i < count; i++)
        {
            slots[i].Area.X = start.X + i % columns * step.X;
            slots[i].Area.Y = start.Y + i / columns * step.Y;
        }
    }

    private void PlaceInLine(Vector2 start)
    {
        Vector2 inside = Inside, align = Align.Share();
        for (int i = 0; i < count; i++)
        {
            ref Rect area = ref slots[i].Area;
            if (Flow == Arrangement.Row)
            {
                area.X = start.X;
                area.Y = Padding.Y + (inside.Y - area.Height) * align.Y;
                start.X += area.Width + Gap.X;
            }
            else
            {
                area.X = Padding.X + (inside.X - area.Width) * align.X;
                area.Y = start.Y;
                start.Y += area.Height + Gap.Y;
            }
        }
    }

    private static void Apply(ref Slot slot)
    {
        // Who is hidden comes back to where it was, and is placed then.
        if (slot.Area == slot.Applied || slot.Child.IsMovedAway)
            return;
        slot.Applied = slot.Area;
        CanvasNode child = slot.Child;
        child.AnchorMin = child.AnchorMax = new(0, 1);
        child.SizeDelta = slot.Area.Size;
        child.AnchoredPosition = new(slot.Area.X + child.Pivot.X * slot.Area.Width, -slot.Area.Y - (1 - child.Pivot.Y) * slot.Area.Height);
    }
}
