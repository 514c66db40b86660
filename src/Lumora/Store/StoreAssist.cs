namespace Lumora;

/// <summary>The shop.</summary>
public sealed class StoreAssist
{
    public static StoreAssist? Instance { get; private set; }

    public static bool IsViewingStore => false;

    public void ResetAudio() { }
}
