namespace Kiln;

/// <summary>Draws all layers of a frame, back to front.</summary>
public static class Renderer
{
    private static readonly Painter Painter = new();

    internal static void DrawFrame()
    {
    }
}
