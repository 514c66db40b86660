/*
 * Turns the position of a held finger into a number from Min to Max and shows it through the
 * anchors of Fill and Knob. OnPointerDown stores the touch, and Update rereads its position until
 * OnPointerUp or OnDisable drops it. Each reading goes through Follow into the Value setter, which
 * rounds, clamps and raises ValueChanged.
 */
using System.Numerics;

namespace Kiln;

/// <summary>A value set by pressing or dragging along its rectangle.</summary>
public sealed class Slider : Control, IDraggable
{
    [LayoutField(Optional = true)] private float value;

    public float Min;

    public float Max = 1f;

    /// <summary>Distance of the values it can take; 0 for any.</summary>
    public float Step;

    /// <summary>Grows with the value.</summary>
    public CanvasNode? Fill;

    /// <summary>Rides on the value.</summary>
    public CanvasNode? Knob;

    private CanvasTouch? finger;
    private float valueBefore;

    public event Action<float>? ValueChanged;

    public float Value
    {
        get => value;
        set
        {
            // Clamping comes after rounding, so an end can lie off the steps: with Min 0, Max 1
            // and Step 0.6, 0.95 rounds to 1.2 and becomes 1. The inner Max keeps Clamp from
            // throwing when Max is below Min.
            value = Math.Clamp(Step > 0 ? Min + MathF.Round((value - Min) / Step) * Step : value, Min, Math.Max(Min, Max));
            if (this.value == value)
                return;
            this.value = value;
            ValueChanged?.Invoke(value);
        }
    }

    protected internal override void Awake()
    {
        base.Awake();
        PressedScale = 1;
    }

    public override void OnPointerDown(CanvasTouch touch)
    {
        base.OnPointerDown(touch);
        if (!IsUsable)
            return;
        valueBefore = value;
        finger = touch;
        Follow();
    }

    public override void OnPointerUp(CanvasTouch touch)
    {
        base.OnPointerUp(touch);
        if (finger is null)
            return;
        // Going back passes through the setter too, so listeners hear of the restored value.
        if (touch.IsCanceled)
            Value = valueBefore;
        else
            Follow();
        finger = null;
    }

    /// <summary>A list that holds the slider keeps the other direction.</summary>
    public bool WantsDrag(CanvasTouch touch) => MathF.Abs(touch.Position.X - touch.Start.X) >= MathF.Abs(touch.Position.Y - touch.Start.Y);

    public void OnBeginDrag(CanvasTouch touch) { }

    public void OnDrag(CanvasTouch touch) { }

    public void OnEndDrag(CanvasTouch touch) { }

    /// <summary>Follows the finger from its first pixel on, long before that counts as a drag.</summary>
    protected internal override void Update()
    {
        if (finger is not null)
            Follow();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        // Keeps the value reached so far; a later OnPointerUp finds no finger and changes nothing.
        finger = null;
    }

    public override void OnSubmit() { }

    internal override void ShowState(bool usable)
    {
        base.ShowState(usable);
        // An empty range shows as 0 instead of dividing by zero.
        float share = Max > Min ? (value - Min) / (Max - Min) : 0;
        if (Fill is not null)
            Fill.AnchorMax = new(share, Fill.AnchorMax.Y);
        if (Knob is not null)
        {
            Knob.AnchorMin = new(share, Knob.AnchorMin.Y);
            Knob.AnchorMax = new(share, Knob.AnchorMax.Y);
        }
    }

    private void Follow()
    {
        Rect area = CanvasNode!.Rect;
        float at = Node.ToLocal(new Vector3(finger!.Position, 0)).X;
        // A finger 50 into a width of 200 gives 0.25, so 12.5 between 10 and 20.
        Value = Min + (Max - Min) * Math.Clamp((at - area.X) / Math.Max(area.Width, 1), 0, 1);
    }
}
