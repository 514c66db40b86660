namespace Lumora;

/// <summary>Help in pages. There is none yet.</summary>
public static class PopupHelpAssist
{
    public static void Open(short helpCode, Action? callback) => callback?.Invoke();
}
