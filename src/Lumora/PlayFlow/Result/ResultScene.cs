/*
 * OnOpen collects the play, binds the buttons, draws the screen with its counts at zero and starts
 * Steps. Steps hands the play in, takes the rewards, decides the challenge, runs CountUp and opens
 * the popups one after another; when it ends, SetStateComplete gives the buttons free. State moves
 * along the order of STATE, and the back key and the ways out read from it what a press means. The
 * fields set in OnOpen are shared by all of this and stay null when it turns back early.
 */
using System.Collections;

namespace Lumora;

/// <summary>
/// Hands a play in, counts up what came of it, shows what it has brought, and leads on: to another song, once more into
/// this one, or into a bonus play.
/// </summary>
public partial class ResultScene : Scene
{
    /// <summary>
    /// The order matters: code compares the values as numbers, with those before Complete as the
    /// show and those from Leave on as the way out. A new state has to go on the right side of
    /// both.
    /// </summary>
    public enum STATE
    {
        Wait,
        CheckPriorMusic,
        CompleteStage,
        CheckChallenge,
        StarAnim,
        NoteCountAnim,
        ScoreAnimWait,
        NoteToScoreAnim,
        ScoreAnim,
        StageAnim,
        NewRecord,
        MonthlyAchievement,
        RankingLeaderCard,
        ResultReward,

        /// <summary>The player chooses where to go.</summary>
        Complete,
        Leave,
        LeagueRank,
        LeagueRankingReversal,
        LeagueRankingReward,
        CheckHidden,
        NextScene,
    }

    private ResultView view = null!;
    private GameControl.Results results = null!;
    private MusicControl.Data music = null!;
    private Difficult difficult;

    /// <summary>A goal as <see cref="GameControl.GetGoalsValue"/> tells it.</summary>
    private int goal;
    /// <summary>
    /// Cleared starts as true, so a song without a challenge counts as a success throughout.
    /// </summary>
    private bool isRehearsal, isChallengeMission, isChallengeMissionCleared = true;

