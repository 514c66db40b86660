using System.Numerics;
using System.Runtime.CompilerServices;

namespace Kiln;

/// <summary>Stretches a mask over a rectangle and colours its corners.</summary>
internal static class BoxMesh
{
    /// <summary>Gradients that no straight cut can follow are approached by this many fields in each direction.</summary>
    private const int FineSteps = 24;

    private const int MostCuts = 64;

    /// <summary>One colour all over the mask.</summary>
    /// <param name="area">The box in the space of <paramref name="toWorld"/>.</param>
    /// <param name="color">As <see cref="Painter.Premultiply"/> gives it.</param>
    /// <param name="hollow">Leaves out the middle, where lines and shadows have nothing.</param>
    [SkipLocalsInit]
    public static void Draw(Painter painter, BoxMask mask, in Rect area, in Matrix4x4 toWorld, Vector4 color, bool hollow = false)
    {
        Span<float> across = stackalloc float[4], down = stackalloc float[4];
        across = across[..CutEdges(across, area.Width, mask.Margin.X, mask.Half.X)];
        down = down[..CutEdges(down, area.Height, mask.Margin.Y, mask.Half.Y)];
        Place(painter, mask, area, toWorld, across, down, color, hollow);
    }

    /// <param name="fill">Colours over the box.</param>
    /// <param name="next">Colours into which they are changing.</param>
    /// <param name="change">How far they have come, 0 to 1.</param>
    /// <param name="tint">Multiplied in.</param>
    [SkipLocalsInit]
    public static void Draw(Painter painter, BoxMask mask, in Rect area, in Matrix4x4 toWorld, Gradient fill, Gradient next, float change, Vector4 tint)
    {
        if (fill.IsPlain && (change <= 0 || next.IsPlain))
        {
            Draw(painter, mask, area, toWorld, ColorAt(fill, next, change, default, default) * tint);
            return;
        }
        Span<float> across = stackalloc float[MostCuts], down = stackalloc float[MostCuts];
        int columns = CutEdges(across, area.Width, mask.Margin.X, mask.Half.X), rows = CutEdges(down, area.Height, mask.Margin.Y, mask.Half.Y);
        CutFill(fill, across, ref columns, down, ref rows, area.Size);
        if (change > 0)
            CutFill(next, across, ref columns, down, ref rows, area.Size);
        Span<Vertex> corners = Place(painter, mask, area, toWorld, across[..columns], down[..rows], default, hollow: false);
        for (int row = 0, i = 0; row < rows; row++)
            for (int column = 0; column < columns; column++, i++)
                corners[i].Color = ColorAt(fill, next, change, new(across[column], down[row]), area.Size) * tint;
    }

    private static Vector4 ColorAt(Gradient fill, Gradient next, float change, Vector2 place, Vector2 size)
        => change <= 0 ? fill.At(place, size) : Vector4.Lerp(fill.At(place, size), next.At(place, size), change);

    /// <summary>Lays the corners at the cuts, which count from the box's upper left corner.</summary>
    [SkipLocalsInit]
    private static Span<Vertex> Place(Painter painter, BoxMask mask, in Rect area, in Matrix4x4 toWorld, ReadOnlySpan<float> across, ReadOnlySpan<float> down,
        Vector4 color, bool hollow)
    {
        Span<Vertex> corners = Grid.Add(painter, mask.Texture, across.Length, down.Length, hollow);
        Span<float> u = stackalloc float[across.Length];
        for (int column = 0; column < across.Length; column++)
            u[column] = mask.UvStart.X + Unstretch(across[column], area.Width, mask.Margin.X, mask.Half.X) * mask.UvPerUnit.X;

        Vector2 right = new(toWorld.M11, toWorld.M12), up = new(toWorld.M21, toWorld.M22);
        Vector2 origin = new Vector2(toWorld.M41, toWorld.M42) + right * area.XMin + up * area.YMax;
        for (int row = 0, i = 0; row < down.Length; row++)
        {
            float v = mask.UvStart.Y + Unstretch(down[row], area.Height, mask.Margin.Y, mask.Half.Y) * mask.UvPerUnit.Y;
            Vector2 left = origin - up * down[row];
            for (int column = 0; column < across.Length; column++, i++)
                corners[i] = new(left + right * across[column], color, new(u[column], v));
        }
        return corners;
    }

    /// <summary>Nine parts: the outer ones keep their size, the middle is stretched.</summary>
    private static int CutEdges(Span<float> cuts, float length, float margin, float half)
    {
        float corner = Math.Min(half - margin, length / 2);
        int count = 0;
        cuts[count++] = -margin;
        cuts[count++] = corner;
        // Also where nothing is left between them: a box that breathes keeps its number of parts.
        cuts[count++] = length - corner;
        cuts[count++] = length + margin;
        return count;
    }

    /// <summary>Where a place of the box lies on the mask, in logical pixels from the mask's edge.</summary>
    private static float Unstretch(float place, float length, float margin, float half)
        => place <= length / 2 ? Math.Min(place + margin, half) : 2 * half - Math.Min(length + margin - place, half);

    private static void CutFill(Gradient fill, Span<float> across, ref int columns, Span<float> down, ref int rows, Vector2 size)
    {
        if (fill.IsPlain)
            return;
        if (fill.IsRadial)
        {
            Vector2 center = fill.Center * size, step = fill.Radius * 2 / FineSteps;
            for (int i = 0; i <= FineSteps; i++)
            {
                Insert(across, ref columns, center.X - fill.Radius.X + i * step.X, size.X);
                Insert(down, ref rows, center.Y - fill.Radius.Y + i * step.Y, size.Y);
            }
            return;
        }
        if (fill.Angle % 90 != 0)
        {
            // Two colours from corner to corner change evenly over any triangle.
            for (int i = 1; i < FineSteps && fill.Stops is not [{ At: 0 }, { At: 1 }]; i++)
            {
                Insert(across, ref columns, size.X * i / FineSteps, size.X);
                Insert(down, ref rows, size.Y * i / FineSteps, size.Y);
            }
            return;
        }
        float turn = (fill.Angle % 360 + 360) % 360;
        foreach (Gradient.Stop stop in fill.Stops)
            if (turn is 90 or 270)
                Insert(across, ref columns, size.X * (turn == 90 ? stop.At : 1 - stop.At), size.X);
            else
                Insert(down, ref rows, size.Y * (turn == 180 ? stop.At : 1 - stop.At), size.Y);
    }

    private static void Insert(Span<float> cuts, ref int count, float at, float length)
    {
        if (at <= 0 || at >= length || count == MostCuts)
            return;
        int place = count;
        while (cuts[place - 1] > at)
            place--;
        if (at - cuts[place - 1] < 0.01f || cuts[place] - at < 0.01f)
            return;
        cuts[place..count].CopyTo(cuts[(place + 1)..]);
        cuts[place] = at;
        count++;
    }
}
