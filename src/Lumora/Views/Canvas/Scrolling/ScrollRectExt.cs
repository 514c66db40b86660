namespace Ext.Kiln3D.UI;

/// <summary>A scroll view that keeps its content within bounds and tells when a throw has come to rest.</summary>
public sealed class ScrollRectExt : ScrollView
{
    public bool useMinClamped, useMaxClamped;
    public Vector2 minClampedPosition, maxClampedPosition;

    private bool isEndDrag;

    public Action? OnBeginDragHandler { get; set; }

    /// <summary>Hears where the content rests on its way: 0 to 1, as <see cref="ScrollView.NormalizedPosition"/> counts.</summary>
    public Action<float>? OnEndVelocityHandler { get; set; }

    public override void OnBeginDrag(CanvasTouch touch)
    {
        base.OnBeginDrag(touch);
        OnBeginDragHandler?.Invoke();
    }

    public override void OnEndDrag(CanvasTouch touch)
    {
        base.OnEndDrag(touch);
        isEndDrag = true;
    }

    protected override void Awake()
    {
        base.Awake();
        Rested += TellEnd;
    }

    protected override void SetContentAnchoredPosition(Vector2 position)
    {
        if (useMaxClamped)
            position = Vector2.Min(position, maxClampedPosition);
        if (useMinClamped)
            position = Vector2.Max(position, minClampedPosition);
        base.SetContentAnchoredPosition(position);
    }

    private void TellEnd()
    {
        if (!isEndDrag)
            return;
        isEndDrag = false;
        OnEndVelocityHandler?.Invoke(Vertical ? NormalizedPosition.Y : NormalizedPosition.X);
    }
}
