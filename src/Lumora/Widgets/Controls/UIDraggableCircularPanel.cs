using System.Globalization;

namespace Lumora;

/// <summary>
/// A row of a few controls that shows a long list of values. Whichever control leaves at one end comes back at the
/// other, and the screen is told what it stands for now. Positions count along the row in units of its parent.
/// </summary>
public partial class UIDraggableCircularPanel : IgnoreTimeScale
{
    public enum LIST_ALGORITHM
    {
        /// <summary>Ends at both ends.</summary>
        Limit,

        /// <summary>Can be pulled beyond them and springs back.</summary>
        LimitSpring,

        /// <summary>Begins again behind the last value.</summary>
        Circular,
    }

    /// <summary>One control and what it shows.</summary>
    public sealed class Item(SceneObject? go, int slot)
    {
        public readonly SceneObject? go = go;

        /// <summary>Its place when the list was built.</summary>
        public readonly int originalControlArrayIndex = slot;

        /// <summary>Its place in the whole strip, which may begin with blank ones.</summary>
        public int index = slot;

        /// <summary>The value that it shows; blank when there is no such value.</summary>
        public int offsetIndex;

        /// <summary>From the start of the row.</summary>
        public float position = -1;

        internal bool isNew;
    }

    /// <summary>Holds the controls, whose names are numbers.</summary>
    public Node BasePositionTransfrom = null!;
    public LIST_ALGORITHM ListAlgorithm;

    /// <summary>Length of what is seen.</summary>
    public int ViewSize = 1;

    /// <summary>From one control to the next.</summary>
    public int ItemSize = 1;

    /// <summary>Blank places before the first value.</summary>
    public int ItemOffsetCount;

    /// <summary>How fast it springs back.</summary>
    public float SpringSpeed = 15;

    private Item[] items = [];
    private Item[] arranged = [];

    /// <summary>The controls from the first that is seen on.</summary>
    public IReadOnlyList<Item> Items => items;

    public float CurrentScrollPosition { get; private set; }

    public float MaximumScrollBounds { get; private set; }

    /// <summary>What the first control shows, as a place in the strip.</summary>
    public int CurrentFirstIndex { get; private set; } = -1;

    /// <summary>The same for when it will have come to rest.</summary>
    public int NextFirstIndex { get; private set; } = -1;

    /// <summary>The page that it is heading for.</summary>
    public int PageIndex { get; private set; } = -1;

    /// <summary>The number of values.</summary>
    public int ItemCount { get; private set; }

    /// <summary>Where a list that was pulled beyond its ends springs back to; null while it lies within them.</summary>
    public float? SpringTargetPosition { get; private set; }

    public float ViewSizeHalf => ViewSize / 2f;

    public float ItemSizeHalf => ItemSize / 2f;

    public int CurrentViewItemCount => (int)MathF.Ceiling((float)ViewSize / ItemSize);

    public int CurrentEndIndex => CalcIndex(CurrentFirstIndex + CurrentViewItemCount);

    public bool IsScrollEnabled => MaximumScrollBounds >= ViewSize;

    /// <summary>The position as a share of the whole way; beyond 0 and 1 it begins again at the other end.</summary>
    public float NormalizedPos
    {
        get => MaximumScrollBounds == 0 ? 0 : CurrentScrollPosition / MaximumScrollBounds;
        set => SetScroll((value is < 0 or > 1 ? value - MathF.Floor(value) : value) * MaximumScrollBounds, force: false);
    }

    protected override void Start()
    {
        BuildItems();
        LinkScrollBar();
    }

    protected override void OnDestroy()
    {
        for (int slot = 0; slot < items.Length; slot++)
            if (items[slot].go is { IsDestroyed: false, ActiveSelf: true })
                FireSendEventUpdateData(slot, isValid: false);
        items = [];
    }

    /// <summary>Looks for the controls again.</summary>
    public void BuildItems()
    {
        SceneObject[] controls = [.. BasePositionTransfrom.Children.Select(static it => it.Object).Where(static it => int.TryParse(it.Name, out _))];
        Array.Sort(controls, NameSort);
        items = [.. controls.Select(static (it, slot) => new Item(it, slot))];
        arranged = new Item[items.Length];
        UpdateItemTransforms();
    }

    public static int NameSort(SceneObject l, SceneObject r)
        => int.Parse(l.Name, CultureInfo.InvariantCulture).CompareTo(int.Parse(r.Name, CultureInfo.InvariantCulture));

    /// <summary>Sets the number of values and where to begin.</summary>
    public void SetItemCount(int count, float scrollPosition, bool forceUpdate)
    {
        if (items.Length == 0)
            BuildItems();
        ItemCount = count;
        int bounds = CalcMaximumScrollBounds(count);
        // The last value ends with the row.
        if (bounds >= 0 && ListAlgorithm != LIST_ALGORITHM.Circular)
            bounds += CurrentViewItemCount * ItemSize - ViewSize;
        MaximumScrollBounds = Math.Max(bounds, 0);
        if (count > 0)
        {
            toldPage = toldNext = PageIndex = NextFirstIndex = -1;
            SetScroll(scrollPosition, forceUpdate);
            return;
        }
        foreach (Item item in items)
            item.go?.SetActive(false);
    }

    public int CalcMaximumScrollBounds(int count) => ItemSize * (count - CurrentViewItemCount);

    /// <summary>Moves the list there.</summary>
    /// <param name="pos">Bounded as the list's kind says.</param>
    /// <param name="force">Tells of every control and ends any glide.</param>
    public void SetScroll(float pos, bool force)
    {
        if (ItemCount == 0 || pos == CurrentScrollPosition && !force)
            return;
        CurrentScrollPosition = CalcScrollBounds(pos);
        UpdateItemIndexes(force);
        UpdateItemTransforms();
        UpdateItemFinally(force);
        UpdateScrollbars();
        if (force)
            StopGlide();
    }

