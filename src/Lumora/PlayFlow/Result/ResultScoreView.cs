using System.Globalization;

namespace Lumora;

/// <summary>The total score, what it was to reach, and how it went.</summary>
public sealed class ResultScoreView : View
{
    public enum StageType
    {
        CLEARED,
        FAILED,
    }

    public Text totalScoreText = null!;
    public SceneObject newRecord = null!;

    /// <summary>What came on top of the score, and of the rhythm points.</summary>
    public Text bonusScoreText = null!;
    public Text weeklyBonus = null!;

    /// <summary>The goal and whether it was reached; for a song without one, the player's best.</summary>
    public Text missionHeader = null!;
    public Text missionText = null!;
    public Text missionReached = null!;
    public SceneObject collectEvent = null!;
    public Text collectCount = null!;
    public Image collectIcon = null!;

    /// <summary>Says how it went.</summary>
    public AnimationPlayer stageBase = null!;

    /// <summary>For each <see cref="StageType"/>.</summary>
    public SceneObject[] outcomes = [];

    /// <summary>How much of the song a rehearsal has come through.</summary>
    public SceneObject rehearsalMode = null!;
    public Text rehearsalProgressValueText = null!;
    public ProgressBar rehearsalProgressBar = null!;

    public void Init()
    {
        foreach (SceneObject it in (ReadOnlySpan<SceneObject>)[newRecord, bonusScoreText.Object, weeklyBonus.Object, missionHeader.Object, missionText.Object,
            missionReached.Object, collectEvent, rehearsalMode])
            it.SetActive(false);
        SetTotalScore(0);
    }

    public void SetTotalScore(int score) => totalScoreText.SetNumber(score, "#,0");

    /// <param name="header">What it is.</param>
    /// <param name="text">The score, or what else there is to do.</param>
    public void SetMission(int header, string text)
    {
        Show(missionHeader, LocaleControl.GetString(header));
        Show(missionText, text);
    }

    public void SetCollectCount(int count)
    {
        collectEvent.SetActive(true);
        DeliveredPicture.On(collectIcon).Show(CollectEventControl.IconPath);
        collectCount.SetNumber(count, "+ #,0");
    }

    public void SetWeeklyBonus(int points) => Show(weeklyBonus, $"{LocaleControl.GetString(181415001)} +{points:#,0}");

    public void SetBonusScore(int score) => Show(bonusScoreText,
        string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(120806013), score.ToString("#,0", CultureInfo.InvariantCulture)));

    /// <summary>How it went comes with a flourish.</summary>
    /// <param name="type">How it went.</param>
    /// <param name="isMission">There was a goal.</param>
    /// <param name="isNewRecord">The player was never better.</param>
    /// <param name="isSkipping">It is there at once.</param>
    public void SetSuccess(StageType type, bool isMission, bool isNewRecord, bool isSkipping)
    {
        for (int i = 0; i < outcomes.Length; i++)
            outcomes[i].SetActive(i == (int)type);
        missionReached.Object.SetActive(isMission && type == StageType.CLEARED);
        newRecord.SetActive(isNewRecord);
        stageBase.ForcePlay(isSkipping ? stageBase.DefaultClip!.Length : 0);
    }

    /// <param name="part">From 0 to 1.</param>
    public void SetRehearsalProgress(float part)
    {
        rehearsalMode.SetActive(true);
        rehearsalProgressBar.Value = part;
        rehearsalProgressValueText.SetNumber((int)(part * 100), "0 '%'");
    }

    private static void Show(Text text, string value)
    {
        text.Value = value;
        text.Object.SetActive(true);
    }
}
