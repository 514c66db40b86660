namespace Lumora;

/// <summary>Grants what the server gives and shows it. Nothing is given yet.</summary>
public static class ProvideControl
{
    /// <summary>One thing that was given.</summary>
    public sealed class Data;

    public static void Open() { }

    public static void Close() { }
}
