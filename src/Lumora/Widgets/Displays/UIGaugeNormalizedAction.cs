namespace Lumora;

/// <summary>
/// Turns jumps of a gauge into movements that take longer the farther they go. A new aim is headed for from where the
/// gauge is. Times are seconds of the caller's clock.
/// </summary>
public class UIGaugeNormalizedAction : Component
{
    public enum ACTION_STATE
    {
        None,
        Add,
        Erase,
    }

    /// <summary>Seconds from empty to full.</summary>
    public float ActionSecTimeFullLengthAdd = 2;

    /// <summary>Above 1 it starts slowly and gets faster.</summary>
    public float ActionAccelAdd = 1.5f;

    /// <summary>Seconds from full to empty.</summary>
    public float ActionSecTimeFullLengthErase = 4;
    public float ActionAccelErase = 1.5f;

    public ACTION_STATE State { get; private set; }

    public float Value { get; private set; }

    public float ValueSource { get; private set; }

    public float ValueDestination { get; private set; }

    /// <summary>How far the movement goes.</summary>
    public float ValueDelta => Math.Abs(ValueDestination - ValueSource);

    public float ActionSecTimeStart { get; private set; }

    public float ActionSecTimeLength { get; private set; }

    public float ActionSecTimeEnd => ActionSecTimeStart + ActionSecTimeLength;

    public bool IsAction => State != ACTION_STATE.None;

    public float ActionSecTimeFullLength => State == ACTION_STATE.Add ? ActionSecTimeFullLengthAdd : ActionSecTimeFullLengthErase;

    public float ActionAccel => State == ACTION_STATE.Add ? ActionAccelAdd : ActionAccelErase;

    /// <summary>Jumps there.</summary>
    public void Set(float value)
    {
        ValueSource = ValueDestination = Value = value;
        ActionSecTimeStart = ActionSecTimeLength = 0;
        State = ACTION_STATE.None;
    }

    /// <summary>Sets out for a value.</summary>
    /// <returns>False when there is no way to go.</returns>
    public bool Play(float value, float curSecTime)
    {
        if (value == Value)
        {
            Set(value);
            return false;
        }
        State = value > Value ? ACTION_STATE.Add : ACTION_STATE.Erase;
        float seconds = ActionAccel == 0 ? 0 : ActionSecTimeFullLength * Math.Abs(value - Value);
        if (seconds == 0)
        {
            Set(value);
            return false;
        }
        (ValueSource, ValueDestination, ActionSecTimeStart, ActionSecTimeLength) = (Value, value, curSecTime, seconds);
        return true;
    }

    /// <summary>Ends the movement at its aim.</summary>
    public void Stop() => Set(ValueDestination);

    /// <summary>Goes on; to be called once a frame while <see cref="IsAction"/>.</summary>
    public void Update_(float curSecTime)
    {
        if (!IsAction)
            return;
        float passed = curSecTime - ActionSecTimeStart;
        if (passed >= ActionSecTimeLength)
            Stop();
        else
            Value = ValueSource + (ValueDestination - ValueSource) * MathF.Pow(Math.Max(passed, 0) / ActionSecTimeLength, ActionAccel);
    }
}