    /// <summary>Nothing is counted any more: what is still to come is there at once.</summary>
    private bool isAnimationSkip;

    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        VideoControl.Instance?.Open(SceneControl.SCENE_TYPE.Result);
        // Without the view, the results or the song there is nothing to show, and the player is
        // sent back before anything is bound or started.
        if (SceneViewComponent is not ResultView scene || GameControl.ResultsInstance is not { } played || GameControl.SelectedMusic is not { } song)
        {
            SetStateOpenScene(GameControl.ReturnScene);
            return;
        }
        (view, results, music, difficult) = (scene, played, song, GameControl.SelectedDifficult);
        BgmPlayer.PlaySingle(AssetControl.BGM_RESULT);
        isRehearsal = GameControl.RehearsalModeState;
        // Read before the update below and before the play is handed in, so it tells the goal the
        // song was played under: a score from 0 up, -1 for none, -2 for a song still to be opened
        // by a clear.
        goal = GameControl.GetGoalsValue(music, difficult);
        // The song may be open now, and is played once more without a look at the list.
        GameControl.UnlockMission.Update();
        isChallengeMission = goal >= 0;
        view.BindEvent(ResultView.EVENT.Turn, (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            view.contentsBase.Turn();
        });
        view.BindEvent(ResultView.EVENT.Skip, (_, _) => OnSkip());
        view.BindEvent(ResultView.EVENT.Retry, (_, _) => OnRetry());
        view.BindEvent(ResultView.EVENT.Lobby, (_, _) => OnLobby());
        view.BindEvent(ResultView.EVENT.SelectMusic, (_, _) => OnSelectMusic());
        Listen<string, object[]>("com.vexmoor.topview.share", _ => OnTopViewShare());
        Listen<string, object[]>("com.vexmoor.autograph.result.refresh", _ => ShowSignature());
        // Draws the screen before Steps starts, which changes it from then on.
        Show();
        SetState(STATE.Wait);
        // The second argument is what frees the buttons. Steps also ends early, for a failed
        // answer or a rehearsal, and the player must be able to leave then too.
        view.StartTask(Steps(), SetStateComplete);
    }

    public override void OnClose()
    {
        // The loaded play data is kept only when the next scene is another play.
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.IngameLoading)
            IngameLoadingScene.Datas.ClearAll();
        SceneControl.IsUpdateGC = true;
    }

    public override void OnUpdate() => SleepTimeoutWrapper.UpdateSystemSetting();

    /// <summary>Ends the counting first.</summary>
    public override void OnBack()
    {
        // Once the way out has begun, pressing back again goes through SetStateLeave and so
        // hurries it.
        if (State < (int)STATE.Complete)
            OnSkip();
        else
            OnSelectMusic();
    }

    private void Show()
    {
        view.musicView.Refresh(music, difficult, results.IsAllSuperPerfect, isRehearsal);
        view.contentsBase.SetMembers(results.CardScoresWithScore);
        // A limit of 0 shows no counts yet; CountUp raises it.
        view.CountNotes(Judgements, 0);
        view.contentsBase.Show(areMembers: false);
        view.SetRetryCostObjType(GameControl.IsArenaLeague);
        view.arenaMark.SetActive(GameControl.IsArenaLeague);
        ShowSignature();
        // No second try in the Lumora league, after a bonus song, or when the arena is over.
        // OnRetry checks the arena again.
        view.btnRetry.SetActive(!GameControl.IsLumoraLeague && GameControl.SelectedHiddenGame is null && !IsArenaOver);
        view.btnLobby.SetActive(!UserControl.IsGuest);
        view.scoreView.Init();
        // A rehearsal has no goal and collects nothing, so those fields stay hidden as Init left
        // them.
        if (isRehearsal)
            return;
        if (results.IsCollectEvent)
            view.scoreView.SetCollectCount(results.CollectCount);
        // -1 is left out: CountUp fills the place with the player's best once the total has been
        // counted.
        switch (goal)
        {
            case -2:
                view.scoreView.SetMission(100703001, LocaleControl.GetString(100703005));
                break;
            case >= 0:
                view.scoreView.SetMission(100703006, goal.ToCommaSeparatedStringI());
                break;
        }
    }

    private void ShowSignature() => Autograph.Show(view.songsAutograph, view.songsText, ArtistPackDataControl.SignatureOn(2));

    /// <summary>From the best to the miss.</summary>
    private int[] Judgements => field ??=
        [results.SPerfectCount, results.PerfectCount, results.GoodCount, isRehearsal ? results.RehearsalMiss : results.MissCount];

    /// <summary>All that happens until the player can choose where to go.</summary>
    private IEnumerator Steps()
    {
        // Waits one frame at least, then until the view is fully built, before anything is
        // animated on it.
        do
            yield return Until.NextFrame;
        while (!view.IsDoneHierarchy);
        // Holds the bar until SetStateComplete, so that nobody leaves while the play is being
        // handed in.
        TopViewControl.Instance?.TouchLockEnable(true);

        // What comes after this song may bring missions of its own.
        SetState(STATE.CheckPriorMusic);
        // Asked before the play is handed in, and waited for, though the answer itself isn't used
        // here.
        yield return LoadingIndicator.While(Flow.Of<int>(done =>
            MusicContentsMissionControl.GetContentMissionList_MusicCheck(MusicControl.FindPriorMusicTarget(music.Code), done)));

        SetState(STATE.CompleteStage);
        // A flow carries one value, so the three arguments of the callback are packed into a
        // tuple: the code, the rewards and the rivals passed.
        Flow<(int Code, List<ProvideControl.Data>? Rewards, int Passed)> completion =
            Flow.Of<(int, List<ProvideControl.Data>?, int)>(done => CompleteStage((code, list, count) => done((code, list, count))));
        yield return LoadingIndicator.While(completion);
        // On failure nothing is counted and no reward is taken.
        if (completion.Answer.Code != GameControl.Succeeded)
        {
            ApiExceptControl.Except(0, null);
            yield break;
        }
        // Has to be done before TakeRewards, as the gift is added to the very list that is read
        // there.
        yield return LoadingIndicator.While(TakeGift(completion.Answer.Rewards));
        TakeRewards(completion.Answer.Rewards);
        TakeHeadphones(completion.Answer.Passed);
        SetState(STATE.CheckChallenge);
        // Must come before CountUp, whose sounds, voice and final outcome depend on whether the
        // challenge was met.
        CheckChallenge();

        foreach (Until? frame in CountUp())
            yield return frame;
        // A rehearsal sets no record and brings no rewards, so it ends after the counting.
        if (isRehearsal)
            yield break;
        if (!GameControl.IsLumoraLeague)
        {
            SetState(STATE.NewRecord);
            if (results.IsNewRecord)
                yield return OpenNewRecord();
            SetState(STATE.MonthlyAchievement);
            // The new record popup already tells of the month, so this one opens only when there
            // was no record.
            if (HasReachedMonth && !results.IsNewRecord)
                yield return OpenMonthlyAchievement();
            SetState(STATE.RankingLeaderCard);
            // Compares with the standing from before this play; Leave asks for the new one only on
            // the way out.
            yield return OpenLeaderCard();
        }
        SetState(STATE.ResultReward);
        yield return OpenRewards();
        if (GameControl.IsLumoraLeague && LumoraLeagueControl.Music is { IsWeekOver: true })
            yield return LumoraLeagueControl.Tell(CountsForLastWeek);
    }

    /// <summary>
    /// The league of the play decides where it is handed in. All three answer through the same
    /// callback, so Steps needn't know which it was.
    /// </summary>
    private static void CompleteStage(GameControl.StageCompleteCallback callback)
    {
        if (GameControl.IsLumoraLeague)
            GameControl.LumoraLeagueComplete(callback);
        else if (GameControl.IsArenaLeague)
            GameControl.ArenaLeagueComplete(callback);
        else
            GameControl.StageComplete(callback);
    }

    /// <summary>A challenge is met, or has cost a try; with the last one it ends.</summary>
    private void CheckChallenge()
    {
        if (!isChallengeMission)
            return;
        // Reaching the goal exactly is enough: with a goal of 500,000, a score of 500,000 meets it
        // and 499,999 costs a try.
        isChallengeMissionCleared = results.TotalScore >= goal;
        if (isChallengeMissionCleared)
            GameControl.ChallengeMission.Clear();
        else
            GameControl.ChallengeMission.CheckMissionStateClear();
    }

    /// <summary>
    /// Undoes the lock set at the start of Steps. State goes first, so a press that gets through
    /// already finds Complete and isn't taken for a skip.
    /// </summary>
    private void SetStateComplete()
    {
        SetState(STATE.Complete);
        view.Unlock();
        TopViewControl.Instance?.TouchLockEnable(false);
        SleepTimeoutWrapper.SetSystemSetting();
    }
}
