namespace Lumora;

/// <summary>What a new player has been shown. Everybody counts as experienced yet.</summary>
public static class TutorialControl
{
    /// <param name="list">What the server gave for it; null when the call failed.</param>
    public delegate void TntorialStepCompleteCallback(int result, List<ProvideControl.Data>? list);

    private const float FadeSeconds = 1;

    public static bool IsCompleted => true;

    /// <summary>The guided first play was played to its end on this device.</summary>
    public static bool InGameTutorialDone
    {
        get => Prefs.GetInt("INGAME_TUTORIAL_DONE") == 1;
        set => Prefs.SetInt("INGAME_TUTORIAL_DONE", value ? 1 : 0);
    }

    /// <summary>Leads into the guided first play, which comes back to the title.</summary>
    /// <returns>False when it was played before, and nothing happens.</returns>
    public static bool PlayInGameTutorial()
    {
        if (InGameTutorialDone)
            return false;
        SceneControl.IsTutorialBackbuttonLock = true;
        Fade.Out(Color.Black, FadeSeconds, static () => GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Tutorial, SceneControl.SCENE_TYPE.Title), 0);
        return true;
    }

    public static void Open() { }

    public static void Close() { }

    /// <summary>Tells the server that a step is done.</summary>
    public static void TutorialStepComplete(TutorialStep step, TntorialStepCompleteCallback? callback) => callback?.Invoke(GameControl.Succeeded, []);
}
