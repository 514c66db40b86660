namespace com.vexmoor.project.app.control;

public static partial class ViewControl
{
    /// <summary>Asks before something is bought. Who confirms although there is too little wants to get more.</summary>
    public static PopupAnswer OpenStoreBuyPopup(StoreBuyPopup.Params p) => Ask(p.IsPayShortage ? "Custom/Popup_Store_Buy_Short" : "Custom/Popup_Store_Buy", p);

    /// <summary>What there is to know about a product, with its picture.</summary>
    public static PopupAnswer OpenStoreDetailPopup(StoreDetailPopup.Params p) => Ask("Custom/Popup_Store_Detail", p);

    /// <summary>Asks before an offer is bought that holds what the player has already.</summary>
    public static PopupAnswer OpenDuplicateRewardNoticePopup(IEnumerable<DuplicateItem> duplicateItems) => Ask("Custom/Popup_Reward_Notice", new()
    {
        message = string.Join('\n', duplicateItems.Select(static it => it switch
        {
            { bgCode: { } background } => LobbyBgDataControl.Find((short)background)?.ItemName,
            { profileCode: { } picture } => ProfileControl.Find(picture)?.Name,
            _ => null,
        }).OfType<string>()),
    });

    /// <summary>Asks whether to buy what the player has in part.</summary>
    /// <param name="owned">A line for each kind.</param>
    public static PopupAnswer OpenDuplicateItemInfoPopup(IEnumerable<string> owned) =>
        Ask("Custom/Popup_LiveTheme_Owned", new() { message = string.Join('\n', owned) });

    /// <summary>The memberships that run.</summary>
    public static Popup? OpenMembershipPopup(Action? callback) => OpenPopup("Custom/Popup_Info_Membership", new(), (_, _) => callback?.Invoke());
}
