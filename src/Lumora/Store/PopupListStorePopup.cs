using System.Collections;

namespace Lumora;

/// <summary>Offers in a popup of their own, few of them in the middle, many in a list that scrolls.</summary>
public sealed class PopupListStorePopup : Popup<PopupListStorePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>For whom the offers are.</summary>
        public AttendanceType type;

        /// <summary>These alone, in place of all for those players.</summary>
        public List<PopupListStoreControl.Data>? offers;

        /// <summary>The player can send them away for today.</summary>
        public bool todayCheckBoxActive;
    }

    private const int EventTitle = 63215006, WelcomeTitle = 40103204, ComebackTitle = 40103205;
    private const float Step = 256, Gap = 16, Widest = 864;

    public RecyclingList offers = null!;
    public Toggle todayCheckBox = null!;

    private DateTime nextDay = DateTime.MaxValue;

    /// <summary>Under this name the player's wish is kept for a day.</summary>
    public static string DayKeyOf(AttendanceType type) => type == AttendanceType.NONE ? "Close_AutoPopupStore" : "Close_NewAndComeback_AutoPopupStore";

    protected override void OnBuild()
    {
        base.OnBuild();
        TitleString = LocaleControl.GetString(Given.type switch { AttendanceType.NEWBIE => WelcomeTitle, AttendanceType.COMEBACK => ComebackTitle,
            _ => EventTitle });
        todayCheckBox.SetQuietly(false);
        todayCheckBox.Object.SetActive(Given.todayCheckBoxActive);
        Fill();
    }

    protected override void Update()
    {
        if (!IsOpened || TimeControl.CurrentTime < nextDay)
            return;
        nextDay = DateTime.MaxValue;
        StartTask(Renew());
    }

    /// <summary>Shows what can be had now; when nothing is left the popup goes.</summary>
    private void Fill()
    {
        nextDay = TimeControl.CurrentTime.Date.AddDays(1);
        List<PopupListStoreControl.Data> shown = Given.offers ?? PopupListStoreControl.DisplayList(Given.type);
        if (shown.Count == 0)
        {
            Close();
            return;
        }
        offers.CanvasNode!.SetSize(offers.CanvasNode.Size with { X = Math.Min(shown.Count * Step - Gap, Widest) });
        offers.Show<StoreProduct>(shown);
    }

    /// <summary>What is sold by the day can be had again.</summary>
    private IEnumerator Renew()
    {
        yield return LoadingIndicator.While(PopupListStoreControl.Refresh());
        Fill();
    }

    private IEnumerator Buy(StoreProduct product)
    {
        yield return StepAside(product.Buy());
        Fill();
    }

    // Called by the layout.

    private void OnBuy(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Buy(pressed.GetInParents<StoreItem>()!.Product));
    }

    private void OnDetails(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(pressed.GetInParents<StoreItem>()!.Product.ShowDetails(isForSale: false));
    }

    private void OnNotToday()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UserControl.SaveDayCheck(DayKeyOf(Given.type));
        Close();
    }
}
