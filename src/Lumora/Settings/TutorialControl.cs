namespace Lumora;

/// <summary>What a new player has been shown. Everybody counts as experienced yet.</summary>
public static class TutorialControl
{
    public static bool IsCompleted => true;

    public static void Open() { }

    public static void Close() { }
}
