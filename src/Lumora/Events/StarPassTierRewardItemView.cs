/*
 * Draws one reward slot of a tier, free or premium, in the state that its ITierList names. Show
 * keeps the list, tier and track, which OnReward later hands back to the list when the slot is
 * pressed. Collect only plays the taking; slotType and the lasting look change with the next Show.
 */
using System.Collections;

namespace Lumora;

/// <summary>What a tier brings, and whether it can be taken.</summary>
public sealed class StarPassTierRewardItemView : Component
{
    public enum SLOT_TYPE
    {
        /// <summary>The tier is still ahead, or it takes the premium pass.</summary>
        LOCK,
        NEW,
        CLREAR,

        /// <summary>Only shown: it will come with a tier that is bought.</summary>
        NORMAL,
        EMPTY,
    }

    private const float LockedAlpha = 0.6f, TakenAlpha = 0.35f, CollectSeconds = 0.3f, TickSeconds = 0.2f, CollectScale = 1.3f;

    public SceneObject plain = null!, hot = null!, empty = null!, lockMark = null!, tick = null!, newDot = null!;
    public CanvasGroup contents = null!;
    public GoodsView reward = null!;

    /// <summary>A special reward is a picture.</summary>
    public SceneObject special = null!;
    public Image picture = null!;

    private ITierList list = null!;
    private bool isPremium;

    public PassTier Tier { get; private set; } = null!;

    public SLOT_TYPE slotType { get; private set; }

    public void Show(ITierList list, PassTier tier, bool isPremium)
    {
        (this.list, Tier, this.isPremium) = (list, tier, isPremium);
        // Only the premium track can have a picture, and it takes the place of the goods, which
        // then get null.
        WWWFile.DownloadPath? preview = isPremium ? tier.Preview : null;
        reward.Show(preview is null ? tier.RewardOf(isPremium) : null);
        special.SetActive(preview is not null);
        DeliveredPicture.On(picture).Show(preview);
        // This comes after special is switched, because SetSlotState reads special.ActiveSelf to
        // choose the alpha.
        SetSlotState(list.StateOf(tier, isPremium));
    }

    public void OnReward() => list.OnReward(Tier, isPremium, this);

    /// <summary>The reward leaves, and a tick stays.</summary>
    public IEnumerator Collect()
    {
        double began = Clock.RealTime;
        newDot.SetActive(false);
        tick.SetActive(true);
        for (float share = 0; share < 1;)
        {
            yield return Until.NextFrame;
            share = Elapsed.RealTime(began, CollectSeconds);
            // Within 0.3 seconds the contents grow to 1.3 times their size and fade out; the tick
            // needs only 0.2, so it stands at full size before they are gone.
            float scale = 1 + (CollectScale - 1) * Ease.Out.At(share), grown = Ease.Out.At(Elapsed.RealTime(began, TickSeconds));
            contents.Node.LocalScale = new(scale, scale, 1);
            contents.Alpha = 1 - share;
            tick.Node.LocalScale = new(grown, grown, 1);
        }
    }

    private void SetSlotState(SLOT_TYPE type)
    {
        slotType = type;
        plain.SetActive(type is SLOT_TYPE.LOCK or SLOT_TYPE.CLREAR or SLOT_TYPE.NORMAL);
        hot.SetActive(type == SLOT_TYPE.NEW);
        newDot.SetActive(type == SLOT_TYPE.NEW);
        empty.SetActive(type == SLOT_TYPE.EMPTY);
        lockMark.SetActive(type == SLOT_TYPE.LOCK);
        tick.SetActive(type == SLOT_TYPE.CLREAR);
        // A locked reward is dimmed unless it is a picture, while a taken one is dimmed either
        // way.
        contents.Alpha = type switch { SLOT_TYPE.CLREAR => TakenAlpha, SLOT_TYPE.LOCK when !special.ActiveSelf => LockedAlpha, _ => 1 };
        // Collect leaves the contents enlarged, so a slot that is shown again needs its scales
        // reset.
        contents.Node.LocalScale = tick.Node.LocalScale = System.Numerics.Vector3.One;
    }
}
