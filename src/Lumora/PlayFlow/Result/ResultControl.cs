namespace Lumora;

/// <summary>What a result may bring besides scores. Nothing yet.</summary>
public static class ResultControl
{
    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;

    public static void Close() => IsOpened = false;
}
