/*
 * Opens the small popups that tell the player of shortages, purchases, failed requests and the
 * state of the arena. The usual path builds a Popup.Params with Texts, Set, Shortage or
 * StoreDetail and gives it to Notice, which opens the Notice1 popup with the callback wrapped by
 * Then. Methods that need another popup, a further hook or a callback of their own call OpenPopup
 * or one of its relatives directly. Two methods also write flags kept elsewhere:
 * Client.exceedMaxCardInventory on closing, and SceneControl.IsEnableBackButton on opening and
 * closing. The returned popup can be null, so test it before use.
 */
using System.Globalization;

namespace com.vexmoor.project.app.control;

// Small notices. Where nothing else is said the callback runs after any close.
public static partial class ViewControl
{
    /// <summary>
    /// The notices built with Shortage differ only in their message; the other three texts are
    /// shared, so a change in Shortage reaches them all.
    /// </summary>
    public static Popup? OpenDiamondShortagePopup(Action? callback) => Notice(Shortage(60403001), callback);
    public static Popup? OpenRhythmPointShortagePopup(Action? callback) => Notice(Shortage(60403002), callback);
    public static Popup? OpenVexaCoinShortagePopup(Action? callback) => Notice(Shortage(21600002), callback);
    public static Popup? OpenHeadphoneShortagePopup(Action? callback) => Notice(Shortage(60403003), callback);
    public static Popup? OpenBuyFailedByInvenFullPopup(Action? callback) => Notice(Shortage(60403004), callback);
    public static Popup? OpenWidestInvenFullPopup(Action? callback) => Notice(Shortage(60403007), callback);
    public static Popup? OpenBuyFailedByMaxCardInvenExpandPopup(Action? callback) => Notice(Shortage(60403005), callback);
    public static Popup? OpenDisableSendGift(Action? callback) => Notice(Shortage(60403006), callback);
    public static Popup? OpenItemUpdatePopup(Action? callback) => Notice(Shortage(21700020), callback);

    public static Popup? OpenBuySucceedPopup(Action? callback) => Notice(Texts(60301001, 60302001, 60303001, 60304001), callback);
    public static Popup? OpenSucceedBuyProfilePopup(Action? callback) => Notice(Texts(60301001, 60302001, 40504005, 60304001), callback);
    public static Popup? OpenCannotBuyProfilePopup(Action? callback) => Notice(Texts(150001001, 60702001, 40504006, 60304001), callback);
    public static Popup? OpenBuyFailedFromChannelPopup(Action? callback) => Notice(Texts(62601001, 62602001, 62603001, 62604001), callback);

    /// <summary>The player's folder cannot be written.</summary>
    public static Popup? OpenNothingSavedPopup(Action? callback) => Notice(Texts(200205001, 200205002, 200205003, 60304001), callback);

    /// <summary>Something of the player could not be read, and begins anew.</summary>
    public static Popup? OpenLostRecordsPopup(string what, Action? callback)
    {
        // The message is a format with a place for what was lost. It must be filled in before
        // Notice gets the parameters, and a missing text would make string.Format throw.
        Popup.Params p = Texts(200205001, 200205021, 200205022, 60304001);
        p.message = string.Format(CultureInfo.CurrentCulture, p.message!, what);
        return Notice(p, callback);
    }

    /// <summary>Nobody who has played here could be saved out of a damaged file.</summary>
    public static Popup? OpenLostPlayersPopup(string file, Action? callback)
    {
        // Folder and name go on lines of their own: saves/a.json becomes "saves" and below it
        // "a.json".
        string place = $"{Path.GetDirectoryName(file)}\n{Path.GetFileName(file)}";
        return OpenPopup("System/Popup_LostPlayers", new() { messageList = [null, place] }, Then(callback));
    }

    /// <summary>The server knows nothing any more of the player who has played here.</summary>
    public static Popup? OpenLostPlayerPopup(Action? callback) => Notice(Texts(200205001, 200205041, 200205043, 60304001), callback);

