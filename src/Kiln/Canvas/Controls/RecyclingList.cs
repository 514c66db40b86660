using System.Numerics;

namespace Kiln;

/// <summary>
/// A scroll view whose rows are clones of one cell. There are only as many as can be seen: one that leaves at one end
/// comes back at the other with new data, so that ten thousand rows cost as much as ten.
/// </summary>
public class RecyclingList : ScrollView
{
    private const float PageSeconds = 0.3f, PageSpeed = 200;

    private readonly record struct Row(SceneObject Cell, int Number);

    /// <summary>The cell that is cloned; the content's first child unless the layout names another.</summary>
    public SceneObject? Template;

    /// <summary>Room between two cells.</summary>
    public float Gap;

    /// <summary>Room before the first and after the last cell.</summary>
    public float Padding;

    /// <summary>Comes to rest with a cell in the middle, one page at a time.</summary>
    public bool Paging;

    /// <summary>After the last cell comes the first again; only where they stand one by one.</summary>
    public bool Loop;

    /// <summary>Cells side by side, of equal sizes.</summary>
    public int Columns = 1;

    // Rows count on from lap to lap in a loop: row 12 of ten cells is the third cell of the second lap.
    private readonly List<Row> rows = [];
    private readonly List<SceneObject> spare = [];
    private double[] starts = [0];
    private double at;
    private float shownLength;
    private int pageBefore;

    /// <summary>Fills a cell with the data of an index.</summary>
    public Action<SceneObject, int>? Bind { get; set; }

    /// <summary>Length of the cell of an index along the list; the template's own without it.</summary>
    public Func<int, float>? CellSize { get; set; }

    /// <summary>How much is left of the cell of an index and its gap while it closes, 1 to 0; until other items are shown.</summary>
    public Func<int, float>? Share { get; set; }

    public int Count { get; private set; }

    /// <summary>Index of the first cell in sight, -1 in an empty list.</summary>
    public int FirstIndex => rows.Count == 0 ? -1 : IndexOf(rows[0].Number);

    /// <summary>Index of the cell in the middle of the view, -1 in an empty list.</summary>
    public int MiddleIndex => Count == 0 ? -1 : IndexOf(RowAt(at + ViewLength / 2));

    /// <summary>Cells are not moved through a content of their whole length: far from its start floats get coarse.</summary>
    public override Vector2 Offset
    {
        get => Horizontal ? new((float)at, 0) : new(0, (float)at);
        set
        {
            at = Horizontal ? value.X : value.Y;
            ShowRows();
        }
    }

    protected override Vector2 ContentSize
    {
        get
        {
            float length = (float)(starts[Lines] - (Count > 0 ? Gap : 0)) + 2 * Padding;
            Vector2 view = CanvasNode!.Size;
            return Horizontal ? view with { X = length } : view with { Y = length };
        }
    }

    /// <summary>Gives each item a cell; a component on the cell is an <see cref="ICell{T}"/> and shows it.</summary>
    public void Show<T>(IReadOnlyList<T> items, bool toStart = false)
    {
        Bind = (cell, index) => cell.Get<ICell<T>>()!.Show(items[index]);
        Share = null;
        if (IsDestroyed)
            return;
        Prepare();
        if (Template!.Get<ICell<T>>() is null)
            throw new InvalidOperationException($"The cells of list '{Name}' show no {typeof(T).Name}");
        SetCount(items.Count, toStart);
    }

    /// <summary>Sets the number of cells and fills those in sight anew.</summary>
    public void SetCount(int count, bool toStart = false)
    {
        if (IsDestroyed)
            return;
        Prepare();
        Count = Math.Max(count, 0);
        if (starts.Length <= Lines)
            starts = new double[Math.Max(Lines + 1, starts.Length * 2)];
        float own = Horizontal ? Template!.CanvasNode!.Size.X : Template!.CanvasNode!.Size.Y;
        for (int line = 0; line < Lines; line++)
            starts[line + 1] = starts[line] + Math.Max(((CellSize?.Invoke(line * Columns) ?? own) + Gap) * (Share?.Invoke(line * Columns) ?? 1), 1);
        if (toStart)
        {
            Stop();
            at = 0;
        }
        at = Along(Limit(Offset));
        Refresh();
    }

