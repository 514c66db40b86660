/*
 * Yields the frames of the result animation, which Steps runs through once the play is handed in
 * and the challenge is decided. Each stage sets its state, then yields until its time or its clip
 * is over, with Run as the common timer. OnSkip raises isAnimationSkip, which stays up: each later
 * Run goes straight to its last value, and Play keeps silent.
 */
namespace Lumora;

// The numbers run up, each as fast as the largest of its kind, and the stars come one by one.
public partial class ResultScene
{
    private const float StarSeconds = 0.25f;

    private IEnumerable<Until?> CountUp()
    {
        SetState(STATE.StarAnim);
        // A song without a challenge keeps isChallengeMissionCleared at its initial true, so it
        // gets the cheer or the voice of a clear.
        PlayVoiceOr(
            isChallengeMissionCleared ? AssetControl.SOUND_RESULTCHEER : AssetControl.SOUND_MISSIONFAILED,
            !isChallengeMission ? VoiceControl.VoiceType.Result_Clear : isChallengeMissionCleared
                ? VoiceControl.VoiceType.Challenge_Success : VoiceControl.VoiceType.Challenge_Fail);
        // A rehearsal earns no stars. After a skip Run yields nothing, so the stars still missing
        // come within one frame.
        for (int star = 0; star < results.StarCount && !isRehearsal; star++)
        {
            view.musicView.ShowStar(star, isAnimationSkip);
            PlayStar(star);
            foreach (Until? frame in Run(StarSeconds))
                yield return frame;
        }
        while (view.musicView.IsPlaying && !isAnimationSkip)
            yield return Until.NextFrame;

        SetState(STATE.NoteCountAnim);
        Play(AssetControl.SOUND_RESULTSCORE2S);
        // One limit rises for all four counts. With 412, 58, 9 and 3 it stands at 206 halfway, and
        // has passed 58 after about a seventh of the time.
        int most = Judgements.Max();
        foreach (Until? frame in Run(view.noteCountAnimTime, part => view.CountNotes(Judgements, (int)(most * part))))
            yield return frame;

        // The misses are the last entry. A play in which nothing was judged has no misses either,
        // but gets no sound.
        if (most > 0 && Judgements[^1] == 0)
            Play(AssetControl.SOUND_NOMISS);

        SetState(STATE.ScoreAnimWait);
        foreach (Until? frame in Run(view.scoreAnimWaitTime))
            yield return frame;

        SetState(STATE.NoteToScoreAnim);
        if (isAnimationSkip)
            view.contentsBase.Show(areMembers: true);
        else
            view.contentsBase.Turn();
        // This wait doesn't look at the skip: a turn that has begun is played to its end.
        while (view.contentsBase.turn.IsPlaying)
            yield return Until.NextFrame;

        SetState(STATE.ScoreAnim);
        Play(isChallengeMissionCleared ? AssetControl.SOUND_RESULTCHEER : AssetControl.SOUND_MISSIONFAILED);
        Play(AssetControl.SOUND_RESULTSCORE2S);
        // Takes the first entry for the largest, so the list has to come with the best card in
        // front. An empty list counts to 0.
        int best = results.CardScoresWithScore.FirstOrDefault()?.Score ?? 0;
        // The members are done before the total. With 1 second of 4 the share is 0.25: at part
        // 0.125 they are halfway, and from 0.25 on Math.Min holds them at their end.
        float membersShare = view.scoreAnimTime / view.totalAnimTime;
        foreach (Until? frame in Run(view.totalAnimTime, part =>
        {
            view.contentsBase.CountMembers((int)(best * Math.Min(part / membersShare, 1)));
            // Multiplied as a double, since a float can't hold every whole number above
            // 16,777,216. The last part is exactly 1, which gives the exact total.
            view.scoreView.SetTotalScore((int)(results.TotalScore * (double)part));
            if (isRehearsal)
                view.scoreView.SetRehearsalProgress(GameControl.RehearsalProgress * part);
        }))
            yield return frame;
        if (results.AnniversaryBonusScore > 0)
            view.scoreView.SetBonusScore(results.AnniversaryBonusScore);
        // Without a goal the player's best stands there; the larger of the two is taken, so it
        // can't be less than the score just shown.
        if (goal == -1 && !isRehearsal)
            view.scoreView.SetMission(90903011, Math.Max(GameControl.GetBestScore(music), results.TotalScore).ToCommaSeparatedStringI());

        SetState(STATE.StageAnim);
        // How it went comes to stand in its place.
        view.btnSkip.SetActive(false);
        if (!isChallengeMission)
            Play(AssetControl.SOUND_EXCELLENT);
        view.scoreView.SetSuccess(isChallengeMissionCleared ? ResultScoreView.StageType.CLEARED : ResultScoreView.StageType.FAILED, isChallengeMission,
            results.IsNewRecord, isAnimationSkip);
        while (view.scoreView.stageBase.IsPlaying && !isAnimationSkip)
            yield return Until.NextFrame;
    }

    /// <summary>Shows how far something has come, from 0 to 1, frame by frame.</summary>
    private IEnumerable<Until?> Run(float seconds, Action<float>? show = null)
    {
        // The clock is first read when the caller asks for the first frame. With 0 seconds or
        // after a skip the loop isn't entered, so nothing is divided by zero, and the call after
        // it still shows the end value.
        for (double start = Clock.GameTime; !isAnimationSkip && Clock.GameTime - start < seconds;)
        {
            show?.Invoke((float)(Clock.GameTime - start) / seconds);
            yield return Until.NextFrame;
        }
        show?.Invoke(1);
    }

    private void OnSkip()
    {
        if (LoadingIndicator.IsActive || isAnimationSkip)
            return;
        isAnimationSkip = true;
        SoundFx.StopAll();
        view.btnSkip.SetActive(false);
    }

    /// <summary>The light of a play with nothing but super perfects sounds only once.</summary>
    private void PlayStar(int star)
    {
        if (!results.IsAllSuperPerfect)
            Play(AssetControl.SOUND_STAR);
        else if (star == 0)
            Play(AssetControl.SOUND_STAR_PRISM);
    }

    private void Play(string sound)
    {
        if (!isAnimationSkip)
            SoundFx.Play(sound);
    }

    /// <returns>True when an artist speaks.</returns>
    private static bool PlayVoiceOr(string sound, VoiceControl.VoiceType voice)
    {
        bool speaks = VoiceControl.IsVoiceUse(voice);
        if (speaks)
            VoiceControl.PlayVoice(voice);
        else
            SoundFx.Play(sound);
        return speaks;
    }
}
