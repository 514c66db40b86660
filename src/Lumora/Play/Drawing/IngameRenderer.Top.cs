namespace Lumora;

// The numbers over the field.
public partial class IngameRenderer
{
    private const string ScoreFormat = "#,0", BonusFormat = "+#,0";

    public Text TopScore = null!;

    /// <summary>Seconds in which the score counts up.</summary>
    public float TopScoreAnimDelayTime;

    /// <summary>Rises from the score when a fever bonus is paid out.</summary>
    public AnimationPlayer TopScoreRaveBonusBase = null!;

    public Text TopScoreRaveBonus = null!;

    public SceneObject TopMissionBase = null!;
    public Text TopMission = null!;
    public ProgressBar TopMissionGauge = null!;

    /// <summary>The bonus that the fever has brought and not yet paid.</summary>
    public CanvasGroup TopRaveBonusBase = null!;

    public Text TopRaveBonus = null!;
    public AnimationPlayer TopRaveBonusEffect = null!;

    public AnimationPlayer CollectEventBase = null!;
    public Text CollectEventNumber = null!;
    public Image CollectEventIcon = null!;

    /// <summary>Says that the song does not count; what else a rehearsal shows can be switched off.</summary>
    public SceneObject RehearsalMode = null!;
    public SceneObject RehearsalBase = null!;
    public Text RehearsalBPM = null!;

    /// <summary>How often each judgement was given, by judgement.</summary>
    public Text[] RehearsalCounts = [];

    private readonly int[] rehearsalCounts = new int[(int)Note.JUDGEMENT.Max];
    private int shownScore, topScoreOrigin, topScoreTarget, mission;
    private float topScoreAnimStart;
    private bool isTopRaveBonusShown;

    private void ClearTop()
    {
        shownScore = topScoreOrigin = topScoreTarget = 0;
        ShowScore(0);
        TopScoreRaveBonusBase.Object.SetActive(false);
        TopRaveBonus.SetNumber(0, BonusFormat);
        CollectEventNumber.SetNumber(0);
        CollectEventBase.Object.SetActive(IngameView.EnableCollectEvent);
        if (IngameView.EnableCollectEvent)
            DeliveredPicture.On(CollectEventIcon).Show(CollectEventControl.IconPath);
        SetTopRaveBonusShown(false, force: true);
        RehearsalMode.SetActive(GameControl.RehearsalModeState);
        RehearsalBase.SetActive(GameControl.RehearsalModeState && GameControl.SelectedRehearsalHUD == RehearsalHUD.HUD_ON);
        RehearsalBPM.SetNumber((long)View!.Tempo.beatPerMinute);
        Array.Clear(rehearsalCounts);
        foreach (Text count in RehearsalCounts)
            count.SetNumber(0);
    }

    /// <summary>Counts from the score that is shown to a new one.</summary>
    public void RenderTopView(int score)
    {
        topScoreOrigin = shownScore;
        topScoreTarget = score;
        topScoreAnimStart = Now;
    }

    public void PlayRaveComplete(int raveBonus)
    {
        if (raveBonus <= 0)
            return;
        TopScoreRaveBonus.SetNumber(raveBonus, BonusFormat);
        Show(TopScoreRaveBonusBase);
    }

    public void SetTopRaveBonus(int bonus)
    {
        TopRaveBonus.SetNumber(bonus, BonusFormat);
        Show(TopRaveBonusEffect);
    }

    public void HideTopRaveBonus(bool force) => SetTopRaveBonusShown(false, force);

    /// <param name="value">The score to reach; 0 for none.</param>
    public void SetTopMission(int value)
    {
        mission = value;
        TopMissionBase.SetActive(value > 0);
        TopMission.SetNumber(value, ScoreFormat);
        ShowScore(shownScore);
    }

    public void SetCollectCount(int count)
    {
        CollectEventNumber.SetNumber(count);
        Show(CollectEventBase);
    }

    public void HideCollectEvent() => CollectEventBase.Object.SetActive(false);

    /// <summary>Adds one to the counter of a judgement that rehearsals show.</summary>
    public void SetComboCount(Note.JUDGEMENT type) => RehearsalCounts[(int)type].SetNumber(++rehearsalCounts[(int)type]);

    private void UpdateTopScore()
    {
        float step = Clock.Delta / TopScoreAnimDelayTime;
        TopRaveBonusBase.Alpha = Math.Clamp(TopRaveBonusBase.Alpha + (isTopRaveBonusShown ? step : -step), 0f, 1f);
        if (shownScore == topScoreTarget)
            return;
        float part = Math.Clamp((Now - topScoreAnimStart) / TopScoreAnimDelayTime, 0f, 1f);
        ShowScore(topScoreOrigin + (int)(part * (topScoreTarget - topScoreOrigin)));
    }

    private void ShowScore(int score)
    {
        shownScore = score;
        TopScore.SetNumber(score, ScoreFormat);
        if (mission > 0)
            TopMissionGauge.Value = (float)score / mission;
    }

    private void SetTopRaveBonusShown(bool isShown, bool force)
    {
        isTopRaveBonusShown = isShown;
        if (force)
            TopRaveBonusBase.Alpha = isShown ? 1f : 0f;
    }
}
