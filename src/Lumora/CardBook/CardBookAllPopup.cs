/*
 * Shows a card book as a recycling list of groups, together with its total count. OnBuild fills
 * both from the given book, and OnRefresh only refreshes the list.
 */
namespace Lumora;

/// <summary>Every card that a card book has room for, group by group.</summary>
public sealed class CardBookAllPopup : Popup<CardBookAllPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>Null shows nothing.</summary>
        public CardBookControl.Info? book;
    }

    private const int CardsPerLine = 10;
    private const float LineHeight = 160;

    public Text count = null!;
    public RecyclingList list = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Given.book is not { } book)
            return;
        count.Value = CardBookControl.CountOf(book.Count, book.MaxCount);
        CardBookControl.GroupItem[] groups = [.. book.Groups];
        float height = list.Template!.CanvasNode!.Size.Y;
        // The template's height covers the first line of ten cards, and each further line adds
        // 160: 10 cards add nothing, 11 add 160 and 25 add 320. Max keeps an empty group at one
        // line. The index is that of the array shown below.
        list.CellSize = i => height + LineHeight * ((Math.Max(groups[i].MaxCount, 1) - 1) / CardsPerLine);
        list.Show(groups, toStart: true);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        list.Refresh();
    }
}
