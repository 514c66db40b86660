namespace Lumora;

/// <summary>The place of a member's card on a page of the theme book.</summary>
public sealed class LiveThemeHolder : Component
{
    public LiveThemeCardSmallView card = null!;

    /// <summary>Null where the theme has no card.</summary>
    public LiveThemeControl.ThemeCardItem? Item { get; private set; }

    public void Show(LiveThemeControl.ThemeCardItem? item, bool isSelected)
    {
        Item = item;
        card.Refresh(ViewControl.GetSmallLiveThemeViewData(item));
        card.IsSelected = isSelected;
    }
}
