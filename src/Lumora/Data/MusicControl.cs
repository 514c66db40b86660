namespace Lumora;

/// <summary>The music catalogue.</summary>
public static class MusicControl
{
    public static void SetBuiltIn() { }
}
