namespace Lumora;

/// <summary>
/// One card as a thing in space: its artist stands behind the frame, and it turns under the finger that drags it. Left
/// alone it sways.
/// </summary>
public sealed class LiveCard : View, IDraggable
{
    private const float SecondsOfRest = 5, SecondsOfSway = 6, Sway = 12, Follow = 10;
    private const float RiseSeconds = 0.7f, RiseFrom = -80, TurnFrom = -70;
    private const float Thickness = 12;

    /// <summary>Degrees to either side.</summary>
    public float rotationLimitAngle = 35, tiltLimitAngle = 14;

    /// <summary>Degrees for each pixel that the finger goes.</summary>
    public float rotationSpeed = 0.12f;

    public Turn turn = null!;
    public CardLayer space = null!, backdrop = null!, artist = null!;

    /// <summary>In the colours of the grade; the other lies behind it and is seen from the side.</summary>
    public Box frame = null!, side = null!;
    public Gradient[] gradeFills = [];
    public Image ornament = null!;

    /// <summary>Light that glides over it when it is turned.</summary>
    public Graphic gloss = null!;

    private Vector2 wanted;
    private double touched, began = double.MinValue;
    private bool isHeld;

    /// <summary>How far it is turned by the finger: to the right and upwards, in degrees.</summary>
    public Vector2 Angles { get; private set; }

    /// <param name="card">A card whose set has a stage.</param>
    /// <param name="grade">Of the player's own one.</param>
    /// <param name="done">Hears once whether all of it can be shown.</param>
    public void Show(CardControl.Data card, CardGrade grade, Action<bool> done)
    {
        frame.Fill = gradeFills[(int)grade];
        artist.Place += new Vector2(card.CardAristPosition.X, card.CardAristPosition.Y);
        artist.Size *= new Vector2(card.CardAristScale.X, card.CardAristScale.Y);
        (Graphic Layer, WWWFile.DownloadPath? Path)[] pictures = [(space, card.Theme?.SpecialType?.AssetBundle), (backdrop, card.BackdropPath),
            (artist, card.RemoveImagePath), (ornament, card.Theme?.SpecialType?.GetGradePath(grade))];
        int left = pictures.Length;
        bool isWhole = true;
        foreach ((Graphic layer, WWWFile.DownloadPath? path) in pictures)
            DeliveredPicture.On(layer).Show(path, (isThere, _) =>
            {
                isWhole &= isThere;
                if (--left == 0)
                    done(isWhole);
            });
    }

    /// <summary>Comes up from below and turns to the front.</summary>
    public void Rise()
    {
        (began, touched, wanted) = (Clock.RealTime, Clock.RealTime + RiseSeconds, Vector2.Zero);
        Update();
    }

    public void OnBeginDrag(CanvasTouch touch) => isHeld = true;

    public void OnDrag(CanvasTouch touch)
    {
        wanted += rotationSpeed * touch.Delta;
        wanted = new(Math.Clamp(wanted.X, -rotationLimitAngle, rotationLimitAngle), Math.Clamp(wanted.Y, -tiltLimitAngle, tiltLimitAngle));
    }

    public void OnEndDrag(CanvasTouch touch)
    {
        isHeld = false;
        touched = Clock.RealTime;
    }

    protected override void Update()
    {
        float rising = (float)Math.Min((Clock.RealTime - began) / RiseSeconds, 1), left = (1 - rising) * (1 - rising);
        turn.CanvasNode!.AnchoredPosition = new(0, RiseFrom * left);
        turn.Object.Get<CanvasGroup>()!.Alpha = Math.Min(rising * 3, 1);
        if (rising < 1)
            turn.Angle = TurnFrom * left;
        else
        {
            double resting = Clock.RealTime - touched - SecondsOfRest;
            if (!isHeld && resting > 0)
                wanted = Setting.IsLowQuality ? Vector2.Zero : new(Sway * (float)Math.Sin(resting * 2 * Math.PI / SecondsOfSway), 0);
            float share = 1 - MathF.Exp(-Follow * Clock.RealDelta);
            Angles += (wanted - Angles) * share;
            (turn.Angle, turn.Tilt) = (Angles.X, Angles.Y);
        }
        side.CanvasNode!.AnchoredPosition = -turn.LookThrough(Vector2.Zero, Thickness);
        gloss.Color = gloss.Color.WithAlpha(MathF.Min(MathF.Abs(turn.Angle) / rotationLimitAngle, 1));
    }
}