    /// <summary>Only remembers the position; the next step shows it.</summary>
    public void SetScrollWithoutUpdate(float pos)
    {
        if (ItemCount != 0)
            CurrentScrollPosition = CalcScrollBounds(pos);
    }

    public void Refresh() => SetScroll(CurrentScrollPosition, force: true);

    /// <summary>Glides there.</summary>
    public void SetAnimateScroll(float pos)
    {
        Refresh();
        Glide(pos - CurrentScrollPosition);
    }

    public void SetFirstIndex(int idx, bool animation) => Go(idx * ItemSize, animation);

    public void SetCenterIndex(int cenIdx, bool animation) => Go(CalcCenterScrollPos(cenIdx), animation);

    private void Go(float pos, bool animation)
    {
        pos = CalcScrollBoundsDefault(pos);
        if (animation)
            SetAnimateScroll(pos);
        else
            SetScroll(pos, force: true);
    }

    /// <summary>The position that has a place of the strip in the middle.</summary>
    public float CalcCenterScrollPos(int cenIdx) => ItemSizeHalf + cenIdx * ItemSize - ViewSizeHalf;

    public int CalcCenterIdxToFirstIdx(int cenIdx) => cenIdx - CurrentViewItemCount / 2;

    public bool Contains(int idx) => idx >= 0 && idx < ItemCount;

    public bool ContainsCurrentView(int idx) => ToControlIndex(idx) is >= 0 and int slot && slot < CurrentViewItemCount;

    /// <summary>The place in the row of whoever shows that place of the strip, or -1.</summary>
    public int ToControlIndex(int idx) => Array.FindIndex(items, it => it.index == idx);

    /// <summary>Has the control of a value filled again, or emptied. False when it is out of sight.</summary>
    public bool SendEventUpdateData(int idx, bool isValid)
    {
        if (!ContainsCurrentView(idx))
            return false;
        FireSendEventUpdateData(ToControlIndex(idx), isValid);
        return true;
    }

    public int Value2Offset(int idx) => idx - ItemOffsetCount;

    public int Offset2Value(int offsetIdx) => offsetIdx + ItemOffsetCount;

    /// <summary>A place of the strip as the list's kind has it.</summary>
    public int CalcIndex(int idx) => ItemCount == 0 ? 0 : ListAlgorithm switch
    {
        LIST_ALGORITHM.Limit => Math.Clamp(idx, 0, ItemCount + ItemOffsetCount),
        LIST_ALGORITHM.Circular => (idx % ItemCount + ItemCount) % ItemCount,
        _ => idx,
    };

    public float CalcScrollBounds(float pos)
    {
        switch (ListAlgorithm)
        {
            case LIST_ALGORITHM.Circular:
                float whole = MaximumScrollBounds + CurrentViewItemCount * ItemSize;
                return pos < 0 ? whole + pos % whole : pos > whole ? pos % whole : pos;
            case LIST_ALGORITHM.LimitSpring:
                float nearest = CalcScrollBoundsDefault(pos);
                SpringTargetPosition = nearest == pos ? null : nearest;
                return pos;
            default:
                return CalcScrollBoundsDefault(pos);
        }
    }

    public float CalcScrollBoundsDefault(float pos) => Math.Clamp(pos, 0, MaximumScrollBounds);

    /// <summary>Towards zero, but for what is next to a whole number.</summary>
    public static int FloatToInt(float val) => (int)(val * 10 + 0.5f) / 10;

    /// <summary>Controls that still show the right place keep it; the others take over what is missing.</summary>
    private void UpdateItemIndexes(bool force)
    {
        int first = CalcIndex(FloatToInt(CurrentScrollPosition) / Math.Max(ItemSize, 1));
        if (first == CurrentFirstIndex && !force)
            return;
        CurrentFirstIndex = first;
        Array.Clear(arranged);
        for (int slot = items.Length - 1; slot >= 0; slot--)
            arranged[slot] = Take(CalcIndex(first + slot))!;
        for (int slot = items.Length - 1; slot >= 0; slot--)
        {
            if (arranged[slot] is not null)
                continue;
            Item item = arranged[slot] = Take(null)!;
            item.isNew = true;
            item.index = CalcIndex(first + slot);
            if (item.go is not null)
                item.go.Name = item.index.ToString(CultureInfo.InvariantCulture);
        }
        (items, arranged) = (arranged, items);
        for (int slot = 0; slot < items.Length; slot++)
        {
            Item item = items[slot];
            bool isCircular = ListAlgorithm == LIST_ALGORITHM.Circular;
            item.offsetIndex = isCircular ? CalcIndex(Value2Offset(item.index)) : Value2Offset(item.index);
            item.go?.SetActive(isCircular || Contains(item.offsetIndex));
        }
    }

    /// <summary>Takes the last control that shows a place, or any, out of those that are left.</summary>
    private Item? Take(int? index)
    {
        for (int i = items.Length - 1; i >= 0; i--)
            if (items[i] is { } item && (index is null || item.index == index))
            {
                items[i] = null!;
                return item;
            }
        return null;
    }

    private void UpdateItemTransforms()
    {
        int start = FloatToInt(CurrentScrollPosition) % Math.Max(ItemSize, 1);
        for (int slot = 0; slot < items.Length; slot++)
        {
            items[slot].position = slot * ItemSize - start;
            items[slot].go?.Node.SetLocalPositionX(items[slot].position);
        }
    }
}
