/*
 * Shows the points for one reward: Show sets texts, colours and countdown at once and notes where
 * the ring starts and ends, then Update moves the ring there. Show must have run with a reward
 * before OnClickDetail, which reads the last one shown.
 */
using System.Globalization;

namespace Lumora;

/// <summary>How many points there are for one reward. A press tells more about it.</summary>
public sealed class PointRewardGauge : Component
{
    private const float Seconds = 0.6f;

    public RingGauge gagueImage = null!;
    public RollingNumber currentPoint = null!;
    public Text maxPoint = null!, rewardText = null!;
    public SceneObject timeBase = null!;
    public Countdown timeText = null!;

    /// <summary>
    /// When the same object is shown again, the ring goes on from where it stands; another reward
    /// starts from 0.
    /// </summary>
    private PointRewardControl.Data? shown;
    /// <summary>
    /// Shares of the maximum: 30 of 120 points give 0.25, 150 of 100 give 1.5, and a maximum of 0
    /// gives 1.
    /// </summary>
    private float from, to;
    /// <summary>
    /// The lowest value marks a ring at rest, for which Update does nothing.
    /// </summary>
    private double began = double.MinValue;

    /// <param name="reward">Null hides it.</param>
    /// <param name="ended">Runs when its time is over.</param>
    public void Show(PointRewardControl.Data? reward, Action ended)
    {
        Object.SetActive(reward is not null);
        if (reward is null)
            return;
        (from, to) = (shown == reward ? gagueImage.Value : 0, reward.PointMaximum > 0 ? (float)reward.Point / reward.PointMaximum : 1);
        (shown, began) = (reward, Clock.RealTime);
        currentPoint.Value = reward.Point;
        maxPoint.Value = string.Create(CultureInfo.InvariantCulture, $"/ {reward.PointMaximum:#,0}");
        rewardText.Value = reward.RewardName;
        gagueImage.Colors = [reward.PointColor];
        maxPoint.Color = rewardText.Color = reward.PointColor;
        timeBase.SetActive(reward.EndAt is not null);
        if (reward.EndAt is { } end)
            timeText.Run(end, ended);
    }

    public void OnClickDetail()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ViewControl.OpenPointRewardItemDetail(shown!.Description, null);
    }

    protected override void Update()
    {
        if (began == double.MinValue)
            return;
        float share = Elapsed.RealTime(began, Seconds);
        gagueImage.Value = from + ((to - from) * Ease.Out.At(share));
        // Checked after the ring is set, so that the last step still shows.
        if (share >= 1)
            began = double.MinValue;
    }
}
