namespace Lumora;

/// <summary>Grants what the server gives and shows it. Nothing is given yet.</summary>
public static class ProvideControl
{
    public static void Open() { }

    public static void Close() { }
}