    /// <summary>The folder of pictures cannot be written.</summary>
    public static Popup? OpenPictureNotSavedPopup(Action? callback) => Notice(Texts(0, 114004103, 120803013, 114004102), callback);

    /// <summary>Without a callback the game starts anew.</summary>
    public static Popup? OpenBuyFailedByExceptPopup(Action? callback) => Notice(Texts(62301001, 62302001, 62303001, 62304001), callback ?? SystemControl.Reset);

    public static Popup? OpenStoreDetailPopup(string text, Action? callback) => Notice(StoreDetail(text), callback);

    /// <summary>The message is seen once its height is known.</summary>
    public static Popup? OpenPopupStoreDetailPopup(string text, Action? callback)
    {
        // Goes past Notice because only OpenPopup takes the last argument, the hook that shows the
        // message again.
        Popup? popup = OpenPopup(Notice1, StoreDetail(text), Then(callback), null, static it => it.VisibleMessage = true);
        // Hides the message after OpenPopup has returned, so the hook above has to run later than
        // this line. If it ran earlier, its true would be overwritten and the message would stay
        // hidden.
        if (popup is not null)
            popup.VisibleMessage = false;
        return popup;
    }

    /// <summary>
    /// The caller chooses the message by its text number; the other texts are fixed.
    /// </summary>
    public static Popup? OpenPointRewardItemDetail(int messageCode, Action? callback) => Notice(Texts(40701001, 181470002, messageCode, 21600000), callback);

    public static Popup? OpenMonthlyAchievementPopup(Action? callback) => Notice(Set(86), callback);

    /// <summary>Also takes back the server's word that the inventory is over its limit.</summary>
    public static void OpenInventoryFullPopup(Action? callback) =>
        OpenPopup("Custom/Popup_Inventory_Full", Texts(100601001, 100602001, 100603001, 100604001), (_, _) =>
    {
        // Cleared on closing, whatever the answer, and before the callback, so code called from
        // there already sees false. Until the popup closes the flag stands.
        Client.exceedMaxCardInventory = false;
        callback?.Invoke();
    });

    /// <summary>Nobody can hold more tickets of a kind.</summary>
    public static Popup? OpenSelectCardFullPopup(Action? callback) => Notice(Texts(90056101, 21704022, 21704023, 100604001), callback);

    /// <summary>
    /// The callback takes a bool, so it goes to OpenNoticePopup as it is, without Then. No popup is
    /// returned.
    /// </summary>
    public static void OpenUnAvailableCard(Action<bool>? callback) => OpenNoticePopup(Set(100), callback);
    /// <summary>
    /// Despite their names, this method and the Inventory ones below only open a notice; they
    /// fetch, equip and lock nothing.
    /// </summary>
    public static Popup? GetUserInfoFailedPopup(Action? callback) => Notice(Set(2055), callback);
    public static Popup? GetUserCardbookInfoFailedPopup(Action? callback) => Notice(Set(2056), callback);
    public static Popup? InventoryThemeEquipFailedPopup(Action? callback) => Notice(Set(2057), callback);
    public static Popup? InventoryAllUnEquipFailedPopup(Action? callback) => Notice(Set(2058), callback);
    public static Popup? OpenUpgradesChangedPopup(Action? callback) => Notice(Texts(52011001, 114004103, 100102030, 114004102), callback);
    public static Popup? InventoryLockFailedPopup(Action? callback) => Notice(Set(2059), callback);
    public static Popup? OpenGetRecordErrorPopup(Action? callback) => Notice(Set(89), callback);

    public static Popup? OpenLiveThemeLivePhotoLoadFailPopup(Action? callback)
    {
        Popup.Params p = Set(99);
        // Both flags must be set before the popup is opened with these parameters. InFront is not
        // used here, as it would set backBtnIsOk and not useBlind.
        p.foremost = p.useBlind = true;
        return OpenPopup("System/Popup_Notice_Blind_1Btn", p, Then(callback));
    }

