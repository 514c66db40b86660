/*
 * Paints a night scene for any moment of a twelve-second loop. The factory methods choose glows,
 * beams, sway and seed; the constructor scatters sticks and points from that seed and records the
 * unmoving background once. Draw replays the record and lays the moving parts over it from back to
 * front. Positions follow from the turn alone, so frames can be drawn in any order. Movements run
 * a whole number of times in the movie; a fractional count would make the loop jump at its seam.
 */
using SkiaSharp;

namespace Lumora.Studio;

/// <summary>
/// The night stage behind the menus: glows, swaying beams, a sea of light sticks, drifting points. All that moves comes back to
/// where it was, so that the last picture leads to the first.
/// </summary>
public sealed class Stage : IMoving
{
    /// <summary>
    /// The units of every coordinate below, with y growing downwards; 852 is the middle across.
    /// </summary>
    private const float Width = 1704, Height = 960;

    /// <summary>
    /// Cones laid into one another to soften a beam's edges. More of them give finer steps but cost
    /// more drawing.
    /// </summary>
    private const int SoftSides = 8;

    private static readonly SKColor NightDark = SKColor.Parse("#0A0820"), Night = SKColor.Parse("#15103A"), NightLight = SKColor.Parse("#241A5C");
    private static readonly SKColor Rose = SKColor.Parse("#FF4F9A"), Violet = SKColor.Parse("#8B5CFF"), Cyan = SKColor.Parse("#35E0FF"),
        Pink = SKColor.Parse("#FF6BD6"), Blue = SKColor.Parse("#4B7BFF"), Purple = SKColor.Parse("#B04DFF");

    /// <summary>
    /// An ellipse of light; Alpha runs from 0 to 1 and holds for its centre.
    /// </summary>
    private readonly record struct Glow(SKPoint Centre, float RadiusX, float RadiusY, SKColor Colour, float Alpha);

    /// <summary>
    /// HalfWidth is measured at the End, and Phase is the share of a swing by which the beam lags
    /// behind.
    /// </summary>
    private readonly record struct Beam(SKPoint Lamp, SKPoint End, float HalfWidth, SKColor Colour, float Alpha, float Phase);

    /// <summary>
    /// Tilt is in degrees from upright, positive to the right; the Foot stays put while the top
    /// sways.
    /// </summary>
    private readonly record struct Stick(SKPoint Foot, float Width, float Length, float Tilt, SKColor Colour, float Alpha);

    /// <summary>
    /// Rise and Drift are the distances covered in one life, and Phase says how far into that life
    /// the movie begins.
    /// </summary>
    private readonly record struct Point(SKPoint At, float Radius, float Rise, float Drift, float Phase, float Alpha);

    private readonly Glow[] glows;
    private readonly Beam[] beams;
    /// <summary>
    /// The furthest that a beam turns to either side, in degrees.
    /// </summary>
    private readonly float sway;
    private readonly List<Stick> sticks = [];
    private readonly List<Point> points = [];
    /// <summary>
    /// Night sky and glows, recorded once and replayed for every frame.
    /// </summary>
    private readonly SKPicture still;
    /// <summary>
    /// Null leaves the screen out. It is set after the constructor has run, so it cannot be part of
    /// the still picture.
    /// </summary>
    private SKPicture? screen;
    private SKColor? ring;

    private Stage(Glow[] glows, Beam[] beams, float sway, int seed)
    {
        this.glows = glows;
        this.beams = beams;
        this.sway = sway;
        // A fixed seed gives the same crowd on every run. Sticks and points draw from it one after
        // the other, so a change to the sticks also moves the points.
        Random random = new(seed);
        PlaceSticks(random);
        PlacePoints(random);
        // Needs the glows, which must be set by now.
        still = DrawStill();
    }

    public SKSize Size => new(Width, Height);

    public float Seconds => 12;

