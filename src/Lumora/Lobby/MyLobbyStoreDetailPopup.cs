/*
 * Previews one offered background and gives it a single button whose label and effect both follow
 * from the offer's status: buy, put up, take down, visit the event or just close. A press first
 * checks Obstacle, then runs Act, which reads the status anew and ends in ShowStatus unless the
 * popup closes. The toggle for the player's card goes its own way through ChangeLeader, which also
 * ends in ShowStatus.
 */
using System.Collections;
using BgStatus = Lumora.LobbyBgStoreDataControl.BgStatus;

namespace Lumora;

/// <summary>A background on sale as the lobby would show it, and the one thing that the player can do with it now.</summary>
public sealed class MyLobbyStoreDetailPopup : Popup<MyLobbyStoreDetailPopup.Params>
{
    private const int NoMore = 40103086, NoLess = 40103087, Up = 181413025, Down = 181413026, NowLeader = 91000065, NoLeader = 91000066;
    private const int OK = 30124001, Buy = 181413019, GoToEvent = 181413020, TakeDown = 181413021, PutUp = 181413022;

    public new sealed class Params : Popup.Params
    {
        public LobbyBgStoreDataControl.Data offer = null!;
    }

    public LobbyPicture preview = null!;

    /// <summary>Badge, price and whether the player has it, as in the list.</summary>
    public MyLobbyBgStroreItem panel = null!;

    public Emblem profile = null!;
    public Text infoDec = null!;

    /// <summary>Shows the background on the player's card.</summary>
    public Toggle leaderBGToggle = null!;

    public CanvasGroup btnBuy = null!;
    public Text btnBuyText = null!;

    private LobbyBgStoreDataControl.Data Offer => Given.offer;

    /// <summary>
    /// MyLobbyControl.changeLobbyBgList alters this list only when the server agrees. With a limit
    /// of 5 and 5 up, Obstacle gives NoMore for an owned one; with 1 up, it gives NoLess for the
    /// one in use.
    /// </summary>
    private static int UpCount => UserControl.MyLobbySlide.Count;

    /// <summary>The lobby can neither be empty nor show any number of them.</summary>
    private int Obstacle => Offer.Status switch
    {
        BgStatus.Have when UpCount >= MyLobbyControl.MaxEquipBGCount => NoMore,
        BgStatus.Using when UpCount < 2 => NoLess,
        _ => 0,
    };

    protected override void OnBuild()
    {
        base.OnBuild();
        // Without background data the preview, title and emblem are not set here; description and
        // status still are.
        if (Offer.Background is { } background)
        {
            preview.Try(background);
            TitleString = background.BgName;
            profile.UpdateEmblem(InventoryControl.FindToGroupItem(background.GroupID)?.GroupEmblemPath);
        }
        infoDec.Value = Offer.Description;
        ShowStatus();
    }

    private void ShowStatus()
    {
        BgStatus status = Offer.Status;
        panel.Show(Offer);
        leaderBGToggle.Object.SetActive(status is BgStatus.Have or BgStatus.Using);
        // Shows the stored state rather than a player's choice, which is what
        // OnChangeLeaderBGState is there to send.
        leaderBGToggle.SetQuietly(UserControl.LeaderBackground == Offer.LobbyBgID);
        btnBuyText.Value = LocaleControl.GetString(status switch
        {
            BgStatus.NotHave => Buy,
            BgStatus.Have => PutUp,
            BgStatus.Using => TakeDown,
            BgStatus.LinkEvent => GoToEvent,
            _ => OK,
        });
        // It only looks switched off: a press tells why.
        btnBuy.Alpha = Obstacle == 0 ? 1 : 0.45f;
    }

    // Called by the layout.

    private void OnClickBuy()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Obstacle is 0 when nothing is in the way, otherwise the code of the text to show, and
        // then no request is made.
        if (Obstacle is > 0 and var why)
            Toast.Show(why);
        else
            StartTask(Act());
    }

    private IEnumerator Act()
    {
        switch (Offer.Status)
        {
            case BgStatus.NotHave:
                Flow<bool> buy = MyLobbyAssist.Buy(Offer);
                yield return StepAside(buy);
                // True only when the purchase ended with NOT_AVAILABLE_PRODUCT. After a successful
                // one the popup stays, and ShowStatus below offers the next step.
                if (!buy.Answer)
                    break;
                Close();
                yield break;
            case BgStatus.Have or BgStatus.Using:
                yield return StartTask(Put(isUp: Offer.Status == BgStatus.Have));
                break;
            // An event that is not found or not displayed falls to the next case, which only tells
            // that it is not available.
            case BgStatus.LinkEvent when EventManagementControl.Find(Offer.EventManagementID) is { IsDisplayed: true } giving:
                yield return EventManagementAssist.Visit(this, giving);
                break;
            case BgStatus.LinkEvent:
                yield return StepAside(ViewControl.Ask(PopupCodes.NOT_AVAILABLE));
                break;
            default:
                Close();
                yield break;
        }
        ShowStatus();
    }

    private IEnumerator Put(bool isUp)
    {
        NetworkHandler call = MyLobbyControl.changeLobbyBgList(null, Offer.LobbyBgID, isUp);
        yield return LoadingIndicator.While(call);
        // A refusal for too many backgrounds gets the same text as the check before the press,
        // since the server may still refuse what Obstacle let through.
        Toast.Show(call.isSucceed ? isUp ? Up : Down : call.code == ResponseCode.EXCEED_LOBBY_BG ? NoMore : LocaleCodes.NOT_CHANGED);
    }

    private void OnChangeLeaderBGState(bool isLeader)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(ChangeLeader(isLeader));
    }

    private IEnumerator ChangeLeader(bool isLeader)
    {
        // Switching off sends -1 in place of a background's ID.
        Flow<int> change = Flow.Of<int>(done => UserControl.ChangeMyInfo(PlayerInfoCategory.LeaderBackground, isLeader ? Offer.LobbyBgID : -1, "", done));
        yield return LoadingIndicator.While(change);
        Toast.Show(change.Answer != GameControl.Succeeded ? LocaleCodes.NOT_CHANGED : isLeader ? NowLeader : NoLeader);
        // Runs after a failure too, so the toggle returns to the stored value.
        ShowStatus();
    }
}