    /// <summary>
    /// The count is read when the popup is opened, so a later change of UserControl.Mic does not
    /// alter the values passed here.
    /// </summary>
    public static Popup? OpenMicShortagePopup(Action? callback) => Notice(Set(81, UserControl.Mic), callback);
    /// <summary>
    /// The order of the values matters: the maximum comes first, then what the player has.
    /// OpenAlreadyReceivedFreeDailyMICPopup passes them in the same order.
    /// </summary>
    public static Popup? OpenLimitMicPopup(Action? callback) => Notice(InFront(Set(72, UserControl.MaxMicCount, UserControl.Mic)), callback);
    public static Popup? OpenAlreadyReceivedFreeDailyMICPopup(Action? callback) => Notice(InFront(Set(80, UserControl.MaxMicCount, UserControl.Mic)), callback);
    public static Popup? OpenSucceedRecieveFreeMicPopup(int mic, Action? callback) => Notice(Set(76, mic), callback);
    public static Popup? OpenNotATimeReceiveFreeMICPopup(Action? callback) => Notice(InFront(Set(79)), callback);
    /// <summary>
    /// The name is asked for CLASS_M3 whatever the player's own class is;
    /// OpenFailedEntryArenaConditionPopup instead names the class its caller gives.
    /// </summary>
    public static Popup? OpenArenaCanNotEnterTime(Action? callback) => Notice(Set(83, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3)), callback);
    public static Popup? OpenNotEnteredArenaTimePopup(Action? callback) =>
        Notice(InFront(Set(78, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3))), callback);
    public static Popup? OpenFailedEntryArenaConditionPopup(ArenaWeeklyClass arena, Action? callback) =>
        Notice(Set(77, ArenaControl.GetArenaClassName(arena)), callback);
    /// <summary>
    /// The lambda drops the popup's answer, so the callback runs without learning which one it was.
    /// </summary>
    public static Popup? OpenArenaIsNotProgress(string msg, Action? callback) => OpenLocalePopup(82, msg, _ => callback?.Invoke());
    /// <summary>
    /// Uses the number 78 like OpenNotEnteredArenaTimePopup, but without the flags of InFront.
    /// </summary>
    public static Popup? OpenArenaEnterEndTimePopup(Action? callback) =>
        OpenLocalePopupMessageFormat(78, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3), _ => callback?.Invoke());
    public static Popup? OpenArenaEndCalculatingPopup(Action? callback) => Notice(Texts(60601001, 60602001, 60603003, 60604001), callback);
    public static Popup? OpenArenaCoinShortagePopup(Action? callback) => Notice(Set(73), callback);

    /// <summary>The back key works while it is open, on a screen where it otherwise does not.</summary>
    public static Popup? OpenNeedPolicyCheckAgreePopup(Action? callback)
    {
        // Call this only where the back key is off: closing sets the flag to false and does not
        // bring back an earlier value.
        SceneControl.IsEnableBackButton = true;
        return Notice(Texts(120803006, 120803007, 120803008, 120803009), () =>
        {
            callback?.Invoke();
            // Comes after the callback, so the key still works while that runs, and a value the
            // callback sets is overwritten.
            SceneControl.IsEnableBackButton = false;
        });
    }

    /// <summary>
    /// The common way out for notices with a plain Action. A change of popup or of callback
    /// handling here reaches every method that ends in it.
    /// </summary>
    private static Popup? Notice(Popup.Params p, Action? callback) => OpenPopup(Notice1, p, Then(callback));

    private static Popup.Params Shortage(int message) => Texts(60401001, 60402001, message, 60404001);

    /// <summary>
    /// The text comes ready from the caller, so 0 stands in the message's place and the message is
    /// set afterwards.
    /// </summary>
    private static Popup.Params StoreDetail(string text)
    {
        Popup.Params p = Texts(63201001, 63202001, 0, 63204001);
        p.message = text;
        return p;
    }

    /// <summary>
    /// Returns the parameters so that it can be wrapped around Set in one expression. It must be
    /// applied before the popup is opened.
    /// </summary>
    private static Popup.Params InFront(Popup.Params p)
    {
        p.foremost = p.backBtnIsOk = true;
        return p;
    }
}
