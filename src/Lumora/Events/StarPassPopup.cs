/*
 * Runs the popup of one season pass, with a page for tier rewards and one for missions. ShowPass
 * is the centre: after building, a claimed mission, a purchase or a renewal, it fetches the
 * current state and hands it to the gauge, both pages and the badges. Claims from the pages run
 * through Claim, and Update starts a renewal when the data is out of date. If the pass is no
 * longer running, the popup says so and closes.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>A season pass: how far the player is, what its tiers bring, and the missions that lead there.</summary>
public sealed class StarPassPopup : Popup<StarPassPopup.Params>
{
    /// <summary>The pages.</summary>
    public enum TAB_TYPE
    {
        /// <summary>
        /// The values are also positions in tabs and newMark, so the order here has to match
        /// theirs.
        /// </summary>
        TIER_REWARD_VIEW,
        MISSION_VIEW,
    }

    public new sealed class Params : Popup.Params
    {
        public StarPassControl.DataInfo? pass;

        /// <summary>The page that comes first.</summary>
        public TAB_TYPE openTabType;
    }

    /// <summary>What the pass advertises.</summary>
    public SceneObject highlightWords = null!;
    public Text highlightTitle = null!, highlightTier = null!;
    public Image highlightImage = null!;

    public Countdown remainTime = null!;
    public Text seasonEndTime = null!;
    public StarPassTierGauge tierGauge = null!;

    public ToggleGroup tabs = null!;

    /// <summary>There is something to claim behind a tab.</summary>
    public Badge[] newMark = [];
    public StarPassTierRewardView rewardView = null!;
    public StarPassMissionView missionView = null!;

    private bool isRenewing;

    public StarPassControl.DataInfo Pass { get; private set; } = null!;

    /// <summary>Shows the pass as it is now.</summary>
    public void ShowPass()
    {
        // Each fetch builds new DataInfo objects, so the one held here goes stale and is looked up
        // again by code. When the pass is no longer among the current ones, the last known state
        // stays on the screen.
        Pass = StarPassControl.GetDisplayData(Pass.Row.Code) ?? Pass;
        tierGauge.Show(Pass);
        rewardView.Show(Pass);
        missionView.Show(Pass);
        newMark[(int)TAB_TYPE.TIER_REWARD_VIEW].Show(Pass.HasReward ? 1 : 0);
        newMark[(int)TAB_TYPE.MISSION_VIEW].Show(Pass.HasMissionReward ? 1 : 0);
        ShowHighlight();
    }

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab();
    }

    public void OnTierBuyBtn()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (Pass.IsAtTop)
            Toast.Show(181450041);
        else
            StartTask(BuyTiers());
    }

    /// <summary>What is claimed is seen in its place first, and then as a reward.</summary>
    /// <param name="claim">Asks the server.</param>
    /// <param name="collect">Runs when it has agreed.</param>
    /// <returns>Answers whether there was something.</returns>
    public Flow<bool> Claim(Func<Action<NetworkHandler, List<RecentProvide>?>, NetworkHandler> claim, Func<IEnumerator> collect) =>
        Flow.Run<bool>(flow => Claim(flow, claim, collect));

    protected override void OnBuild()
    {
        base.OnBuild();
        (Pass, isRenewing) = (Given.pass!, false);
        if (Pass.Row.Event is { } season)
            EventTime.Show(season, remainTime, seasonEndTime, static () => { });
        // Set before ShowTab, which reads it to decide which of the two pages is active.
        tabs.ChosenIndex = (int)Given.openTabType;
        ShowTab();
        tierGauge.Begin();
        missionView.Begin();
        ShowPass();
        rewardView.Begin();
    }

    protected override void Update()
    {
        // StarPassControl.IsOver turns true 5 seconds after the refresh time, so for a change at
        // midnight this starts at 00:00:05. It waits while another popup has the focus or
        // something is loading, and isRenewing keeps later frames from starting a second renewal.
        if (IsOpened && !isRenewing && StarPassControl.IsOver && Focused == this && !LoadingIndicator.IsActive)
            StartTask(Renew());
    }

    /// <summary>
    /// Ends the flow with true only after the server has agreed and the reward has been shown; both
    /// early exits leave without that answer.
    /// </summary>
    private IEnumerator Claim(Flow<bool> flow, Func<Action<NetworkHandler, List<RecentProvide>?>, NetworkHandler> claim, Func<IEnumerator> collect)
    {
        List<RecentProvide>? given = null;
        NetworkHandler call = claim((_, rewards) => given = rewards);
        yield return LoadingIndicator.While(call);
        // Asked before the general failure check, because this code means that the pass has ended
        // and the popup must close, while after other failures it stays open.
        if (call.code == ResponseCode.NOT_STARPASS_PERIOD)
        {
            yield return StartTask(Leave());
            yield break;
        }
        if (!call.isSucceed)
            yield break;
        yield return Undisturbed(collect());
        yield return StepAside(RewardRoad.Show(given));
        flow.End(true);
    }

    private void ShowTab()
    {
        rewardView.Object.SetActive(tabs.ChosenIndex == (int)TAB_TYPE.TIER_REWARD_VIEW);
        missionView.Object.SetActive(tabs.ChosenIndex == (int)TAB_TYPE.MISSION_VIEW);
    }

    /// <summary>When all special rewards have been reached, the last of them stays.</summary>
    private void ShowHighlight()
    {
        // With pictures at tiers 10, 30 and 50, a premium player on tier 30 sees 50 next. On tier
        // 50 next is null and LastSpecial keeps 50 in view. Without the premium pass, Highlight is
        // already the last special tier, reached or not.
        PassTier? next = Pass.Highlight, tier = next ?? Pass.LastSpecial;
        highlightWords.SetActive(tier is not null);
        // The premium check comes first, since next says nothing about what has been reached for
        // players without the premium pass.
        highlightTitle.Value = LocaleControl.GetString(!Pass.info.premium ? 181450010 : next is null ? 181450049 : 181450045);
        highlightTier.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(181450047), tier?.Number);
        DeliveredPicture.On(highlightImage).Show(tier?.Preview);
    }

    private IEnumerator BuyTiers()
    {
        StarPassTierBuyPopup.Params p = new() { pass = Pass };
        yield return StepAside(ViewControl.Ask("Custom/Popup_StarPassTier_Buy", p));
        // The pass can end while the purchase popup is open, so its own report and the current
        // list are both consulted before redrawing.
        if (p.isOver || StarPassControl.GetDisplayData(Pass.Row.Code) is null)
            OnX();
        else
            ShowPass();
    }

    /// <summary>The pass has ended, or its day.</summary>
    private IEnumerator Renew()
    {
        // Set before the first yield and cleared only at the very end, so that Update stays quiet
        // during the farewell message too.
        isRenewing = true;
        // A pass past its end gets no announcement of new missions, only the wait for fresh data.
        yield return StartTask(StarPassAssist.Renew(this, isOver: TimeControl.CurrentTime >= Pass.Row.EndAt));
        if (StarPassControl.GetDisplayData(Pass.Row.Code) is null)
            yield return StartTask(Leave());
        else
            ShowPass();
        isRenewing = false;
    }

    private IEnumerator Leave()
    {
        yield return StepAside(ViewControl.Ask(PopupCodes.STAR_PASS_PERIOD));
        OnX();
    }
}
