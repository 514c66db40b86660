/*
 * Shows one mission with its progress, reward and the button that fits its status. Show takes the
 * start time of the bar from the surrounding IMissionList, and Update moves the bar from there.
 * Clicks go back to that list, which receives this row too, so that it can pass Collect on to the
 * claim.
 */
using System.Collections;

namespace Lumora;

/// <summary>A mission in a list.</summary>
public sealed class MissionItem : Component, ICell<PlayerMission>
{
    private const float DoneAlpha = 0.45f, LockedAlpha = 0.6f, RunSeconds = 0.4f, CollectSeconds = 0.3f, CollectScale = 1.3f;

    public SceneObject plain = null!, hot = null!, done = null!, doneMark = null!, lockObj = null!, btnGo = null!, btnReceive = null!;
    public CanvasGroup contents = null!;
    public FlowTitle title = null!, detail = null!;

    /// <summary>How far the player is; the other one when it is done.</summary>
    public ProgressBar bar = null!, barDone = null!;
    public Text progress = null!, itemName = null!, lockText = null!;
    public GoodsView reward = null!;

    private PlayerMission? mission;
    private double runsFrom;

    private IMissionList List => Object.GetInParents<IMissionList>()!;

    public void Show(PlayerMission item)
    {
        (mission, runsFrom) = (item, List.StartOf(item));
        (bool canClaim, bool isDone, bool isLocked) =
            (item.Status == MISSION_RESULT_TPYE.ActiveReward, item.Status == MISSION_RESULT_TPYE.Complete, item.Status == MISSION_RESULT_TPYE.Lock);
        // A locked mission counts as plain too; it differs by its alpha, its lock and the hidden
        // reward.
        plain.SetActive(!canClaim && !isDone);
        hot.SetActive(canClaim);
        done.SetActive(isDone);
        contents.Alpha = isDone ? DoneAlpha : isLocked ? LockedAlpha : 1;
        title.SetText(item.assetData.Name);
        detail.SetText(item.Description);
        progress.Value = $"{item.info.progress:#,0}/{item.assetData.CompleteCount:#,0}";
        bar.Object.SetActive(!canClaim);
        barDone.Object.SetActive(canClaim);
        reward.Show(item.assetData.Reward);
        reward.Object.SetActive(!isLocked);
        // Undoes what Collect leaves behind, a large and invisible reward, as the row may be shown
        // again for another mission.
        SetReward(1, 1);
        itemName.Value = item.assetData.ItemName;
        btnGo.SetActive(item.Status == MISSION_RESULT_TPYE.Progress);
        btnReceive.SetActive(canClaim);
        doneMark.SetActive(isDone);
        lockObj.SetActive(isLocked);
        lockText.Value = item.LockReason;
        // Sets the bar at once, so that no value of the mission shown before stays until the next
        // update.
        Update();
    }

    /// <summary>The reward leaves its place.</summary>
    public IEnumerator Collect()
    {
        double began = Clock.RealTime;
        for (float share = 0; share < 1;)
        {
            yield return Until.NextFrame;
            // Halfway, after 0.15 seconds, the alpha is 0.5; the loop ends once the share reaches
            // 1.
            share = Elapsed.RealTime(began, CollectSeconds);
            SetReward(1 + (CollectScale - 1) * Ease.Out.At(share), 1 - share);
        }
    }

    public void OnClickedGo() => List.OnGo(mission!);

    public void OnClickedReceipt() => List.OnReceive(mission!, this);

    protected override void Update()
    {
        if (mission is null)
            return;
        // At least 1 as divisor avoids dividing by zero, and 12 of 10 still gives a full bar.
        float reached = Math.Clamp((float)mission.info.progress / Math.Max(mission.assetData.CompleteCount, 1), 0, 1);
        // Lower rows have a start still to come, which would give a negative share; they wait at
        // 0.
        bar.Value = barDone.Value = reached * Ease.Out.At(Math.Max(Elapsed.RealTime(runsFrom, RunSeconds), 0));
    }

    private void SetReward(float scale, float alpha)
    {
        reward.sign.Node.LocalScale = new(scale, scale, 1);
        reward.sign.SetAlpha(alpha);
    }
}
