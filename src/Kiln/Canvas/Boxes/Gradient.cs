using System.Globalization;
using System.Numerics;

namespace Kiln;

/// <summary>A plain colour, or colours that change along a line or away from a point.</summary>
public sealed class Gradient
{
    public readonly record struct Stop(float At, Color Color);

    public static readonly Gradient White = new(Color.White);

    private readonly Stop[] stops;
    private readonly float angle;
    private readonly Vector2 direction;

    private Gradient(Stop[] stops) => this.stops = stops;

    public Gradient(Color plain) : this([new Stop(0, plain)]) { }

    /// <param name="angle">Direction in degrees: 0 up, 90 to the right, 180 down.</param>
    /// <param name="stops">Colours with their places from 0 to 1, in order.</param>
    public static Gradient Linear(float angle, params Stop[] stops) => new(stops) { Angle = angle };

    /// <param name="center">Place within the box, from 0, 0 (upper left) to 1, 1.</param>
    /// <param name="radius">Half the width and half the height of the last colour's ellipse, in logical pixels.</param>
    /// <param name="stops">Colours from the centre outwards, places from 0 to 1.</param>
    public static Gradient Radial(Vector2 center, Vector2 radius, params Stop[] stops) => new(stops) { IsRadial = true, Center = center, Radius = radius };

    public ReadOnlySpan<Stop> Stops => stops;

    public bool IsPlain => stops.Length == 1;

    public bool IsRadial { get; private init; }

    public float Angle
    {
        get => angle;
        private init
        {
            angle = value;
            (float sin, float cos) = MathF.SinCos(value * (MathF.PI / 180f));
            direction = new(sin, -cos);
        }
    }

    public Vector2 Center { get; private init; }

    public Vector2 Radius { get; private init; }

    public static implicit operator Gradient(Color plain) => new(plain);

    /// <summary>The colour at a place of a box, multiplied by its alpha.</summary>
    /// <param name="place">From the box's upper left corner, y down.</param>
    internal Vector4 At(Vector2 place, Vector2 size)
    {
        if (IsPlain)
            return Painter.Premultiply(stops[0].Color);
        float t;
        if (IsRadial)
            t = ((place - Center * size) / Vector2.Max(Radius, new(1e-3f))).Length();
        else
        {
            // The line is as long as it takes for the first and the last colour to lie in the corners.
            float length = MathF.Abs(direction.X * size.X) + MathF.Abs(direction.Y * size.Y);
            t = Vector2.Dot(place - size / 2, direction) / Math.Max(length, 1e-3f) + 0.5f;
        }
        int next = 0;
        while (next < stops.Length && stops[next].At < t)
            next++;
        if (next == 0 || next == stops.Length)
            return Painter.Premultiply(stops[Math.Min(next, stops.Length - 1)].Color);
        Stop from = stops[next - 1], to = stops[next];
        return Vector4.Lerp(Painter.Premultiply(from.Color), Painter.Premultiply(to.Color), (t - from.At) / (to.At - from.At));
    }

    /// <summary>
    /// Reads what a style file says: a colour; "90 COLOUR COLOUR" with the angle first; or
    /// "radial 0.5 0 320 150 COLOUR COLOUR" with centre and radii. A place like 55% may follow a colour.
    /// </summary>
    /// <param name="text">The words, parted by spaces.</param>
    /// <param name="color">Reads one colour, so that names can be used; it throws for a wrong one.</param>
    public static Gradient Parse(string text, Func<string, Color> color)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0)
            throw new FormatException("A gradient needs a colour");
        if (words[0] == "radial")
        {
            if (words.Length < 6)
                throw new FormatException($"'{text}': radial needs centre, radii and colours");
            return Radial(new(Number(words[1]), Number(words[2])), new(Number(words[3]), Number(words[4])), ParseStops(words.AsSpan(5), color));
        }
        return float.TryParse(words[0], CultureInfo.InvariantCulture, out float angle)
            ? Linear(angle, ParseStops(words.AsSpan(1), color))
            : Linear(90, ParseStops(words, color));
    }

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static Stop[] ParseStops(ReadOnlySpan<string> words, Func<string, Color> color)
    {
        List<Stop> stops = [];
        foreach (string word in words)
            if (!word.EndsWith('%'))
                stops.Add(new(float.NaN, color(word)));
            else if (stops.Count > 0)
                stops[^1] = stops[^1] with { At = Number(word[..^1]) / 100f };
        if (stops.Count == 0)
            throw new FormatException("A gradient needs a colour");

        // Colours without a place share the way between their neighbours evenly.
        if (float.IsNaN(stops[0].At))
            stops[0] = stops[0] with { At = 0 };
        if (float.IsNaN(stops[^1].At))
            stops[^1] = stops[^1] with { At = 1 };
        for (int i = 1; i < stops.Count; i++)
        {
            if (!float.IsNaN(stops[i].At))
                continue;
            int next = stops.FindIndex(i, static it => !float.IsNaN(it.At));
            stops[i] = stops[i] with { At = stops[i - 1].At + (stops[next].At - stops[i - 1].At) / (next - i + 1) };
        }
        return [.. stops];
    }
}
