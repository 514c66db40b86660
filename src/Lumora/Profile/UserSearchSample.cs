/*
 * Opens the nickname search with a query already given, then fills its list with six invented
 * players who have nothing set but a nickname.
 */
namespace Lumora;

internal static class UserSearchSample
{
    [Sample("Custom/Popup_Info_UserSearch")]
    private static void Found(SceneObject shown)
    {
        InputPopup.Params p = NicknameInput.Ask(null, "ルミ");
        p.recycle = false;
        string[] names = ["ルミ", "ルミナ", "ルミエール", "ほしルミ", "ルミちゃん", "ルミカ"];
        shown.Get<Popup>()!.Open(p, null,
            it => ((InfoUserSearchPopup)it).RefreshScroller([.. names.Select(static name => new SearchUserInfo { nickname = name })]), null, false);
    }
}
