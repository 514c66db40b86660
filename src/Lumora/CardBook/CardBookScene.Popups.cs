using GroupItem = Lumora.CardBookControl.GroupItem;

namespace Lumora;

// What opens over the card book.
public partial class CardBookScene
{
    /// <summary>The cards of the shop.</summary>
    internal static void OpenStore(Action? callback) => StoreAssist.Open(StorePopup.TYPE.CardPack, callback, null, PaymentCategory.MAX, -1);

    /// <summary>Tells of the artist of a card, and shows the card as large as it can be.</summary>
    internal static void OpenCardInfo(CardBookControl.CardItem slot, Action callback) => CardInfoPopup.Open(slot.Data, ViewControl.SetCardLarge(slot.Data, slot.Grade, 0), IsMe, callback);

    private void OpenGroup(GroupItem? group)
    {
        if (group is { SubGroupList: { } members })
            OpenSelectSubGroup(group.GroupName, members);
        else if (group is { Group: var data } && !data.IsDisplayed(TimeControl.CurrentTime))
            CardBookControl.DisplayCheckFavoriteList();
        else if (group is not null)
            ViewControl.OpenPopup("Custom/Popup_CardBook_Detail", new CardBookDetailPopup.Params { title = group.Group.Name, group = group, isMe = IsMe }, (_, _) =>
            {
                if (!IsMe)
                    return;
                group.HideNew();
                CardBookControl.CheckNewMarks();
                Refresh();
            });
    }

    private void OpenSelectSubGroup(string name, List<GroupItem> members) => ViewControl.OpenPopup("Custom/Popup_CardBook_SelectSubGroup", new ChangeGroupPopup.Params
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
