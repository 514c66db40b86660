namespace Lumora;

/// <summary>Light on a stage. It counts as layouts do, from the upper left corner of its rectangle with y down.</summary>
public abstract class StageLight : Graphic
{
    protected StageLight() => TakesTouch = false;

    /// <summary>Seconds by which lights move; with low graphics quality they stand still.</summary>
    protected static double Time => Setting.IsLowQuality ? 0 : Clock.OrnamentTime;

    /// <summary>From places on the stage to world space.</summary>
    protected Matrix3x2 ToWorld
    {
        get
        {
            Rect area = CanvasNode!.Rect;
            Matrix4x4 m = Node.LocalToWorld;
            return new(m.M11, m.M12, -m.M21, -m.M22,
                m.M41 + area.XMin * m.M11 + area.YMax * m.M21, m.M42 + area.XMin * m.M12 + area.YMax * m.M22);
        }
    }

    /// <summary>Lays a shape round a place.</summary>
    /// <param name="corners">The four corners of its quad.</param>
    /// <param name="uv">The shape's place in its texture.</param>
    /// <param name="middle">In world space, as are the ways from there to the right and to the lower edge.</param>
    /// <param name="right">Half the width.</param>
    /// <param name="down">Half the height.</param>
    /// <param name="color">Alpha multiplied in.</param>
    protected static void Put(Span<Vertex> corners, in Rect uv, Vector2 middle, Vector2 right, Vector2 down, Vector4 color)
    {
        corners[0] = new(middle - right - down, color, new(uv.XMin, uv.YMin));
        corners[1] = new(middle + right - down, color, new(uv.XMax, uv.YMin));
        corners[2] = new(middle + right + down, color, new(uv.XMax, uv.YMax));
        corners[3] = new(middle - right + down, color, new(uv.XMin, uv.YMax));
    }
}
