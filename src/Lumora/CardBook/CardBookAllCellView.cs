/*
 * Fills a cell with a group's name, its count out of the maximum, and the cards of its sets joined
 * into one run, without those that their set leaves out.
 */
namespace Lumora;

/// <summary>The cards of one group, without their sets.</summary>
public sealed class CardBookAllCellView : Component, ICell<CardBookControl.GroupItem>
{
    public Text groupName = null!, count = null!;
    public CardPlaces cards = null!;

    public void Show(CardBookControl.GroupItem item)
    {
        groupName.Value = item.Group.Name;
        count.Value = CardBookControl.CountOf(item.Count, item.MaxCount);
        cards.Show([.. item.ThemeList.SelectMany(static set => set.Cards.Where(it => !set.IsLeftOut(it)))], canLook: false);
    }
}
