namespace Kiln;

/// <summary>Offers each touch to the front-most canvas element below it.</summary>
public static class CanvasInput
{
    internal static void Dispatch() { }

    internal static void Reset() { }
}
