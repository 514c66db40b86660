/*
 * Fills a row with one player's name and face, and keeps that player so that a click can hand it
 * to the InfoUserSearchPopup above the row.
 */
namespace Lumora;

/// <summary>One player in a list: face and name.</summary>
public sealed class UserSearchItemView : Component, ICell<SearchUserInfo>
{
    public Profile picture = null!;
    public NickName nickname = null!;

    private SearchUserInfo user = null!;

    public void Show(SearchUserInfo item)
    {
        user = item;
        nickname.SetNickName(new(item.nickname));
        picture.UpdateFace(ViewControl.ToProfilePath(item.profileImage));
    }

    public void OnClickSlot() => Object.GetInParents<InfoUserSearchPopup>()!.OnSelect(user);
}
