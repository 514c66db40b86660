namespace Lumora;

/// <summary>Explains a scene to those who see it for the first time. There are no pictures for it yet.</summary>
public static class HelpAssist
{
    /// <param name="callback">Whoever calls goes on then.</param>
    public static void Open(HelpControl.STATE state, Action? callback) => callback?.Invoke();
}
