using System.Globalization;

namespace Lumora;

/// <summary>The bar over the scenes: the player, what they own, and two menus, of which one is open at a time.</summary>
public sealed class TopView : View
{
    public enum EVENT
    {
        Info,
        Diamond,
        RhythmPoint,
        Headphone,
        Special,

        /// <summary>The bar has appeared and wants to know everything.</summary>
        RefreshAll,
        More = 8,
        Help,
        Attendance,
        UpdateNotice,
        Edit,
        Message,
        PayMore = 15,
        ArenaCoin,
        Mic,
        Share,
    }

    private const int MostHeadphones = 99_999;

    public Profile profile = null!;
    public NickName nickNameInfo = null!;
    public LeagueClassView leagueClass = null!;
    public Text className = null!;

    public RollingNumber diamond = null!, rhythmPoint = null!, vexaCoin = null!, arenaCoin = null!;

    /// <summary>The tickets of the league stand in the bar, the other ones in its menu.</summary>
    public TicketCounter headphone = null!, mic = null!;
    public RollingNumber moreHeadphone = null!, moreMic = null!;

    /// <summary>What is seen of both in an ordinary league, and in the arena.</summary>
    public SceneObject[] weekly = [], arena = [];

    /// <summary>Time to the next free headphone, or the word that there is none to come.</summary>
    public Text[] remainingTimes = [], headphoneMaxes = [];

    public Toggle payMore = null!, more = null!;
    public DropMenu payMenu = null!, menu = null!;

    /// <summary>Takes the touches behind an open menu.</summary>
    public SceneObject cancelArea = null!;
    public SceneObject helpButton = null!, shareButton = null!;

    public Badge messageNewMark = null!;

    /// <summary>The settings offer a gift: at the button of the menu, and at their line in it.</summary>
    public SceneObject newMark = null!, settingNewMark = null!;

    /// <summary>Keeps fingers off the bar.</summary>
    public SceneObject touchLock = null!;

    private int shownSeconds = -1;

    public bool TouchLockEnable
    {
        get => touchLock.ActiveSelf;
        set => touchLock.SetActive(value);
    }

    public override void Show()
    {
        Active();
        Refresh();
    }

    public override void Hide()
    {
        SetCancelArea(false);
        menu.Leave();
        payMenu.Leave();
        Inactive();
    }

    public override void Refresh() => DoEvent(EVENT.RefreshAll, null);

    /// <summary>Shows the area behind the menus; without it they are closed.</summary>
    public void SetCancelArea(bool isActive)
    {
        cancelArea.SetActive(isActive);
        if (isActive)
            return;
        more.SetQuietly(false);
        payMore.SetQuietly(false);
        ShowMenus();
    }

    public void RefreshLeague(LeagueWeeklyClass league, string name)
    {
        leagueClass.Index = (int)league;
        className.Value = name;
    }

    /// <param name="left">Until the next free headphone.</param>
    public void RefreshRemainingTime(DateTime left)
    {
        // It is told every frame.
        int seconds = left.Minute * 60 + left.Second;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        foreach (Text text in remainingTimes)
            text.Value = left.ToString("mm:ss", CultureInfo.InvariantCulture);
    }

    /// <param name="isRemaining">More of them come for free.</param>
    public void RefreshHeadphone(int count, bool isRemaining)
    {
        headphone.Show(Math.Min(count, MostHeadphones));
        moreHeadphone.Value = Math.Min(count, MostHeadphones);
        foreach (Text text in remainingTimes)
            text.Object.SetActive(isRemaining);
        foreach (Text text in headphoneMaxes)
            text.Object.SetActive(!isRemaining);
    }

    public void RefreshMic(int count)
    {
        mic.Show(Math.Min(count, UserControl.MaxMicCount));
        moreMic.Value = Math.Min(count, UserControl.MaxMicCount);
    }

    /// <summary>Where the bar counts a reward; null for what it does not count.</summary>
    public SceneObject? CounterOf(RewardPopup.TYPE kind) => kind switch
    {
        RewardPopup.TYPE.Diamond => diamond.Object,
        RewardPopup.TYPE.RhythmPoint => rhythmPoint.Object,
        RewardPopup.TYPE.Headphone => headphone.Object,
        RewardPopup.TYPE.VexoCoin => vexaCoin.Object,
        RewardPopup.TYPE.Mic => mic.Object,
        _ => null,
    };

    /// <summary>Shows the tickets that a play of that league costs.</summary>
    public void SetSwitchLeaguePay(GameControl.LEAGUE_TYPE league)
    {
        bool isArena = league == GameControl.LEAGUE_TYPE.Arena;
        foreach (SceneObject it in weekly)
            it.SetActive(!isArena);
        foreach (SceneObject it in arena)
            it.SetActive(isArena);
    }

    /// <summary>What a scene offers beside the counters.</summary>
    public void SetButtons(bool hasMenus, bool hasShare)
    {
        more.Object.SetActive(hasMenus);
        payMore.Object.SetActive(hasMenus);
        shareButton.SetActive(hasShare);
    }

    public void PlayConsumeTicket(int count, int minus, Action? callback) => Spend(headphone, Math.Min(count, MostHeadphones), minus, callback);

    public void PlayConsumeMicTicket(int count, int minus, Action? callback) => Spend(mic, Math.Min(count, UserControl.MaxMicCount), minus, callback);

    private void Spend(TicketCounter tickets, int count, int minus, Action? callback)
    {
        Wait.Data? locked = Wait.Active(float.MaxValue, true, null);
        StartTask(tickets.Spend(count, minus), () =>
        {
            Wait.Stop(locked);
            callback?.Invoke();
        });
    }

    private void ShowMenus()
    {
        menu.Show(more.IsOn);
        payMenu.Show(payMore.IsOn);
    }

    // Called by the layout.

    private void OnMore() => Switch(payMore, EVENT.More);

    private void OnPayMore() => Switch(more, EVENT.PayMore);

    private void Switch(Toggle other, EVENT pressed)
    {
        other.SetQuietly(false);
        cancelArea.SetActive(more.IsOn || payMore.IsOn);
        ShowMenus();
        DoEvent(pressed, null);
    }

    private void OnMoreCancel() => SetCancelArea(false);

    private void OnPress(EVENT pressed)
    {
        if (pressed != EVENT.Info)
            SetCancelArea(false);
        DoEvent(pressed, null);
    }
}
