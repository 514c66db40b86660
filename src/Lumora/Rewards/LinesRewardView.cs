using System.Collections;

namespace Lumora;

/// <summary>A reward with lines below it: the names of what came, or what came on top, by which its number runs up.</summary>
public sealed class LinesRewardView : RewardView
{
    private const float SecondsBetween = 0.1f, CountSeconds = 0.7f;
    private const int LowHeight = 44, LowGap = 6;

    public ScrollView lines = null!;

    /// <summary>Says by how much it has grown.</summary>
    public SceneObject? multiplier;

    public Text? times;

    private readonly List<SceneObject> rows = [];
    private int[] counted = [];

    public override void Show(RewardPopup.Params reward)
    {
        base.Show(reward);
        foreach (RewardPopup.Line line in reward.lines)
        {
            SceneObject row = Layouts.Create("Rewards/Line", lines.Content)!;
            row.Get<RewardLine>()!.Show(line);
            row.SetActive(false);
            rows.Add(row);
        }
        if (amount is not null && rows.Count > 2)
            MakeLow();
        counted = [.. reward.lines.Where(static it => it.Counts).Select(static it => it.Bonus)];
    }

    public override IEnumerator Arrive()
    {
        yield return StartTask(base.Arrive());
        foreach (SceneObject row in rows)
        {
            row.SetActive(true);
            yield return Until.Seconds(SecondsBetween);
        }
        if (counted.Length == 0 || amount is null)
            yield break;
        SoundFx.Play(AssetControl.SOUND_BOUNS);
        times!.Value = $"×{2 * counted.Length}";
        multiplier!.SetActive(true);
        amount.Seconds = CountSeconds;
        amount.Value += counted.Sum();
        yield return Until.Seconds(CountSeconds);
    }

    /// <summary>There is room for two rows of the usual height.</summary>
    private void MakeLow()
    {
        lines.Content!.Object.Get<LayoutGroup>()!.Gap = new(LowGap);
        rows.ForEach(static row => row.Get<CanvasNode>()!.SetHeight(LowHeight));
    }
}
