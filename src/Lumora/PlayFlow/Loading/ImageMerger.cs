namespace Lumora;

/// <summary>
/// Writes a rectangle of pixels from one picture into another. Pixels lie row after row; whoever calls sees to it that
/// the rectangle lies within both pictures.
/// </summary>
public static class ImageMerger
{
    public static Color32[] SetPixels32_src32(Color32[] colors, int colorsWidth, int x, int y, int w, int h, Color32[] colors_src, int src_x, int src_y,
        int src_w)
    {
        for (int row = 0; row < h; row++)
            colors_src.AsSpan(src_x + (src_y + row) * src_w, w).CopyTo(colors.AsSpan(x + (y + row) * colorsWidth, w));
        return colors;
    }

    /// <summary>The same for pictures that came without alpha.</summary>
    public static Color32[] SetPixels32_src24(Color32[] colors, int colorsWidth, int x, int y, int w, int h, Color32[] colors_src, int src_x, int src_y,
        int src_w) =>
        SetPixels32_src32(colors, colorsWidth, x, y, w, h, colors_src, src_x, src_y, src_w);

    /// <summary>Lays the source over an opaque picture.</summary>
    public static Color32[] SetPixels32_AlphaBlending_src32_NoDestAlpha(Color32[] colors, int colorsWidth, int x, int y, int w, int h, Color32[] colors_src,
        int src_x, int src_y, int src_w)
    {
        for (int row = 0; row < h; row++)
            for (int column = 0; column < w; column++)
            {
                ref Color32 to = ref colors[x + column + (y + row) * colorsWidth];
                Color32 from = colors_src[src_x + column + (src_y + row) * src_w];
                float a = from.A * 0.003921569f;
                to = new(Mix(from.R, to.R), Mix(from.G, to.G), Mix(from.B, to.B), 255);

                byte Mix(byte above, byte below) => (byte)(a * above + (1f - a) * below);
            }
        return colors;
    }
}
