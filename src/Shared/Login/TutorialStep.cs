namespace Lumora;

/// <summary>The steps of a new player's first run.</summary>
public enum TutorialStep
{
    NONE = -1,
    AUTOSYNC_PLAY,
    PROFILE_SETTING,
}