    /// <summary>Behind the logo: four beams cross above an aisle.</summary>
    public static Stage ForTitle() => new(
        [new(new(852, 676), 1100, 210, Purple, .42f), new(new(852, 280), 760, 330, Violet, .34f)],
        [
            new(new(132, -60), new(520, 780), 172, Violet, .75f, 0),
            new(new(452, -60), new(664, 740), 138, Cyan, .6f, .125f),
            new(new(1252, -60), new(1040, 740), 138, Rose, .6f, .25f),
            new(new(1572, -60), new(1184, 780), 172, Violet, .75f, .375f),
        ], 3, 5);

    /// <summary>Behind the menus: warmer, with beams that leave the middle free.</summary>
    public static Stage ForMenus() => new(
        [new(new(880, 424), 740, 740, SKColor.Parse("#C04DFF"), .42f), new(new(1290, 330), 420, 420, Pink, .26f), new(new(852, 640), 1100, 130, Pink, .24f)],
        [
            Toward(new(120, -30), 62, 120, Violet, 0),
            Toward(new(420, -30), 96, 100, Pink, .1f),
            Toward(new(1240, -30), 104, 90, SKColor.Parse("#FF8FD0"), .2f),
            Toward(new(1600, -30), 122, 120, SKColor.Parse("#8B9CFF"), .3f),
            Toward(new(1480, -30), 92, 84, Pink, .4f),
        ], 2, 11);

    /// <summary>A rehearsal: the screen over the stage shows the picture of a song, which moves to its beat.</summary>
    public static Stage ForSong(SKPicture cover)
    {
        // ForMenus builds a new stage with each call, so the cover does not show up on another
        // one.
        Stage stage = ForMenus();
        stage.screen = cover;
        return stage;
    }

    /// <summary>Behind the cards of a live theme: its light alone, and ticks that turn round the card.</summary>
    public static Stage ForTheme(SKColor light) => new(
        [new(new(852, 424), 700, 700, light, .42f), new(new(852, 676), 1100, 170, light, .3f)],
        [Toward(new(200, -60), 66, 130, light, 0), Toward(new(620, -60), 82, 110, light, .125f),
            Toward(new(1084, -60), 98, 110, light, .25f), Toward(new(1504, -60), 114, 130, light, .375f)],
        3, 17) { ring = light };

    /// <summary>
    /// Later layers cover or brighten earlier ones: the crowd stands before the screen, and the
    /// shade darkens the foot of everything.
    /// </summary>
    public void Draw(SKCanvas canvas, float turn)
    {
        canvas.DrawPicture(still);
        // Two swings in the movie; the phases keep the beams from moving in step.
        foreach (Beam beam in beams)
            DrawBeam(canvas, beam, sway * Wave(2 * turn - beam.Phase));
        if (screen is not null)
            DrawScreen(canvas, screen, turn);
        if (ring is { } light)
            DrawRing(canvas, light, turn);
        DrawSticks(canvas, turn);
        DrawPoints(canvas, turn);
        using SKPaint shade = new() { Shader = Fade(new(0, 700), new(0, Height), NightDark.WithAlpha(0), NightDark.WithAlpha(209)) };
        // Deepens from nothing at y = 700 to about 82 % at the lower edge.
        canvas.DrawRect(0, 700, Width, Height - 700, shade);
    }

