using System.Collections;

namespace Lumora;

/// <summary>One kind of reward in the middle of its popup; its layout has what it needs of these.</summary>
public class RewardView : Component
{
    public RollingNumber? amount;
    public Image? picture;
    public Text? detail;

    public virtual void Show(RewardPopup.Params reward)
    {
        if (amount is not null)
        {
            amount.Format = "+{0:#,0}";
            amount.Value = reward.value;
        }
        if (picture is not null)
            DeliveredPicture.On(picture).Show(reward.itemPath);
        if (detail is not null && reward.detail.Length > 0)
            detail.Value = reward.detail;
    }

    /// <summary>It flies to where it is counted.</summary>
    public virtual void Leave(RewardPopup.Params reward)
    {
        if (Node.Find("Picture") is { } place)
            RewardFlight.Start(reward.type, place.WorldPosition);
    }

    /// <summary>A task that ends when all of it can be seen.</summary>
    public virtual IEnumerator Arrive()
    {
        AnimationPlayer player = Object.Get<AnimationPlayer>()!;
        while (player.IsPlaying)
            yield return Until.NextFrame;
    }
}
