namespace Lumora;

/// <summary>Turns something under the finger as a thing with weight: it follows, runs on and slows down. Left alone it sways.</summary>
public sealed class AddTorque : Component, IPressable, IDraggable
{
    public const float SecondsToFront = 0.3f;

    /// <summary>How fast it takes on the speed of the finger, and loses its own.</summary>
    private const float Grip = 28, Drag = 1.2f;

    /// <summary>Nothing comes to rest where only its edge is seen: below this speed it is pushed on, until so much of a face shows.</summary>
    private const float Slow = 1, Push = 2.4f, Seen = 0.5f;

    private const float SecondsOfRest = 5, SecondsOfSway = 6, Sway = 12, Return = 2;
    private const float Degree = MathF.PI / 180, Least = 0.02f;

    /// <summary>Degrees for each pixel that the finger goes.</summary>
    public float amount = 0.32f;

    /// <summary>The highest speed, in radians a second.</summary>
    public float value = 25;

    /// <summary>What is turned. The finger's way along its own level axis counts, however it lies on the screen.</summary>
    [NotInLayout] public Node? Card;

    private float dragged;
    private double touched, swayed;
    private (float From, double Began)? toFront;

    /// <summary>Towards the face that is nearer.</summary>
    private int WayToFace => MathF.Sin(2 * Angle * Degree) > 0 ? -1 : 1;

    public bool IsHeld { get; private set; }

    /// <summary>Off, it goes on as it does.</summary>
    public bool IsAvailableRotate { get; set; } = true;

    /// <summary>In degrees; further rounds count on.</summary>
    public float Angle { get; set; }

    /// <summary>In radians a second.</summary>
    public float Speed { get; private set; }

    /// <summary>Stands still, as after a change of what is turned.</summary>
    public void InitTouchValue()
    {
        (Speed, dragged, toFront, IsHeld) = (0, 0, null, false);
        touched = swayed = Clock.RealTime;
    }

    /// <summary>Turns to the nearest angle at which the front is seen.</summary>
    public void TurnToFront()
    {
        InitTouchValue();
        Angle -= 360 * MathF.Round(Angle / 360);
        toFront = (Angle, Clock.RealTime);
    }

    public void OnPointerDown(CanvasTouch touch)
    {
        if (!IsAvailableRotate)
            return;
        InitTouchValue();
        IsHeld = true;
    }

    public void OnPointerUp(CanvasTouch touch) => (IsHeld, touched) = (false, Clock.RealTime);

    /// <summary>What the finger went before it was clear that it drags counts too.</summary>
    public void OnBeginDrag(CanvasTouch touch) => Take(touch.Position - touch.Start - touch.Delta);

    public void OnDrag(CanvasTouch touch) => Take(touch.Delta);

    public void OnEndDrag(CanvasTouch touch) { }

    protected override void OnDisable()
    {
        InitTouchValue();
        Renderer.IsLively = false;
    }

    protected override void Update()
    {
        if (toFront is { } way)
        {
            float left = 1 - (float)Math.Min((Clock.RealTime - way.Began) / SecondsToFront, 1);
            Angle = way.From * left * left * left;
            if (left <= 0)
                toFront = null;
            return;
        }
        float seconds = Clock.RealDelta;
        if (IsHeld && seconds > 0)
            Speed += (dragged * amount * Degree / seconds - Speed) * (1 - MathF.Exp(-Grip * seconds));
        else
            Speed *= MathF.Exp(-Drag * seconds);
        dragged = 0;
        if (IsAvailableRotate && !IsHeld && MathF.Abs(Speed) < Slow && MathF.Abs(MathF.Cos(Angle * Degree)) < Seen)
            Speed += (Speed == 0 ? WayToFace : MathF.Sign(Speed)) * Push * seconds;
        else if (!IsHeld && MathF.Abs(Speed) < Least)
            Speed = 0;
        Speed = Math.Clamp(Speed, -value, value);
        Angle += Speed * seconds / Degree;
        Renderer.IsLively = Speed != 0;
        SwayAlone();
    }

    private void Take(Vector2 way)
    {
        Matrix4x4 toWorld = (Card ?? Node).LocalToWorld;
        if (IsHeld)
            dragged += Vector2.Dot(way, Vector2.Normalize(new(toWorld.M11, toWorld.M12)));
    }

    /// <summary>Round the face that is seen.</summary>
    private void SwayAlone()
    {
        double now = Clock.OrnamentTime, resting = now - touched - SecondsOfRest;
        if (!IsHeld && resting > 0 && !Setting.IsLowQuality)
        {
            float wanted = 180 * MathF.Round(Angle / 180) + Sway * (float)Math.Sin(resting * 2 * Math.PI / SecondsOfSway);
            Angle += (wanted - Angle) * (1 - MathF.Exp(-Return * (float)(now - swayed)));
        }
        swayed = now;
    }
}