    /// <summary>Fills the cells in sight again.</summary>
    public void Refresh()
    {
        // Each row gets its own cell back.
        for (int i = rows.Count - 1; i >= 0; i--)
            spare.Add(rows[i].Cell);
        rows.Clear();
        ShowRows();
    }

    /// <param name="index">The cell to bring into sight.</param>
    /// <param name="seconds">Time of the way there; 0 jumps.</param>
    /// <param name="place">Where in the view it comes to stand: 0 at the start, 0.5 in the middle, 1 at the end; without it at the start, or in the middle of a
    /// list with pages.</param>
    public void JumpTo(int index, float seconds = 0, float? place = null)
    {
        if (index < 0 || index >= Count)
            return;
        ComeBack();
        double target = PlaceOf(index, place ?? (Paging ? 0.5f : 0));
        if (IsEndless)
            target += Math.Round((at - target) / starts[Count]) * starts[Count];
        ScrollTo(Limit(OffsetOf(target)), seconds);
    }

    /// <summary>The cell that shows an index, or null while that is out of sight.</summary>
    public SceneObject? CellAt(int index)
    {
        foreach (Row row in rows)
            if (IndexOf(row.Number) == index)
                return row.Cell;
        return null;
    }

    public override void OnBeginDrag(CanvasTouch touch)
    {
        ComeBack();
        base.OnBeginDrag(touch);
        pageBefore = MiddleIndex;
    }

    public override void OnEndDrag(CanvasTouch touch)
    {
        base.OnEndDrag(touch);
        float speed = -Along(Velocity * new Vector2(1, -1));
        if (Paging)
            TurnPage(MathF.Abs(speed) < PageSpeed || MiddleIndex != pageBefore ? 0 : MathF.Sign(speed));
    }

    public override void OnWheel(Vector2 notches)
    {
        if (Paging)
            TurnPage(-MathF.Sign(notches.Y - notches.X));
        else
            base.OnWheel(notches);
    }

    /// <summary>Pages turn by themselves: nobody has to see all of them to get past.</summary>
    internal override bool HasMore(Vector2 way) => !Paging && !IsEndless && base.HasMore(way);

    protected internal override void Awake()
    {
        base.Awake();
        Prepare();
    }

    protected internal override void LateUpdate()
    {
        base.LateUpdate();
        if (shownLength != ViewLength)
            ShowRows();
    }

    protected override Vector2 Limit(Vector2 offset)
    {
        if (IsEndless)
            return offset;
        if (!Paging || Count == 0)
            return base.Limit(offset);
        // The first and the last cell can stand in the middle too.
        return OffsetOf(Math.Clamp(Along(offset), PlaceOf(0, 0.5f), Math.Max(PlaceOf(0, 0.5f), PlaceOf(Count - 1, 0.5f))));
    }

    private float ViewLength => Horizontal ? CanvasNode!.Size.X : CanvasNode!.Size.Y;

    private int Lines => (Count + Columns - 1) / Columns;

    private bool IsEndless => Loop && Columns == 1 && Count > 0 && starts[Count] >= ViewLength;

    private float Along(Vector2 offset) => Horizontal ? offset.X : offset.Y;

    private Vector2 OffsetOf(double along) => Horizontal ? new((float)along, 0) : new(0, (float)along);

    /// <summary>The offset at which a cell stands at a share of the view.</summary>
    private double PlaceOf(int index, float share)
        => starts[index / Columns] + Padding * (share == 0 && index < Columns ? 0 : 1) - (ViewLength - LengthOf(index)) * share;

    private float LengthOf(int index) => (float)(starts[index / Columns + 1] - starts[index / Columns]) - Gap;

    private int IndexOf(int row) => (row % Count + Count) % Count;

    private double StartOf(int row) => Math.Floor(row / (double)Count) * starts[Lines] + starts[IndexOf(row) / Columns] + Padding;

