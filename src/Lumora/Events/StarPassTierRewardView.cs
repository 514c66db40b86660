/*
 * Shows all tiers of the pass and takes their rewards, singly or all at once. Show has to come
 * before Begin, which reads the pass, scrolls to the current tier and sets the moment from which
 * StartOf staggers the columns. Both ways of taking run through Take, which sends the claim, marks
 * the tiers, plays the slots' Collect and finally has the popup show the pass again.
 */
using System.Collections;

namespace Lumora;

/// <summary>The tiers side by side, with what each brings for everybody and for those who have the premium pass.</summary>
public sealed class StarPassTierRewardView : Component, ITierList
{
    private const int PlaceOfCurrent = 2;
    private const float SecondsBetween = 0.03f, CollectSecondsBetween = 0.05f;

    public RecyclingList list = null!;

    /// <summary>The premium pass is there, or not.</summary>
    public SceneObject owned = null!, notOwned = null!;
    public SceneObject newObj = null!;

    private StarPassControl.DataInfo pass = null!;
    private double shownAt;

    public short LitTo => pass.info.tier;

    private StarPassPopup Popup => Object.GetInParents<StarPassPopup>()!;

    public void Show(StarPassControl.DataInfo pass)
    {
        this.pass = pass;
        list.Show(pass.Tiers);
        owned.SetActive(pass.info.premium);
        notOwned.SetActive(!pass.info.premium);
        newObj.SetActive(pass.HasReward);
    }

    /// <summary>The current tier stands as the third, and the columns come one after the other.</summary>
    public void Begin()
    {
        shownAt = Clock.RealTime;
        // Indexes count from 0 and tiers from 1: tier 12 gives 12 - 1 - 2 = 9, so tier 10 comes
        // first and 12 third. Tiers 1 to 3 leave the list at its start.
        list.JumpTo(Math.Max(pass.info.tier - 1 - PlaceOfCurrent, 0));
    }

    /// <summary>
    /// With FirstIndex 9, tier 10 starts at once and tier 12 after 0.06 seconds. Columns before the
    /// first one don't wait either.
    /// </summary>
    public double StartOf(PassTier tier) => shownAt + Math.Max(tier.Number - 1 - list.FirstIndex, 0) * SecondsBetween;

    public StarPassTierRewardItemView.SLOT_TYPE StateOf(PassTier tier, bool isPremium) => tier.StateOf(isPremium);

    public void OnReward(PassTier tier, bool isPremium, StarPassTierRewardItemView slot)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (tier.CanTake(isPremium))
            StartTask(Take(done => StarPass.getTierReward(done, pass.Row.Code, tier.Number, isPremium), slot.Collect, it => it == tier,
                isPremium ? [true] : [false]));
        else if (isPremium && !pass.info.premium && tier.RewardOf(isPremium) is not null)
            Toast.Show(181450046);
    }

    public void OnClickRewardAllBtn()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (pass.HasReward)
            StartTask(Take(done => StarPass.getTierRewardAll(done, pass.Row.Code), CollectAll, static _ => true, [false, true]));
        else
            Toast.Show(181450040);
    }

    private IEnumerator Take(Func<Action<NetworkHandler, List<RecentProvide>?>, NetworkHandler> claim, Func<IEnumerator> collect, Func<PassTier, bool> isMeant,
        bool[] tracks)
    {
        Flow<bool> taking = Popup.Claim(claim, () =>
        {
            // Marks what isMeant and tracks select, and only where CanTake still agrees. The slots
            // aren't redrawn by this, so they keep the slotType NEW by which CollectAll finds
            // them.
            foreach (PassTier tier in pass.Tiers.Where(isMeant))
                foreach (bool isPremium in tracks.Where(tier.CanTake))
                    tier.SetTaken(isPremium);
            EventManagementAssist.Announce();
            return collect();
        });
        yield return taking;
        Popup.ShowPass();
    }

    /// <summary>Column after column.</summary>
    private IEnumerator CollectAll()
    {
        // Finds only slots that the list has built, so rewards out of sight are taken without
        // being played.
        StarPassTierRewardItemView[] slots = [.. list.Content!.Object.GetAllInChildren<StarPassTierRewardItemView>()
            .Where(static it => it.slotType == StarPassTierRewardItemView.SLOT_TYPE.NEW).OrderBy(static it => it.Tier.Number)];
        foreach (StarPassTierRewardItemView slot in slots.SkipLast(1))
        {
            slot.StartTask(slot.Collect());
            yield return Until.RealSeconds(CollectSecondsBetween);
        }
        // Only the last slot is waited for, since the others began earlier and run equally long.
        // Three slots start at 0, 0.05 and 0.1 seconds and are done after about 0.4.
        if (slots.Length > 0)
            yield return slots[^1].StartTask(slots[^1].Collect());
    }
}
