/*
 * Fills the target with a painter's triangles, cut into horizontal bands that run in parallel. In
 * each band Draw goes through the batches in their order, since later ones blend over earlier
 * ones, and FillTriangle walks the pixel rows of one triangle, taking texture colours from Sample.
 * The bands write to the same target without a lock because no two share a row. Painter and
 * textures are only read, and must stay unchanged until Draw returns.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>Draws a painter's triangles with the processor, for machines whose graphics card cannot be used.</summary>
internal static class Rasterizer
{
    private const int BandHeight = 16;

    /// <param name="painter">Its corners in pixels of the target already.</param>
    /// <param name="batches">What to draw, with the clip rectangles in pixels.</param>
    public static void Draw(Texture target, Painter painter, IReadOnlyList<(Painter.Batch Batch, Rect Clip)> batches)
    {
        // Rounded up, so that a rest gets a band too: 100 rows make 7 bands, the last with 4 rows.
        int bands = (target.Height + BandHeight - 1) / BandHeight;
        Parallel.For(0, bands, band =>
        {
            Rect rows = new(0, band * BandHeight, target.Width, Math.Min(BandHeight, target.Height - band * BandHeight));
            // Opaque black; each band clears its own rows first, so nothing of the target's
            // earlier content shows through.
            MemoryMarshal.Cast<byte, uint>(target.Pixels.AsSpan()).Slice((int)rows.Y * target.Width, (int)rows.Height * target.Width).Fill(0xFF000000);
            foreach ((Painter.Batch batch, Rect clip) in batches)
            {
                // This cut keeps a band to its own rows; a triangle that spans several bands is
                // set up anew in each.
                Rect visible = clip.Intersect(rows);
                ReadOnlySpan<Vertex> corners = painter.Vertices.Slice(batch.FirstVertex, batch.VertexCount);
                ReadOnlySpan<int> indices = painter.Indices.Slice(batch.FirstIndex, batch.IndexCount);
                if (visible.Width > 0 && visible.Height > 0)
                    for (int i = 0; i < indices.Length; i += 3)
                        FillTriangle(target, batch.Texture, visible, corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]);
            }
        });
    }

    private static void FillTriangle(Texture target, Texture? texture, in Rect clip, Vertex a, Vertex b, Vertex c)
    {
        // From top to bottom: neighbours then compute the edge they share alike and leave no gap.
        if (b.Position.Y < a.Position.Y)
            (a, b) = (b, a);
        if (c.Position.Y < a.Position.Y)
            (a, c) = (c, a);
        if (c.Position.Y < b.Position.Y)
            (b, c) = (c, b);
        // A row counts when its middle lies from a down to just above c: for 2.5 to 5.5 these are
        // rows 2 to 4. Row 5 falls to the triangle below, so none is painted twice.
        int top = (int)Math.Max(clip.YMin, MathF.Ceiling(a.Position.Y - 0.5f)), bottom = (int)Math.Min(clip.YMax, MathF.Ceiling(c.Position.Y - 0.5f));
        Vector2 ab = b.Position - a.Position, ac = c.Position - a.Position;
        // Twice the area, its sign depending on the turning direction; the divisions below cancel
        // the sign, but could not bear a zero.
        float area = ab.X * ac.Y - ab.Y * ac.X;
        if (top >= bottom || Math.Abs(area) < 1e-6f)
            return;

        // How colour and texture place change from one pixel to the next.
        Vector4 colorX = ((b.Color - a.Color) * ac.Y - (c.Color - a.Color) * ab.Y) / area,
            colorY = ((c.Color - a.Color) * ab.X - (b.Color - a.Color) * ac.X) / area;
        Vector2 uvX = ((b.Uv - a.Uv) * ac.Y - (c.Uv - a.Uv) * ab.Y) / area, uvY = ((c.Uv - a.Uv) * ab.X - (b.Uv - a.Uv) * ac.X) / area;

        // Plain areas are white spots of a texture: one look at it is enough.
        if (texture is null || uvX == Vector2.Zero && uvY == Vector2.Zero)
        {
            // Corner colours are scaled by 255 here, as Sample would do, because the blending
            // reckons in bytes.
            Vector4 shade = texture is null ? new(255) : Sample(texture, a.Uv);
            (a.Color, colorX, colorY) = (a.Color * shade, colorX * shade, colorY * shade);
            texture = null;
        }

        Span<Color32> pixels = MemoryMarshal.Cast<byte, Color32>(target.Pixels.AsSpan());
        for (int y = top; y < bottom; y++)
        {
            float middle = y + 0.5f;
            float one = Across(a.Position, c.Position, middle),
                other = middle < b.Position.Y ? Across(a.Position, b.Position, middle) : Across(b.Position, c.Position, middle);
            // Either edge may be the left one. The ends follow the same rule of pixel middles as
            // the rows.
            int left = (int)Math.Max(clip.XMin, MathF.Ceiling(Math.Min(one, other) - 0.5f)),
                right = (int)Math.Min(clip.XMax, MathF.Ceiling(Math.Max(one, other) - 0.5f));
            // Measured from the corner, not from the clip's edge, so that clipping does not shift
            // colours or texture.
            Vector2 from = new Vector2(left + 0.5f, middle) - a.Position;
            Vector4 color = a.Color + colorX * from.X + colorY * from.Y;
            Vector2 uv = a.Uv + uvX * from.X + uvY * from.Y;
            for (int x = left; x < right; x++, color += colorX, uv += uvX)
            {
                Vector4 light = texture is null ? color : color * Sample(texture, uv);
                // Alpha alone is no test: additive colours have an alpha of 0 and still add light.
                if (light == Vector4.Zero)
                    continue;
                ref Color32 pixel = ref pixels[y * target.Width + x];
                // Light is premultiplied: 100 with alpha 128 over 255 gives 100 + 127 = 227.
                // Additive sums can pass 255 and are capped; the half makes the byte cast round.
                Vector4 mixed = Vector4.Min(light + ToVector(pixel) * (1 - light.W / 255), new(255)) + new Vector4(0.5f);
                pixel = new((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z);
            }
        }
    }

    /// <summary>
    /// A level edge would divide by zero.
    /// </summary>
    private static float Across(Vector2 from, Vector2 to, float y) => to.Y == from.Y ? from.X : from.X + (to.X - from.X) * ((y - from.Y) / (to.Y - from.Y));

    /// <summary>Mixes the four nearest pixels.</summary>
    private static Vector4 Sample(Texture texture, Vector2 uv)
    {
        // Pixel middles lie at halves: 0.5 across 4 pixels gives 1.5, an equal mix of pixels 1 and
        // 2.
        float x = uv.X * texture.Width - 0.5f, y = uv.Y * texture.Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        ReadOnlySpan<Color32> pixels = MemoryMarshal.Cast<byte, Color32>(texture.Pixels);
        // So near a pixel's middle, the neighbours would change a channel by about one step of 255
        // per axis.
        if (x - left < 0.004f && y - top < 0.004f)
            return ToVector(pixels[Inside(top, texture.Height, texture.Repeats) * texture.Width + Inside(left, texture.Width, texture.Repeats)]);
        int first = Inside(left, texture.Width, texture.Repeats), second = Inside(left + 1, texture.Width, texture.Repeats);
        int upper = Inside(top, texture.Height, texture.Repeats) * texture.Width, lower = Inside(top + 1, texture.Height, texture.Repeats) * texture.Width;
        return Vector4.Lerp(
            Vector4.Lerp(ToVector(pixels[upper + first]), ToVector(pixels[upper + second]), x - left),
            Vector4.Lerp(ToVector(pixels[lower + first]), ToVector(pixels[lower + second]), x - left), y - top);
    }

    /// <summary>
    /// As uint a negative place becomes huge, so one comparison checks both ends. At size 4, -1
    /// becomes 3 when repeating, else 0.
    /// </summary>
    private static int Inside(int place, int size, bool repeats)
        => (uint)place < (uint)size ? place : repeats ? (place % size + size) % size : Math.Clamp(place, 0, size - 1);

    private static Vector4 ToVector(Color32 color) => new(color.R, color.G, color.B, color.A);
}
