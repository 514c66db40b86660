namespace Lumora;

/// <summary>The first run in the lobby: a face, and the first cards. Nobody goes through it yet.</summary>
public static class TutorialAssist
{
    /// <param name="callback">Told once; true when the game has to go back to the title.</param>
    public static void Open(Action<bool>? callback) => callback?.Invoke(false);
}
