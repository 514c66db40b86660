namespace Lumora;

// What a screen is told while the list moves.
public partial class UIDraggableCircularPanel
{
    /// <summary>The first control shows something else.</summary>
    public readonly record struct OnEventUpdateCurrentIndexParam(UIDraggableCircularPanel cp, int currentFirstIndex);

    /// <summary>The list will come to rest somewhere else.</summary>
    public readonly record struct OnEventUpdateNextIndexParam(UIDraggableCircularPanel cp, int nextIndex);

    /// <summary>It heads for another page.</summary>
    public readonly record struct OnEventUpdatePageParam(UIDraggableCircularPanel cp, int pageIndex);

    /// <summary>A control shows another value, or none any more.</summary>
    /// <param name="cp">Whose control.</param>
    /// <param name="dpo">The control.</param>
    /// <param name="index">What it shows, as a place in the strip.</param>
    /// <param name="offsetIndex">The same as a value.</param>
    /// <param name="controlIndex">Its place in the row.</param>
    /// <param name="controlOriginalArrayIndex">Its place when the list was built.</param>
    public readonly record struct OnEventUpdateDataParam(UIDraggableCircularPanel cp, SceneObject dpo, int index, int offsetIndex, int controlIndex,
        int controlOriginalArrayIndex);

    /// <summary>The list has moved.</summary>
    public readonly record struct OnEventUpdateScrollParam(UIDraggableCircularPanel cp, float oldPosition);

    public Action<OnEventUpdateCurrentIndexParam>? OnEventUpdateCurrentIndex;
    public Action<OnEventUpdateNextIndexParam>? OnEventUpdateNextIndex;
    public Action<OnEventUpdatePageParam>? OnEventUpdatePage;
    public Action<OnEventUpdateDataParam>? OnEventUpdateData;

    /// <summary>The control shows nothing any more.</summary>
    public Action<OnEventUpdateDataParam>? OnEventReleaseData;
    public Action<OnEventUpdateScrollParam>? OnEventUpdateScroll;

    private float toldScroll;
    private int toldFirst = -1;
    private int toldNext = -1;
    private int toldPage = -1;

    /// <summary>Tells what has changed.</summary>
    private void UpdateItemFinally(bool force)
    {
        float glide = IsPressed ? CalcGlide() : momentum;
        NextFirstIndex = CalcIndex(FloatToInt((CurrentScrollPosition + glide) / ItemSize));
        if (!IsPressed && DragAlgorithm == DRAG_ALGORITHM.Page)
            PageIndex = CalcIndex(FloatToInt((CurrentScrollPosition + momentum) / ItemSize));

        if (IsNews(ref toldFirst, CurrentFirstIndex))
            OnEventUpdateCurrentIndex?.Invoke(new(this, CurrentFirstIndex));
        if (IsNews(ref toldNext, NextFirstIndex))
            OnEventUpdateNextIndex?.Invoke(new(this, NextFirstIndex));
        if (IsNews(ref toldPage, PageIndex))
            OnEventUpdatePage?.Invoke(new(this, PageIndex));
        for (int slot = 0; slot < items.Length; slot++)
        {
            bool isNew = items[slot].isNew || force;
            items[slot].isNew = false;
            if (isNew && items[slot].go is { IsDestroyed: false } control)
                FireSendEventUpdateData(slot, control.ActiveSelf);
        }
        float before = toldScroll;
        if (IsNews(ref toldScroll, CurrentScrollPosition))
            OnEventUpdateScroll?.Invoke(new(this, before));

        static bool IsNews<T>(ref T told, T now) where T : IEquatable<T>
        {
            bool isNews = !told.Equals(now);
            told = now;
            return isNews;
        }
    }

    private void FireSendEventUpdateData(int ctrlIdx, bool isValid)
    {
        Item item = items[ctrlIdx];
        (isValid ? OnEventUpdateData : OnEventReleaseData)?.Invoke(new(this, item.go!, item.index, item.offsetIndex, ctrlIdx, item.originalControlArrayIndex));
    }
}
