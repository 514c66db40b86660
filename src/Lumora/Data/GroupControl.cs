namespace Lumora;

/// <summary>The catalogue of artist groups.</summary>
public static class GroupControl
{
    public static void SetBuiltIn() { }
}
