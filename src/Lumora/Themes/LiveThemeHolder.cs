namespace Lumora;

/// <summary>The place of a member's card, to be pressed.</summary>
public sealed class LiveThemeHolder : Component
{
    public LiveThemeCardSmallView card = null!;

    /// <summary>Null where the theme has no card.</summary>
    public LiveThemeControl.ThemeCardItem? Item { get; private set; }

    /// <summary>Gives each card a place like this one.</summary>
    /// <param name="made">Those that there are.</param>
    /// <param name="cards">By the places of the members.</param>
    /// <param name="selected">The code of a card to mark.</param>
    public void ShowAll(List<LiveThemeHolder> made, LiveThemeControl.ThemeCardItem?[] cards, short selected = -1)
    {
        if (made.Count == 0)
            made.Add(this);
        while (made.Count < cards.Length)
            made.Add(Object.Clone().Get<LiveThemeHolder>()!);
        foreach ((int i, LiveThemeHolder it) in made.Index())
        {
            it.Object.SetActive(i < cards.Length);
            if (i < cards.Length)
                it.Show(cards[i], cards[i]?.CardID == selected);
        }
    }

    private void Show(LiveThemeControl.ThemeCardItem? item, bool isSelected)
    {
        Item = item;
        card.Refresh(ViewControl.GetSmallLiveThemeViewData(item));
        card.IsSelected = isSelected;
    }
}
