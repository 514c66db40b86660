namespace Lumora;

/// <summary>How far a new player has come: this machine knows of the guided play, the server of the first run in the lobby.</summary>
public static class TutorialControl
{
    /// <param name="list">What the server gave for it; null when the call failed.</param>
    public delegate void TntorialStepCompleteCallback(int result, List<ProvideControl.Data>? list);

    private const float FadeSeconds = 1;

    public static TutorialStep Step
    {
        get => UserControl.TutorialStepValue;
        set => UserControl.TutorialStepValue = value;
    }

    /// <summary>The player has a face and the first cards.</summary>
    public static bool IsCompleted => Step >= TutorialStep.PROFILE_SETTING;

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

    /// <summary>Tells the server that a step is done.</summary>
    public static NetworkHandler TutorialStepComplete(TutorialStep step, TntorialStepCompleteCallback? callback)
        => Game.tutorialStepComplete((handle, given) => callback?.Invoke(handle.code, ProvideControl.CreateList(given)), step);
}
