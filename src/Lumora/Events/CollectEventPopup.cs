/*
 * Shows the collecting event's counts, prices and premium box, and keeps them current while it is
 * open. OnRefresh draws everything from CollectEventControl and notes two moments, the event's end
 * and the next midnight. Update compares the clock with them and closes the popup or starts Renew.
 * OnOpenBox starts OpenBox, which leaves the work to CollectEventAssist and draws again
 * afterwards; isBusy holds off Update and further openings meanwhile.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>What songs have brought in the collecting event, and the boxes that it opens.</summary>
public sealed class CollectEventPopup : Popup
{
    private const int Held = 21700316, PremiumTitle = 21700315, DoneToday = 21700320;
    private const float DoneAlpha = 0.55f;

    public Image bgIcon = null!;
    public Text description = null!, ticketText = null!, premiumBoxText = null!, doneText = null!;
    public RollingNumber totalCount = null!;

    /// <summary>Everywhere where the item is pictured.</summary>
    public Image[] itemIcons = [];

    /// <summary>Of the general box, and of a premium one for items and for diamonds.</summary>
    public Text[] prices = [];

    /// <summary>How long until the next premium box is free.</summary>
    public SceneObject remainTime = null!;
    public Countdown remained = null!;

    /// <summary>A premium box for nothing, for items, and for diamonds.</summary>
    public Button[] premiumButtons = [];
    public CanvasGroup premiumBox = null!;

    private DateTime end, nextDay;
    private bool isBusy;

    /// <summary>Called by the layout.</summary>
    public void OnOpenBox(int type)
    {
        if (isBusy)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(OpenBox((CollectEventBoxOpenType)type));
    }

    /// <summary>Called by the layout.</summary>
    public void OnInfo(int premium)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        CollectEventAssist.Explain(this, premium == 1);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (CollectEventControl.WrapperData is not { } running)
            return;
        (end, nextDay) = (CollectEventControl.GetEndTime(), TimeControl.CurrentTime.Date.AddDays(1));
        description.Value = running.EventDescription;
        DeliveredPicture.On(bgIcon).Show(running.EventBgImagePath);
        foreach (Image icon in itemIcons)
            DeliveredPicture.On(icon).Show(running.EventItemImagePath);
        ticketText.Value = Text(Held, running.ItemName);
        totalCount.Value = CollectEventControl.TicketCount;
        // The order is that of the price texts, of which there have to be at least three.
        foreach ((int i, int price) in new[] { running.GeneralBoxOpenItemValue, running.PremiumBoxOpenItemValue, running.PremiumBoxOpenDiamondValue }.Index())
            prices[i].SetNumber(price, "#,0");
        premiumBoxText.Markup = Text(PremiumTitle, $"<color=#FFC94D>{CollectEventControl.PremiumBoxOpenCount}/{running.PremiumBoxOpenMaxCount}</color>");
        ShowPremium(CollectEventControl.Premium, running.PremiumBoxOpenMaxCount);
    }

    protected override void Update()
    {
        // The earlier moment counts: drawn at 14:30 on the 3rd with an end at noon on the 4th,
        // this acts at midnight. A box being opened is left to finish first.
        if (!IsOpened || isBusy || TimeControl.CurrentTime < (end < nextDay ? end : nextDay))
            return;
        // Checked first, as both moments may have passed and an ended event has no new day to
        // fetch.
        if (TimeControl.CurrentTime >= end)
            OnOk();
        else
            StartTask(Renew());
    }

    private static string Text(int code, object argument) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(code), argument);

    private void ShowPremium(CollectEventControl.PremiumBox state, int most)
    {
        bool isFree = state == CollectEventControl.PremiumBox.Free, isDone = state == CollectEventControl.PremiumBox.Done;
        for (int i = 0; i < premiumButtons.Length; i++)
        {
            // Free shows only the first button, any other state only the rest: for i = 1 and not
            // free, false == false gives true. When done, they stay in sight but cannot be
            // pressed.
            premiumButtons[i].Object.SetActive(i == 0 == isFree);
            premiumButtons[i].Interactable = !isDone;
        }
        premiumBox.Alpha = isDone ? DoneAlpha : 1;
        doneText.Value = isDone ? Text(DoneToday, most) : "";
        remainTime.SetActive(state == CollectEventControl.PremiumBox.Waiting);
        // Refresh is handed over so that the state is judged anew when the time is up; in other
        // states an earlier countdown must not go on.
        if (state == CollectEventControl.PremiumBox.Waiting)
            remained.Run(CollectEventControl.GetPremiumBoxNextOpenTime(), Refresh);
        else
            remained.Stop();
    }

    private IEnumerator OpenBox(CollectEventBoxOpenType type)
    {
        isBusy = true;
        try
        {
            yield return CoroutineTaskManager.AddTask(CollectEventAssist.OpenBox(this, type));
        }
        finally
        {
            // In finally, so that a failed opening does not leave the popup deaf to the box
            // buttons and the clock.
            isBusy = false;
        }
        Refresh();
    }

    /// <summary>The day is over: asks until the boxes of the new one are there.</summary>
    private IEnumerator Renew()
    {
        // Keeps Update from starting another Renew each frame. The end still counts, so the popup
        // can close between tries; Refresh sets the next midnight.
        nextDay = DateTime.MaxValue;
        while (IsOpened && CollectEventControl.IsOver)
        {
            yield return CollectEventAssist.Renew();
            // A failed fetch leaves IsOver true, hence the pause before the next try.
            if (CollectEventControl.IsOver)
                yield return Until.RealSeconds(MissionAssist.SecondsBetweenTries);
        }
        Refresh();
    }
}
