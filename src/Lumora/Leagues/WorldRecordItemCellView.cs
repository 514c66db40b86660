/*
 * Fills one row of the world record list from a NewWorldRecordPopup.Row. Show sets each part anew,
 * so a cell can be given another row at any time. Whether the deck is open is asked of the popup
 * above, not kept here, and presses go back to that popup with the row shown last.
 */
namespace Lumora;

/// <summary>One of the world's best at a song.</summary>
public sealed class WorldRecordItemCellView : Component, ICell<NewWorldRecordPopup.Row>
{
    public Text rank = null!, score = null!, time = null!;

    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];

    /// <summary>What the place brings.</summary>
    public GoodsView[] rewards = [];

    public Profile profile = null!;
    public NickName nickname = null!;
    public SceneObject selectObj = null!, cardListObj = null!;

    /// <summary>Turns over while the deck is seen.</summary>
    public Node btnCardListObj = null!;

    public CardSmallView[] cards = [];

    /// <summary>Room for the name.</summary>
    public float nameWidth = 220;

    private NewWorldRecordPopup.Row row = null!;

    /// <summary>
    /// Looked up at each use, so the cell must sit beneath a NewWorldRecordPopup before Show runs.
    /// </summary>
    private NewWorldRecordPopup Popup => Object.GetInParents<NewWorldRecordPopup>()!;

    public void Show(NewWorldRecordPopup.Row item)
    {
        row = item;
        rank.SetNumber(item.Place);
        // Places count from 1 and laurels from 0: place 3 lights laurels[2], place 4 lights none.
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(i == item.Place - 1);
        for (int i = 0; i < rewards.Length; i++)
            rewards[i].Show(item.Rewards.ElementAtOrDefault(i));
        profile.UpdateFace(ViewControl.ToProfilePath(item.Ranking.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(item.Ranking.Name, item.Ranking.SpecialUserCode), checkFontSize: true, nameWidth);
        score.SetNumber(item.Ranking.Score, "#,0");
        time.Value = TimeControl.LongDateAndTime(item.Ranking.UpdatedTimeMs.MsToDateTime());
        selectObj.SetActive(item.IsMine);
        bool isOpen = Popup.IsOpen(item);
        cardListObj.SetActive(isOpen);
        btnCardListObj.LocalAngle = isOpen ? 180 : 0;
        for (int i = 0; i < cards.Length; i++)
        {
            // Null, which hides the slot, comes of a closed deck, of a slot past the last card and
            // of a code that Find does not know.
            CardControl.Data? card = isOpen && i < item.Cards.Count ? CardControl.Find(item.Cards[i].cardID) : null;
            cards[i].Object.SetActive(card is not null);
            if (card is not null)
                cards[i].Refresh(ViewControl.SetCardSmall(card, item.Cards[i].grade, item.Cards[i].level));
        }
    }

    // Called by the layout.

    private void CardList_Open() => Popup.OpenCardList(row);

    private void UserProfile_Open() => Popup.ShowUserInfo(row);
}
