/*
 * Lets the player choose a number of tiers and buy them for diamonds. The buttons and a press on a
 * tier go through Choose to Show, which limits selectBuyCount and redraws everything that follows
 * from it. The cells in goodsView ask back through ITierList, where LitTo and StateOf read the
 * same count. Confirming starts Buy, which closes the popup itself and leaves in Params.isOver
 * whether the period had ended.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Sells the way to a higher tier: the player chooses how far, and sees what that brings.</summary>
public sealed class StarPassTierBuyPopup : Popup<StarPassTierBuyPopup.Params>, ITierList
{
    public new sealed class Params : Popup.Params
    {
        public StarPassControl.DataInfo? pass;

        /// <summary>The server said so when the player wanted to buy.</summary>
        public bool isOver;
    }

    private const int Badge = 236, Question = 106, TiersInSight = 5;

    public Text currentTier = null!, targetTier = null!, quantityText = null!, price = null!;
    public Button btnPrev = null!, btnNext = null!;
    public RecyclingList goodsView = null!;

    /// <summary>
    /// A number of tiers, not a tier: 4 at tier 12 means tier 16. Only Show sets it, and never
    /// below 1.
    /// </summary>
    private int selectBuyCount;

    private StarPassControl.DataInfo Pass => Given.pass!;

    /// <summary>The tier that the player wants.</summary>
    public short LitTo => (short)(Pass.info.tier + selectBuyCount);

    private int Price => selectBuyCount * Pass.Row.TierPrice;

    public void OnPrev() => Choose(selectBuyCount - 1);

    public void OnNext() => Choose(selectBuyCount + 1);

    /// <summary>
    /// All tiers share one start that is long past, so the columns stand in place at once instead
    /// of coming in turn.
    /// </summary>
    public double StartOf(PassTier tier) => 0;

    /// <summary>
    /// A missing reward is asked for first, so it shows as empty and not as locked. At tier 12 with
    /// four chosen, 16 is NORMAL and 17 is LOCK; without the premium pass the whole premium track
    /// is LOCK.
    /// </summary>
    public StarPassTierRewardItemView.SLOT_TYPE StateOf(PassTier tier, bool isPremium) =>
        tier.RewardOf(isPremium) is null ? StarPassTierRewardItemView.SLOT_TYPE.EMPTY
        : tier.Number > LitTo || isPremium && !Pass.info.premium ? StarPassTierRewardItemView.SLOT_TYPE.LOCK
        : StarPassTierRewardItemView.SLOT_TYPE.NORMAL;

    /// <summary>Whoever presses a tier wants all up to it.</summary>
    public void OnReward(PassTier tier, bool isPremium, StarPassTierRewardItemView slot) => Choose(tier.Number - Pass.info.tier);

    protected override void OnBuild()
    {
        base.OnBuild();
        currentTier.Value = $"{Pass.info.tier}";
        Show(1);
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (!IsOK)
            return true;
        StartTask(Buy());
        return false;
    }

    /// <summary>
    /// Only the player's own choices sound; OnBuild calls Show directly and stays silent.
    /// </summary>
    private void Choose(int count)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Show(count);
    }

    private void Show(int count)
    {
        int most = Pass.Row.PassMaxTier - Pass.info.tier;
        // Math.Clamp throws when its upper bound is below the lower one, so the bound stays at 1
        // even when no tier is left.
        selectBuyCount = Math.Clamp(count, 1, Math.Max(most, 1));
        targetTier.Value = $"{LitTo}";
        quantityText.Value = $"{selectBuyCount} / {most}";
        price.SetNumber(Price, "#,0");
        btnPrev.Interactable = selectBuyCount > 1;
        btnNext.Interactable = selectBuyCount < most;
        // The cells read LitTo and StateOf when they are shown, so this has to come after the new
        // count is set.
        goodsView.Show([.. Pass.Tiers.Where(static it => !it.IsReached)]);
        // Up to five chosen tiers the list stays at its start. With eight it jumps to index 3,
        // which puts the eighth in the last of the five places.
        goodsView.JumpTo(Math.Max(selectBuyCount - TiersInSight, 0), seconds: 0.2f);
    }

    private IEnumerator Buy()
    {
        // Kept for the whole purchase, because LitTo counts from the current tier: once that has
        // risen from 12 to 16, LitTo with four chosen would say 20.
        short tier = LitTo;
        StarPassStateInfo? state = null;
        Flow<int> purchase = new Purchase
        {
            Question = new()
            {
                title = LocaleControl.GetString(Question, LocaleType.Title, 0),
                productPath = ExtraResourceControl.FindPath(Badge),
                name = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(181450047), tier),
                prices = [new(PaymentCategory.DIAMOND, Price)],
            },
            Call = () => StarPass.buyTier((_, answer) => state = answer, Pass.Row.Code, tier),
            Bought = _ =>
            {
                if (state is not null)
                    Pass.ChangeStarPassInfoTier(state);
                EventManagementAssist.Announce();
            },
            Show = _ => ViewControl.StarPassTierBuyReward(tier),
            Refused = static code => code == ResponseCode.NOT_STARPASS_PERIOD ? ViewControl.Ask(PopupCodes.STAR_PASS_PERIOD) : null,
        }.Make();
        yield return StepAside(purchase);
        Given.isOver = purchase.Answer == ResponseCode.NOT_STARPASS_PERIOD;
        // After any other answer the popup stays open with the same choice.
        if (Given.isOver || purchase.Answer == GameControl.Succeeded)
            Close();
    }
}
