namespace Lumora;

/// <summary>A double page of the theme book.</summary>
public sealed class LiveThemeCellView : Component, ICell<LiveThemeControl.LiveThemeItem[]>
{
    public LiveThemeItemView[] halves = [];

    /// <param name="item">One theme or two.</param>
    public void Show(LiveThemeControl.LiveThemeItem[] item)
    {
        for (int i = 0; i < halves.Length; i++)
            halves[i].Show(item.ElementAtOrDefault(i));
    }
}
