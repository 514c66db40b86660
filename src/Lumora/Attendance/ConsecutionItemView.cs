namespace Lumora;

/// <summary>A step on the bar of days in a row.</summary>
public sealed class ConsecutionItemView : Component
{
    private const int DayUnit = 70403001;
    private const float ReachedAlpha = 0.3f;
    private static readonly Color Gold = new(1, 0.79f, 0.3f);

    public GoodsView reward = null!;
    public CanvasGroup rewardGroup = null!;
    public Text day = null!;

    /// <summary>The ring as it is when the step was reached, when it comes next, and otherwise.</summary>
    public SceneObject reached = null!, next = null!, ahead = null!;
    public AnimationPlayer anim = null!;

    public void Show(AttendanceConsecutiveControl.Data step, bool isReached, bool isNext)
    {
        reward.Show(step.Reward);
        rewardGroup.Alpha = isReached ? ReachedAlpha : 1;
        day.Value = $"{step.Consecutive}{LocaleControl.GetString(DayUnit)}";
        day.Color = reward.amount.Color = isNext ? Gold : Color.White;
        reached.SetActive(isReached);
        next.SetActive(isNext);
        ahead.SetActive(!isReached && !isNext);
    }

    public AnimationPlayer Reach()
    {
        anim.Play("Reach");
        return anim;
    }
}
