namespace Lumora;

/// <summary>What is seen while a play loads: the song, its best scores, the goal, and a gauge that never runs back.</summary>
public class IngameLoadingView : SceneView
{
    private const int UnlockGoal = -2, Nobody = 80303001;

    /// <summary>So many tips tell of nothing but the play itself.</summary>
    private const int PlayTips = 8;

    public SceneObject normalBase = null!;
    public LoadingMusicTop normalMusicTop = null!;

    /// <summary>What the song counts for.</summary>
    public SceneObject arenaMark = null!;
    public SceneObject[] dayLook = [];

    public IngameLoadingRecordView workdRecord = null!;
    public IngameLoadingRecordView myRecord = null!;

    public SceneObject bottomBox = null!;
    public Text clearHeader = null!;
    public Text clearMission = null!;

    /// <summary>In place of the song, before the calibration and the first play.</summary>
    public SceneObject syncBase = null!;
    public SceneObject syncTutorial = null!;
    public SceneObject syncCheckYour = null!;

    /// <summary>In place of the song, before a bonus play.</summary>
    public SceneObject hiddenBase = null!;
    public Image hidden = null!;

    public ProgressBar loadingGauge = null!;
    public TipView tip = null!;

    private float progressPrev;

    protected override void OnWindowFocus(bool focused) => IngameLoadingScene.Datas.IsAway = !focused;

    public void ShowPlay(GameControl.PLAYMODE_TYPE mode)
    {
        bool isSync = mode == GameControl.PLAYMODE_TYPE.AutoSync, isTutorial = mode == GameControl.PLAYMODE_TYPE.Tutorial;
        HiddenGameControl.Data? bonus = GameControl.SelectedHiddenGame;
        normalBase.SetActive(!isSync && !isTutorial && bonus is null);
        hiddenBase.SetActive(bonus is not null);
        if (bonus is not null)
            DeliveredPicture.On(hidden).Show(bonus.LoadingImagePath);
        syncBase.SetActive(isSync || isTutorial);
        syncTutorial.SetActive(isTutorial);
        syncCheckYour.SetActive(isSync);
        tip.Setup(0, ViewControl.LoadingTipTerm, UserControl.IsGuest ? static () => ViewControl.GetLoadingTip(PlayTips) : ViewControl.GetLoadingTip);
        if (GameControl.SelectedMusic is { } music && normalBase.ActiveSelf)
            ShowSong(music, GameControl.SelectedDifficult);
    }

    public void StartProgress()
    {
        progressPrev = loadingGauge.Value = 0;
        loadingGauge.Object.SetActive(true);
    }

    public void UpdateProgress(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        if (progress > progressPrev)
            progressPrev = loadingGauge.Value = progress;
    }

    private void ShowSong(MusicControl.Data music, Difficult difficult)
    {
        normalMusicTop.Show(music, difficult);
        arenaMark.SetActive(GameControl.IsArenaLeague);
        foreach (SceneObject part in dayLook)
            part.SetActive(GameControl.IsLumoraLeague);
        // Whoever plays alone knows no other records, and the league of the day makes none.
        workdRecord.Object.SetActive(!UserControl.IsGuest && !GameControl.IsLumoraLeague);
        Ranking? best = MusicRankingControl.GetBest(music);
        workdRecord.Refresh(best is null ? new(LocaleControl.GetString(Nobody)) : SpecialUserControl.GetNickNameParam(best.Name, best.SpecialUserCode),
            best?.ProfileCode ?? -1, best?.CardItem, best?.Score ?? 0);
        InventoryControl.CardItem? leader = PlayerPage.BestOf(LeagueControl.MyRanking, ArenaControl.MyRanking)?.CardItem;
        myRecord.Refresh(SpecialUserControl.GetNickNameParam(), UserControl.ProfileCode, leader, GameControl.GetBestScore(music));

        int goal = GameControl.GetGoalsValue(music, difficult);
        bottomBox.SetActive(goal != -1);
        clearHeader.Value = LocaleControl.GetString(goal == UnlockGoal ? 90603008 : 90703009);
        clearMission.Value = goal == UnlockGoal ? LocaleControl.GetString(90403006) : goal.ToCommaSeparatedStringI();
    }
}
