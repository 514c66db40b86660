/*
 * Shows the offers with a countdown and lets the player buy one or pay for a new list. Show either
 * fills the page from MyStoreInfoControl or runs Refresh, which asks the server and then fills it.
 * Button presses start tasks that put the shop popup aside while questions and purchases run, and
 * then bring the places up to date. The field shown remembers which list is on the page, and so
 * decides whether the places turn or are simply drawn. The page has to sit below a StorePopup.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The page of the player's own shop: six offers until midnight, or until the player takes others.</summary>
public sealed class MyStoreView : Component
{
    private const int TimeFormat = 181600006, TimeEnd = 181600005, Left = 181600007;
    private const int LastMinutes = 10;

    public Countdown remaining = null!;
    public Text remainCount = null!;
    public ButtonCache btnReset = null!;

    /// <summary>What the next list costs, or that it is free.</summary>
    public PriceView resetPrice = null!;
    public SceneObject resetFree = null!;

    /// <summary>
    /// Place i shows offer i; offers beyond the last place are not shown.
    /// </summary>
    public MyStoreItem[] items = [];

    /// <summary>Shown in the last minutes.</summary>
    public Color hurry;

    /// <summary>
    /// The colour that the layout gave the countdown, kept in Awake so that Tick can return to it.
    /// </summary>
    private Color calm;
    /// <summary>
    /// The very list object on the page, compared by reference; null before the first fill and
    /// after the page is disabled.
    /// </summary>
    private List<MyStoreInfo.MyStore>? shown;

    private StorePopup Shop => Object.GetInParents<StorePopup>()!;

    /// <summary>Fills the page; what is out of date is asked for first.</summary>
    public void Show()
    {
        if (MyStoreInfoControl.IsItemRefreshTime)
            StartTask(Refresh());
        else
            Fill();
    }

    protected override void Awake() => calm = remaining.Object.Get<Text>()!.Color;

    protected override void OnDisable()
    {
        // The offers count as seen only if the page was really filled; leaving it while the first
        // answer is awaited keeps them new.
        if (shown is not null)
            MyStoreInfoControl.IsNew = false;
        shown = null;
    }

    /// <summary>Second by second.</summary>
    private string Tick(TimeSpan left)
    {
        // Set again at each tick, because the button has to lock by itself once the last minute
        // before the refresh begins.
        btnReset.Interactable = !MyStoreInfoControl.IsResetClosed && MyStoreInfoControl.RemainCount > 0;
        remaining.Object.Get<Text>()!.Color = left.TotalMinutes < LastMinutes ? hurry : calm;
        return left == TimeSpan.Zero ? LocaleControl.GetString(TimeEnd)
            : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(TimeFormat), (int)left.TotalHours, left.Minutes, left.Seconds);
    }

    private void Fill()
    {
        if (MyStoreInfoControl.DisplayData is not { } period || MyStoreInfoControl.Info is not { } info)
            return;
        remaining.Wording = Tick;
        remaining.Run(MyStoreInfoControl.RefreshTime);
        remainCount.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Left), MyStoreInfoControl.RemainCount, period.Resetlimited);
        // The price depends on the lists already taken: the first uses step 0, and after the last
        // step the price stays the same. An amount of 0 hides the price and shows the free mark
        // instead.
        StoreBuyPopup.Price price = period.GetResetPagePrice(info.resetCount);
        resetPrice.Show(price.Amount > 0 ? price : null);
        resetFree.SetActive(price.Amount == 0);

        StoreMenuControl.Find((short)StoreMenuControl.STORECODE.MyStore)?.MarkSeen();
        // Read once, since each read of All builds new objects and best is recognised below by
        // reference.
        List<MyStoreOffer> offers = MyStoreOffer.All;
        MyStoreOffer? best = offers.Find(static it => it.Product.IsBest);
        // Must be worked out before shown is overwritten. The first fill and a repeat of the same
        // list draw at once; only another list object makes the places turn.
        bool isTurning = shown is not null && shown != info.storeList;
        shown = info.storeList;
        for (int i = 0; i < items.Length; i++)
        {
            items[i].Object.SetActive(i < offers.Count);
            if (i >= offers.Count)
                continue;
            if (isTurning)
                items[i].TurnTo(offers[i], offers[i] == best, i);
            else
                items[i].Show(offers[i], offers[i] == best);
        }
    }

    private IEnumerator Refresh()
    {
        // Remembered before the waits: a player who already saw offers is told that they changed,
        // while a first visit just loads.
        bool wasWatching = shown is not null;
        if (wasWatching)
            yield return Until.True(() => Popup.Focused == Shop);
        Flow<int> answer = LoadingIndicator.While(Flow.Of<int>(MyStoreInfoControl.GetMyStoreInfo));
        yield return answer;
        // Any answer but success leads away from this page to the banners, also when no period
        // runs.
        if (answer.Answer != GameControl.Succeeded)
        {
            yield return Shop.StepAside(ViewControl.Ask(PopupCodes.STORE_MYSTORE_SELL_TIME_END));
            Shop.SetState(StorePopup.TYPE.NewBanner);
            yield break;
        }
        if (wasWatching)
            yield return Shop.StepAside(ViewControl.Ask(PopupCodes.STORE_MYSTORE_FREE_RESET));
        // Filled after the notice is closed, so that the turning places are not hidden behind it.
        Fill();
    }

    private IEnumerator Reset()
    {
        if (MyStoreInfoControl.DisplayData is not { } period || MyStoreInfoControl.Info is not { } info)
            yield break;
        StoreBuyPopup.Price price = period.GetResetPagePrice(info.resetCount);
        PopupAnswer sure = price.Amount == 0 ? ViewControl.Ask(PopupCodes.STORE_MYSTORE_PAID_RESET_PAY_ZERO)
            : ViewControl.Ask(PopupCodes.STORE_MYSTORE_PAID_RESET, price.Amount.ToString("#,0", CultureInfo.InvariantCulture), MyStoreInfoControl.RemainCount,
                period.Resetlimited);
        yield return sure;
        if (!sure.IsOk)
            yield break;
        // Checked again because the question may have stayed open into the last minute: with a
        // refresh at 00:00, this stops the player from 23:59 on.
        if (MyStoreInfoControl.IsResetClosed)
        {
            yield return ViewControl.Ask(PopupCodes.STORE_MYSTORE_PAID_RESET_TIME_OUT);
            yield break;
        }
        // The count sent is the one that the price was worked out from. On success the new list
        // goes to MyStoreInfoControl; drawing it is left to ResetAndShow.
        yield return new Purchase
        {
            Prices = [price],
            Call = () => Store.resetMyStoreList(null, info.resetCount),
            Bought = static call => MyStoreInfoControl.SetItemsRefresh(call.Result<MyStoreInfo>()!),
            Show = static _ => null,
            Refused = static code => code switch
            {
                ResponseCode.NOT_AVAILABLE_MYSTORE_RESET => ViewControl.Ask(PopupCodes.STORE_MYSTORE_PAID_RESET_TIME_OUT),
                ResponseCode.EXCEED_MYSTORE_RESET_COUNT => ViewControl.Ask(PopupCodes.STORE_MYSTORE_FREE_RESET_FAIL),
                ResponseCode.NOT_AVAILABLE_MYSTORE => ViewControl.Ask(PopupCodes.STORE_MYSTORE_SELL_TIME_END),
                _ => null,
            },
        }.Make();
    }

    /// <summary>
    /// The stock is counted down by the offer itself, so Sell only has to redraw the place. The
    /// three refusals mean that the page no longer matches the server, and the list is fetched
    /// again; after other answers it stays as it is.
    /// </summary>
    private IEnumerator Buy(MyStoreItem item)
    {
        Flow<int> purchase = item.Offer.Buy();
        yield return Shop.StepAside(purchase);
        if (purchase.Answer == GameControl.Succeeded)
            item.Sell();
        else if (purchase.Answer is ResponseCode.NOT_AVAILABLE_MYSTORE or ResponseCode.NOT_TODAY_PRODUCT or ResponseCode.EXCEED_MYSTORE_BUY_COUNT)
            StartTask(Refresh());
    }

    private IEnumerator ResetAndShow()
    {
        yield return Shop.StepAside(Reset());
        // The page may have been left while the questions stood open. If no new list was taken,
        // Show finds the same list object and the places do not turn.
        if (Object.ActiveInHierarchy)
            Show();
    }

    // Called by the layout.

    private void OnReset()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(ResetAndShow());
    }

    private void OnOffer(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Buy(pressed.GetInParents<MyStoreItem>()!));
    }

    private void OnOfferDetails(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Shop.StepAside(pressed.GetInParents<MyStoreItem>()!.Offer.ShowDetails());
    }
}