    /// <summary>
    /// Aims a beam of fixed length by its angle: 0 points right, 90 straight down. From (120, -30),
    /// 62 degrees end near (613, 897).
    /// </summary>
    private static Beam Toward(SKPoint lamp, float degrees, float halfWidth, SKColor colour, float phase)
    {
        (float sin, float cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Beam(lamp, new SKPoint(lamp.X + 1050 * cos, lamp.Y + 1050 * sin), halfWidth, colour, .7f, phase);
    }

    /// <summary>A sine over whole turns.</summary>
    private static float Wave(float turns) => MathF.Sin(2 * MathF.PI * turns);

    /// <summary>
    /// Spreads the colours evenly from one point to the other.
    /// </summary>
    private static SKShader Fade(SKPoint from, SKPoint to, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(from, to, colours, SKShaderTileMode.Clamp);

    private SKPicture DrawStill()
    {
        using SKPictureRecorder recorder = new();
        // Drawing calls are stored here, not painted, so the result stays sharp at the movie's
        // scale.
        SKCanvas canvas = recorder.BeginRecording(new SKRect(0, 0, Width, Height));
        using SKPaint night = new() { Shader = Fade(new(0, 0), new(0, Height), NightDark, Night, NightLight) };
        canvas.DrawRect(0, 0, Width, Height, night);
        foreach (Glow glow in glows)
        {
            canvas.Save();
            canvas.Translate(glow.Centre);
            // A circle of radius 1 is stretched to the glow's radii, and its gradient with it;
            // that makes the light elliptical.
            canvas.Scale(glow.RadiusX, glow.RadiusY);
            using SKPaint paint = new() { Shader = Round(new(0, 0), 1, glow.Colour, glow.Alpha) };
            canvas.DrawCircle(0, 0, 1, paint);
            // Without it the next glow would be placed and stretched relative to this one.
            canvas.Restore();
        }
        return recorder.EndRecording();
    }

    private static void DrawScreen(SKCanvas canvas, SKPicture cover, float turn)
    {
        const float Side = 520, Corner = 36;
        // At 12 seconds this makes 120 beats a minute. A whole number is needed for the loop to
        // close.
        const int Beats = 24;
        // Jumps to 1 on the beat and dies away quickly: halfway to the next beat it is 0.5 cubed,
        // or 0.125. The screen thus swells by 2.5 % at most.
        float beat = MathF.Pow(1 - Beats * turn % 1, 3), size = 1 + .025f * beat;
        canvas.Save();
        canvas.Translate(Width / 2, 372);
        canvas.RotateDegrees(2 * Wave(turn));
        using SKPaint light = new() { Shader = Round(new(0, 0), Side, Rose, .35f + .4f * beat), BlendMode = SKBlendMode.Plus };
        // Drawn before the scaling, so the halo pulses in brightness but not in size.
        canvas.DrawCircle(0, 0, Side, light);
        canvas.Scale(size);
        SKRect frame = new(-Side / 2, -Side / 2, Side / 2, Side / 2);
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(frame, Corner), antialias: true);
        // The picture wanders a little within its frame.
        canvas.Translate(-Side / 2 * (1.1f + .08f * Wave(turn)), -Side / 2 * 1.1f);
        // The cover becomes 624 wide for a frame of 520. Its left edge wanders between about -307
        // and -265, so both sides of the frame, at -260 and 260, stay covered.
        canvas.Scale(1.2f * Side / cover.CullRect.Width);
        canvas.DrawPicture(cover);
        // Ends the clipping, which would otherwise cut off the outer half of the frame's line.
        canvas.Restore();
        using SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 6, Color = SKColors.White.WithAlpha(217) };
        canvas.DrawRoundRect(frame, Corner, Corner, line);
        canvas.Restore();
    }

