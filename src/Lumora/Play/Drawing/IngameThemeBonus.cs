namespace Lumora;

/// <summary>The short show of the deck before a song.</summary>
public class IngameThemeBonus : NView
{
    public bool IsOpened => false;

    /// <param name="themeLevel">0 to 3.</param>
    public void Open(int themeLevel) { }

    public void Play() { }

    public void Close() { }
}
