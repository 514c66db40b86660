/*
 * Draws a picture as up to nine quads, three rows of three, so that only the edges and the middle
 * stretch. The border getter measures the fixed widths between the picture's outer and inner
 * rectangles. OnFill turns them into shares of the widget's size and gives each cell its part of
 * the texture.
 */
namespace Lumora;

/// <summary>A frame of any size: the borders of the picture keep their width, what lies between is stretched.</summary>
public class UISlicedSprite : UISprite
{
    public override Vector4 border
    {
        get
        {
            if (sprite is not { } it || !atlas.IsAlive())
                return Vector4.Zero;
            Rect inner = it.inner, all = it.outer;
            // Left, bottom, right, top: atlas y grows downwards, so the YMax side is the bottom.
            return new Vector4(inner.XMin - all.XMin, all.YMax - inner.YMax, all.XMax - inner.XMax, inner.YMin - all.YMin) * atlas.pixelSize;
        }
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (sprite is not { } it)
            return;
        Vector3 size = TESSELExtension.LastWidgetScale(this);
        // The scale enlarges a quad of size 1, so a border of 10 on a width of 200 becomes 0.05.
        // Size 0 would divide by zero.
        Vector4 width = size.X == 0 || size.Y == 0 ? default : border / new Vector4(size.X, size.Y, size.X, size.Y);
        // A frame smaller than both its borders shrinks them alike.
        width /= Math.Max(1, Math.Max(width.X + width.Z, width.Y + width.W));
        Rect inner = atlas!.ToTexCoords(it.inner), all = outerUV;
        ReadOnlySpan<float> x = [0, width.X, 1 - width.Z, 1], y = [-1, -1 + width.Y, -width.W, 0];
        ReadOnlySpan<float> u = [all.XMin, inner.XMin, inner.XMax, all.XMax], v = [all.YMin, inner.YMin, inner.YMax, all.YMax];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                // A border of 0 leaves its cells empty; without borders only the middle quad is
                // written.
                if (x[column] >= x[column + 1] || y[row] >= y[row + 1])
                    continue;
                Span<Vector3> places = verts.AddSlots(4);
                Span<Vector2> points = uvs.AddSlots(4);
                for (int i = 0; i < 4; i++)
                {
                    // Upper right, lower right, lower left, upper left.
                    int right = column + (i < 2 ? 1 : 0), up = row + (i is 0 or 3 ? 1 : 0);
                    places[i] = new(x[right], y[up], 0);
                    points[i] = new(u[right], v[up]);
                }
                cols.AddSlots(4).Fill(color);
            }
    }

    protected override int CalcVertexCapacity() => 9 * 4;
}
