namespace Lumora;

/// <summary>Colours for the texts of developers.</summary>
public static class DebugTintColor
{
    public static string TintOrange(string text) => $"<color=orange>{text}</color>";

    public static string TintYellow(string text) => $"<color=yellow>{text}</color>";
}
