namespace Lumora;

/// <summary>The kinds of machines that the game runs on, as the server numbers them.</summary>
public enum Channel
{
    KILN3D,
    IOS,
    ANDROID,
    COMMON,
}