    /// <summary>It turns by whole ticks, so that the last picture leads to the first.</summary>
    private static void DrawRing(SKCanvas canvas, SKColor light, float turn)
    {
        const float Radius = 392;
        // Steps and Waves must stay whole numbers: they let ring and wave pattern close on
        // themselves.
        const int Ticks = 96, Steps = 8, Waves = 6;
        using SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus, StrokeCap = SKStrokeCap.Round, IsStroke = true, StrokeWidth = 4 };
        for (int i = 0; i < Ticks; i++)
        {
            // At turn 1 tick i stands where tick i + 8 began, and the wave has moved on by four
            // whole turns, so heights match too. A tick ends between 400 and 426 from the centre.
            float at = (i + Steps * turn) / Ticks, height = .5f + .5f * Wave(Waves * at - 4 * turn), end = Radius + 8 + 26 * height;
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * at);
            paint.Color = light.WithAlpha((byte)(60 + 120 * height));
            canvas.DrawLine(852 + Radius * cos, 424 + Radius * sin, 852 + end * cos, 424 + end * sin, paint);
        }
    }

    /// <summary>
    /// Light that falls to 95/255 of its strength at half the radius and to nothing at the rim.
    /// Alpha must stay within 0 to 1 to fit a byte.
    /// </summary>
    private static SKShader Round(SKPoint centre, float radius, SKColor colour, float alpha) => SKShader.CreateRadialGradient(
        centre, radius, [colour.WithAlpha((byte)(255 * alpha)), colour.WithAlpha((byte)(95 * alpha)), colour.WithAlpha(0)], [0, .5f, 1],
        SKShaderTileMode.Clamp);

    private static void DrawBeam(SKCanvas canvas, Beam beam, float degrees)
    {
        canvas.Save();
        // Turning about the lamp keeps it in place while the far end swings.
        canvas.RotateDegrees(degrees, beam.Lamp.X, beam.Lamp.Y);
        SKPoint way = beam.End - beam.Lamp;
        float length = way.Length;
        // A vector of length 1 at right angles to the beam, to measure widths with. Lamp and End
        // must differ, or this divides by zero.
        SKPoint side = new(-way.Y / length, way.X / length);
        // The cones add up, so each carries an eighth. A beam of .75 gets 23 per cone, which makes
        // 184 at the lamp where all eight overlap.
        byte alpha = (byte)(255 * beam.Alpha / SoftSides);
        using SKPaint paint = new()
        {
            IsAntialias = true,
            BlendMode = SKBlendMode.Plus,
            Shader = SKShader.CreateLinearGradient(beam.Lamp, beam.End,
                [beam.Colour.WithAlpha(alpha), beam.Colour.WithAlpha((byte)(alpha * .5f)), beam.Colour.WithAlpha(0)], [0, .5f, 1], SKShaderTileMode.Clamp),
        };
        // The middle lies in every cone and the rim in the widest alone, so the light falls off
        // sideways in steps.
        for (int i = 1; i <= SoftSides; i++)
        {
            // The widest cone has a half width of 9 at the lamp and the beam's own at the end.
            float share = i / (float)SoftSides, atLamp = 9 * share, atEnd = beam.HalfWidth * share;
            using SKPathBuilder cone = new();
            cone.MoveTo(beam.Lamp.X - side.X * atLamp, beam.Lamp.Y - side.Y * atLamp);
            cone.LineTo(beam.End.X - side.X * atEnd, beam.End.Y - side.Y * atEnd);
            cone.LineTo(beam.End.X + side.X * atEnd, beam.End.Y + side.Y * atEnd);
            cone.LineTo(beam.Lamp.X + side.X * atLamp, beam.Lamp.Y + side.Y * atLamp);
            using SKPath path = cone.Detach();
            canvas.DrawPath(path, paint);
        }
        canvas.Restore();
    }

    private void PlaceSticks(Random random)
    {
        const int rows = 15;
        // Rows go from the back to the front, and the sticks are drawn in that order, nearer ones
        // over farther ones.
        for (int row = 0; row < rows; row++)
        {
            float near = row / (float)(rows - 1);
            // Rows lie at y = 664 to 934 and spread out towards the front, while the gap between
            // sticks grows from 15 to 69.
            float y = 664 + 270 * MathF.Pow(near, 1.35f), gap = 15 + 54 * near;
            for (float x = (float)random.NextDouble() * gap; x < Width; x += gap * (.75f + .5f * (float)random.NextDouble()))
            {
                // Leaves an aisle open that widens towards the viewer: 30 to either side of the
                // middle in the last row, 705 in the first.
                if (Math.Abs(x - Width / 2) < 30 + 2.5f * (y - 664))
                    continue;
                // Of ten sticks, on average four are rose, two violet, one cyan, two pink and one
                // blue.
                SKColor colour = random.Next(10) switch { < 4 => Rose, < 6 => Violet, 6 => Cyan, < 9 => Pink, _ => Blue };
                sticks.Add(new Stick(new SKPoint(x, y + 6 * (float)random.NextDouble()), 1.6f + 3.6f * near, 3 + 25 * near,
                    36 * (float)random.NextDouble() - 18,
                    Pale(colour), .95f * MathF.Pow(1 - near, .8f) + .1f));
            }
        }
    }

    /// <summary>
    /// Moves each channel 30 % of the way to white: a green of 79 becomes 131.
    /// </summary>
    private static SKColor Pale(SKColor colour) =>
        new((byte)(colour.Red + (255 - colour.Red) * .3f), (byte)(colour.Green + (255 - colour.Green) * .3f), (byte)(colour.Blue + (255 - colour.Blue) * .3f));

    private void DrawSticks(SKCanvas canvas, float turn)
    {
        using SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus, StrokeCap = SKStrokeCap.Round, IsStroke = true };
        foreach (Stick stick in sticks)
        {
            // A wave that runs through the crowd, eleven times in the movie.
            float tilt = (stick.Tilt + 8 * Wave(11 * turn - stick.Foot.X / 900 - stick.Foot.Y / 500)) * MathF.PI / 180;
            // Up is towards smaller y, hence the minus; a tilt of 0 puts the top straight above
            // the foot.
            SKPoint top = new(stick.Foot.X + stick.Length * MathF.Sin(tilt), stick.Foot.Y - stick.Length * MathF.Cos(tilt));
            // The glow is the same stick, wider and fainter.
            for (int i = 0; i < 2; i++)
            {
                // The second pass is 3.6 times as wide as the stick.
                paint.StrokeWidth = stick.Width * (1 + 2.6f * i);
                paint.Color = stick.Colour.WithAlpha((byte)(255 * stick.Alpha * (i == 0 ? 1 : .13f)));
                canvas.DrawLine(stick.Foot, top, paint);
            }
        }
    }

    private void PlacePoints(Random random)
    {
        // Evenly spread between the two bounds. Every call takes one number from the shared
        // sequence, so the order of calls shapes the picture.
        float Next(float from, float to) => from + (to - from) * (float)random.NextDouble();
        for (int i = 0; i < 80; i++)
            points.Add(new Point(new SKPoint(Next(0, Width), Next(40, 700)), Next(.8f, 2), Next(30, 90), Next(-24, 24), Next(0, 1), Next(.35f, .95f)));
        // A few large soft lights, left and right in turn, which keep clear of the middle.
        for (int i = 0; i < 9; i++)
            points.Add(new Point(new SKPoint(i % 2 == 0 ? Next(40, 420) : Next(1280, 1660), Next(150, 860)), Next(14, 46), Next(20, 50), Next(-16, 16),
                Next(0, 1), Next(.1f, .2f)));
    }

    private void DrawPoints(SKCanvas canvas, float turn)
    {
        using SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        foreach (Point point in points)
        {
            // Each one rises from nothing, shines and fades, once in the movie.
            float life = (turn + point.Phase) % 1, light = MathF.Sin(MathF.PI * life);
            // When a life ends the point leaps back to its start; the light is 0 at that moment,
            // so the leap stays unseen.
            SKPoint at = new(point.At.X + point.Drift * life, point.At.Y - point.Rise * life);
            // Tells the two kinds apart by size: small points have a radius below 2, large ones at
            // least 14.
            SKColor colour = point.Radius < 5 ? SKColors.White : point.At.X < Width / 2 ? Rose : Violet;
            paint.Color = colour.WithAlpha((byte)(255 * point.Alpha * light * light));
            canvas.DrawCircle(at, point.Radius, paint);
        }
    }
}
