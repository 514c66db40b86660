namespace Lumora;

/// <summary>The artist catalogue.</summary>
public static class ArtistControl
{
    public static void SetBuiltIn() { }
}
