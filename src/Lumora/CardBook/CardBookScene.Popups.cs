/*
 * Decides what a chosen group opens. A larger unit leads to a list of its members, and the member
 * picked there goes through OpenGroup again; a group that is not displayed now only has the
 * favourites checked; the rest get the detail popup. From there a card may lead to OpenStage,
 * which leaves the scene after noting the tab and page that OnOpen restores.
 */
using GroupItem = Lumora.CardBookControl.GroupItem;
using TABTYPE = Lumora.CardBookView.TABTYPE;

namespace Lumora;

// What opens over the card book.
public partial class CardBookScene
{
    /// <summary>The cards of the shop.</summary>
    internal static void OpenStore(Action? callback) => StoreAssist.Open(StorePopup.TYPE.CardPack, callback, null, PaymentCategory.MAX, -1);

    /// <summary>Shows a card on the stage of its set, from where the player comes back to this page.</summary>
    internal void OpenStage(CardBookControl.CardItem slot)
    {
        (CardBookControl.IsCardbookTapGroup, CardBookControl.GroupPageValue) = (view.Tab == TABTYPE.GROUP_VIEW, page);
        // The group, card and scroll offset were already stored by the detail popup before it
        // called this.
        InventoryControl.SetSelectedSpecialTypeCard(slot.Data.Code, slot.Grade);
        LeaveFor(SceneControl.SCENE_TYPE.CardDetail);
    }

    /// <summary>
    /// Null does nothing, so callers can pass on a cancelled choice or an empty LastOpenGroup.
    /// </summary>
    private void OpenGroup(GroupItem? group)
    {
        if (group is { SubGroupList: { } members })
            OpenSelectSubGroup(group.GroupName, members);
        else if (group is { Group: var data } && !data.IsDisplayed(TimeControl.CurrentTime))
            CardBookControl.DisplayCheckFavoriteList();
        else if (group is not null)
            ViewControl.OpenPopup("Custom/Popup_CardBook_Detail", new CardBookDetailPopup.Params { title = group.Group.Name, group = group, isMe = IsMe },
                (_, _) =>
            {
                if (!IsMe)
                    return;
                // The order matters: CheckNewMarks reads IsNew of the groups, and Refresh draws
                // the marks it has set.
                group.HideNew();
                CardBookControl.CheckNewMarks();
                Refresh();
            });
    }

    private void OpenSelectSubGroup(string name, List<GroupItem> members) =>
        ViewControl.OpenPopup("Custom/Popup_CardBook_SelectSubGroup", new ChangeGroupPopup.Params
    {
        title = name,
        itemCount = members.Count,
        createItemCallback = (_, index, item) => item.Get<CardBookGroupCellView>()!.Show(members[index]),
        groupClickedCallback = (popup, index, _) =>
        {
            popup.Close();
            OpenGroup(members[index]);
        },
    }, null);
}