    /// <summary>The row that a place of the list lies in; of several side by side the first.</summary>
    private int RowAt(double place)
    {
        place -= Padding;
        int lap = IsEndless ? (int)Math.Floor(place / starts[Count]) : 0;
        int found = Array.BinarySearch(starts, 0, Lines, place - lap * starts[Lines]);
        return lap * Count + Math.Clamp(found < 0 ? ~found - 1 : found, 0, Lines - 1) * Columns;
    }

    private void TurnPage(int step)
    {
        if (Count == 0)
            return;
        int next = RowAt(at + ViewLength / 2) + step * Columns;
        JumpTo(IsEndless ? IndexOf(next) : Math.Clamp(next, 0, Count - 1), PageSeconds);
    }

    /// <summary>Into the first lap, where nothing looks different: an endless list must not run out of digits.</summary>
    private void ComeBack()
    {
        if (!IsEndless)
            return;
        int laps = (int)Math.Floor(at / starts[Count]);
        at -= laps * starts[Count];
        for (int i = 0; i < rows.Count; i++)
            rows[i] = rows[i] with { Number = rows[i].Number - laps * Count };
    }

    private void Prepare()
    {
        if (!Content.IsAlive())
        {
            Content = new SceneObject("Content", Node).CanvasNode!;
            Content.Stretch();
        }
        if (!Template.IsAlive())
            Template = Content.ChildCount > 0 ? Content.ChildList[0].Object : throw new InvalidOperationException($"List '{Name}' has no cell to clone");
        Template.SetActive(false);
    }

    private void ShowRows()
    {
        // Whoever asks may have waited for something, while the screen went.
        if (IsDestroyed)
            return;
        shownLength = ViewLength;
        int first = 0, last = -1;
        if (Count > 0)
        {
            first = RowAt(at);
            for (last = first; StartOf(last + 1) < at + ViewLength && (IsEndless || last + 1 < Count);)
                last++;
        }
        for (int i = rows.Count - 1; i >= 0; i--)
            if (rows[i].Number < first || rows[i].Number > last)
            {
                spare.Add(rows[i].Cell);
                rows.RemoveAt(i);
            }
        for (int number = first; number <= last; number++)
        {
            int place = number - first;
            if (place == rows.Count || rows[place].Number != number)
                rows.Insert(place, new(TakeCell(number), number));
            Put(rows[place].Cell.CanvasNode!, (float)(StartOf(number) - at), number % Columns);
        }
        foreach (SceneObject cell in spare)
            cell.SetActive(false);
    }

    private SceneObject TakeCell(int number)
    {
        SceneObject cell;
        if (spare.Count > 0)
        {
            cell = spare[^1];
            spare.RemoveAt(spare.Count - 1);
        }
        else
            cell = Template!.Clone(Content);
        int index = IndexOf(number);
        CanvasNode node = cell.CanvasNode!;
        float length = Math.Max(LengthOf(index), 0);
        node.SetSize(Horizontal ? new(length, node.Size.Y) : new(node.Size.X, length));
        cell.SetActive(true);
        Bind?.Invoke(cell, index);
        return cell;
    }

    /// <summary>Hangs a cell on the list's start; across the list it stays as the layout has it, or a column further.</summary>
    private void Put(CanvasNode cell, float start, int column)
    {
        if (Columns > 1)
        {
            CanvasNode first = Template!.CanvasNode!;
            cell.AnchoredPosition = first.AnchoredPosition + column * (Horizontal ? new Vector2(0, -first.Size.Y - Gap) : new(first.Size.X + Gap, 0));
        }
        if (Horizontal)
        {
            cell.AnchorMin = cell.AnchorMin with { X = 0 };
            cell.AnchorMax = cell.AnchorMax with { X = 0 };
            cell.AnchoredPosition = cell.AnchoredPosition with { X = start + cell.Pivot.X * cell.Size.X };
        }
        else
        {
            cell.AnchorMin = cell.AnchorMin with { Y = 1 };
            cell.AnchorMax = cell.AnchorMax with { Y = 1 };
            cell.AnchoredPosition = cell.AnchoredPosition with { Y = -start - (1 - cell.Pivot.Y) * cell.Size.Y };
        }
    }
}
