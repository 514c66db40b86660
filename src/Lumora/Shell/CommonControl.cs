namespace Lumora;

/// <summary>Common values that the server sets.</summary>
public static class CommonControl
{
    /// <summary>0 for a code without a row.</summary>
    public static int GetValue(short code, int index) => 0;
}
