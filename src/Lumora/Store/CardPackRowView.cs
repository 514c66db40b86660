/*
 * Draws a row by switching on one of three parts, which PartOf picks from the field that is
 * filled. HeightOf uses the same choice, so the measured height belongs to the part that is shown.
 */
namespace Lumora;

/// <summary>Shows a line of a pack's preview in the part that is made for its kind.</summary>
public sealed class CardPackRowView : Component, ICell<CardPackRow>
{
    public SceneObject groupBox = null!, cardsBox = null!;
    public Emblem emblem = null!;
    public Text groupName = null!, setName = null!;
    public CardSmallView[] cards = [];

    public float HeightOf(CardPackRow row) => PartOf(row).CanvasNode!.Size.Y;

    public void Show(CardPackRow item)
    {
        SceneObject shown = PartOf(item);
        foreach (SceneObject part in new[] { groupBox, setName.Object, cardsBox })
            part.SetActive(part == shown);
        emblem.UpdateEmblem(item.Group?.EmblemImagePath);
        groupName.Value = item.Group?.Name ?? "";
        setName.Value = item.Set?.Name ?? "";
        // Each slot is set, filled or not: with 5 views and a line of 2 cards, indexes 2 to 4 give
        // null and are hidden.
        for (int i = 0; i < cards.Length; i++)
        {
            CardControl.Data? card = item.Cards?.ElementAtOrDefault(i);
            cards[i].Object.SetActive(card is not null);
            if (card is not null)
                cards[i].RefreshWithMark(ViewControl.SetCardSmall(card, CardGrade.NON, level: 0));
        }
    }

    /// <summary>
    /// Group is tested before Set; a row with neither counts as cards.
    /// </summary>
    private SceneObject PartOf(CardPackRow row) => row.Group is not null ? groupBox : row.Set is not null ? setName.Object : cardsBox;
}
