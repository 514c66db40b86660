namespace Lumora;

/// <summary>The row of songs: it glides as far as it was thrown and never comes to rest between two of them.</summary>
public sealed class SelectMusicScroller : RecyclingList
{
    private const float StepSeconds = 0.28f, LongestSeconds = 1.4f;

    /// <summary>Seconds at its first speed that bring a thrown row as far as it goes.</summary>
    private const float Reach = 0.28f;

    // Counted on from lap to lap.
    private int target;

    /// <summary>The song in the middle and, between two songs, the share of the way to the next.</summary>
    public float Position => Offset.X / Step;

    /// <summary>On the way to a place that was named to it: what it passes is not meant.</summary>
    public bool IsLed { get; private set; }

    public bool IsAtTarget => Count > 0 && MiddleIndex == TargetIndex;

    private int TargetIndex => (target % Count + Count) % Count;

    private float Step => Template!.CanvasNode!.Size.X + Gap;

    /// <summary>Brings a place into the middle, by the shorter way round.</summary>
    public void Choose(int index, bool instant)
    {
        if (Count == 0)
            return;
        if (instant)
        {
            target = index;
            ScrollTo(new(target * Step, 0), 0);
        }
        else
        {
            int away = index - TargetIndex;
            if (Loop && Math.Abs(away) > Count / 2)
                away -= Math.Sign(away) * Count;
            Turn(away);
        }
        IsLed = true;
    }

    /// <summary>Goes on by so many songs, also while it still moves.</summary>
    public void Turn(int steps, float seconds = StepSeconds)
    {
        IsLed = false;
        target = Loop ? target + steps : Math.Clamp(target + steps, 0, Math.Max(Count - 1, 0));
        ScrollTo(new(target * Step, 0), seconds);
    }

    public override void OnBeginDrag(CanvasTouch touch)
    {
        base.OnBeginDrag(touch);
        IsLed = false;
        target = (int)MathF.Round(Position);
    }

    public override void OnEndDrag(CanvasTouch touch)
    {
        base.OnEndDrag(touch);
        float speed = -Velocity.X / Step;
        int next = (int)MathF.Round(Position + speed * Reach);
        // The glide begins as fast as the finger was.
        float seconds = MathF.Abs(speed) > 0.1f ? 3 * MathF.Abs((next - Position) / speed) : 0;
        Turn(next - target, Math.Clamp(seconds, StepSeconds, LongestSeconds));
    }

    public override void OnWheel(Vector2 notches) => Turn(-MathF.Sign(notches.Y - notches.X));
}
