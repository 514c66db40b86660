using System.Numerics;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>
/// One corner as the renderer takes it. The colour is multiplied by alpha; alpha 0 with a colour left adds light,
/// which is how ordinary and additive pictures share one batch.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector4 color, Vector2 uv)
{
    public Vector2 Position = position;
    public Vector4 Color = color;
    public Vector2 Uv = uv;
}
