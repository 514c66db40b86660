namespace Kiln;

/// <summary>Fingers, mouse and keys of this frame.</summary>
public static class DeviceInput
{
    internal static void BeginFrame() { }

    internal static void EndFrame() { }

    internal static void Reset() { }
}
