namespace Lumora;

/// <summary>One player in a list: face and name.</summary>
public sealed class UserSearchItemView : Component, ICell<SearchUserInfo>
{
    public Image picture = null!;
    public Text heading = null!;

    private SearchUserInfo user = null!;

    public void Show(SearchUserInfo item)
    {
        user = item;
        heading.Value = item.nickname;
        DeliveredPicture.On(picture).Show(ProfileControl.Find(item.profileImage ?? -1)?.ProfileImagePath);
    }

    public void OnClickSlot() => Object.GetInParents<InfoUserSearchPopup>()!.OnSelect(user);
}
