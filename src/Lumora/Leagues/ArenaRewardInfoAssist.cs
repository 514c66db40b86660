namespace Lumora;

/// <summary>Tells what the arena is, and what its places bring.</summary>
public static class ArenaRewardInfoAssist
{
    public static IOperation Open() => ViewControl.Ask("Custom/Popup_Arena_Help");
}
