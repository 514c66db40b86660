/*
 * Keeps the life and fever gauges during play and finds out when a play is lost.
 * CalcLifeAndFeverState sends a judgement down one of three paths: LoseLife for a miss, GainLife
 * in the LifeGauge state, GainFever in the others. A change of fever state ends in EnterFever,
 * which restarts gauge, note count and bonus rate from FeverTable. The current values are static
 * and outlast the view until Forget clears them. FeverTable must be in place before
 * ResetLifeGauge, and LoadLifeGauge must have run before the first judgement.
 */
namespace Lumora;

// Life and fever. A full life gauge opens the fever; hits then lift it level by level, and a miss ends it.
public partial class IngameView
{
    public enum FEVER
    {
        /// <summary>The life gauge is not full.</summary>
        LifeGauge,
        Begin,
        Fever,
        FeverEx,
        FeverEx2,
        FeverFinal,
        /// <summary>
        /// The number of states, not a state: the tables below have six entries and end at
        /// FeverFinal.
        /// </summary>
        FeverMaxNum,
    }

    /// <summary>What each fever state asks and gives, for a chart of that many notes.</summary>
    public sealed class FeverTableData
    {
        private const double BaseFeverNoteCount = 100.0;

        /// <summary>
        /// Reads the static settings once, so a later change to them needs a new table. With 250
        /// notes and the default settings, part is 2.5, FeverCount is 25 and FeverLevelPoint is 0,
        /// 25, 30, 35, 40, 40.
        /// </summary>
        public FeverTableData(int noteCount)
        {
            double part = noteCount / BaseFeverNoteCount;
            FeverCount = (int)Math.Ceiling(part * FeverLevelEnterCount);
            FeverLevelPoint = [0, FeverLevel_1_Enter * part, FeverLevel_2_Enter * part, FeverLevel_3_Enter * part, FeverLevel_4_Enter * part,
                FeverLevel_5_Enter * part];
            FeverLevelBonus = [0, 0, FeverLevel_1_Score, FeverLevel_2_Score, FeverLevel_3_Score, FeverLevel_4_Score];
        }

        /// <summary>Notes within which the next level must be reached.</summary>
        public int FeverCount { get; }

        /// <summary>
        /// Indexed by FEVER: the points that lead out of a state, not into it, so Begin asks for
        /// FeverLevel_1_Enter.
        /// </summary>
        public double[] FeverLevelPoint { get; }
        /// <summary>
        /// Indexed by FEVER as well; LifeGauge and Begin give nothing, and Fever is the first with
        /// a bonus.
        /// </summary>
        public double[] FeverLevelBonus { get; }
    }

    // The game configuration may change these at every login.
    public static double JudgementScoreMiss = 0.0;
    public static double JudgementScoreGood = 0.5;
    public static double JudgementScorePerfect = 1.0;
    public static double JudgementScoreSuperPerfect = 2.0;
    public static double FeverLevel_1_Score = 0.1f;
    public static double FeverLevel_2_Score = 0.2f;
    public static double FeverLevel_3_Score = 0.3f;
    public static double FeverLevel_4_Score = 0.4f;
    public static int FeverLevelEnterCount = 10;
    public static float FeverLevel_1_Enter = 10f;
    public static float FeverLevel_2_Enter = 12f;
    public static float FeverLevel_3_Enter = 14f;
    public static float FeverLevel_4_Enter = 16f;
    public static float FeverLevel_5_Enter = 16f;
    public static float LifeGaugeMax = 100f;
    public static float LifeGaugeEasyPenalty = 10f;
    public static float LifeGaugeEasyRecover = 1f;
    public static float LifeGaugeEasyCardPenalty = 0.05f;
    public static float LifeGaugeEasyCardRecover = 0.05f;
    public static float LifeGaugeNormalPenalty = 20f;
    public static float LifeGaugeNormalRecover = 0.5f;
    public static float LifeGaugeNormalCardPenalty = 0.05f;
    public static float LifeGaugeNormalCardRecover = 0.05f;
    public static float LifeGaugeHardPenalty = 30f;
    public static float LifeGaugeHardRecover = 0.3334f;
    public static float LifeGaugeHardCardPenalty = 0.05f;
    public static float LifeGaugeHardCardRecover = 0.05f;
    public static float JudgementLifeGood = 0f;
    public static float JudgementLifePerfect = 1f;
    public static float JudgementLifeSuperPerfect = 1f;

    private float lifeGaugeMissPenalty;
    private float lifeGaugeRecover;
    private float lifeGaugeCardPenalty;
    private float lifeGaugeCardRecover;

    public static FEVER CurrentFeverState { get; private set; }
    public static double CurrentFeverGauge { get; private set; }
    public static double CurrentFeverGaugeNormalized { get; private set; }

    /// <summary>Notes left to reach the next level.</summary>
    public static int CurrentFeverCount { get; private set; }

    public static double CurrentRaveBonusRate { get; private set; }
    public static float CurrentLifeGauge { get; private set; }
    public static double CurrentLifeGaugeNormalized { get; private set; }

    /// <summary>Energy of the front card: it softens misses and strengthens hits.</summary>
    public static int CurrentLifeGaugeCardPoint { get; private set; }

    public FeverTableData FeverTable { get; private set; } = new(0);

    public bool IsLifeMax => CurrentLifeGaugeNormalized >= 1.0;

    public double CurrentGaugeNormalized => IsLifeMax ? CurrentFeverGaugeNormalized : CurrentLifeGaugeNormalized;

    /// <summary>
    /// Without EnableNetwork the three exemptions do not count, and the play can be lost in any
    /// mode.
    /// </summary>
    public bool IsGameOverReachability => !EnableNetwork || !(IsTutorialPlay || IsSyncMode || IsInvincible);

    /// <summary>Gives back what the last play left for others to read.</summary>
    public static void Forget()
    {
        CurrentFeverState = FEVER.LifeGauge;
        CurrentFeverGauge = CurrentFeverGaugeNormalized = CurrentRaveBonusRate = CurrentLifeGaugeNormalized = CurrentLifeGauge = 0;
        CurrentFeverCount = CurrentLifeGaugeCardPoint = 0;
        ResetSwitches();
    }

    public static double JudgementScoreRate(Note.JUDGEMENT judge) => judge switch
    {
        Note.JUDGEMENT.Good => JudgementScoreGood,
        Note.JUDGEMENT.Perfect => JudgementScorePerfect,
        Note.JUDGEMENT.SuperPerfect => JudgementScoreSuperPerfect,
        _ => JudgementScoreMiss,
    };

    private static float JudgementLifeRate(Note.JUDGEMENT judge) => judge switch
    {
        Note.JUDGEMENT.Good => JudgementLifeGood,
        Note.JUDGEMENT.Perfect => JudgementLifePerfect,
        Note.JUDGEMENT.SuperPerfect => JudgementLifeSuperPerfect,
        _ => 0f,
    };

    /// <summary>After the first judgement of a note, and after a miss.</summary>
    public void CalcLifeAndFeverState(Note.JUDGEMENT judge)
    {
        // Once life is at 0 neither hits nor misses count until SetLife refills it, so the end in
        // LoseLife is reached only once a round.
        if (CurrentLifeGauge <= 0f || judge == Note.JUDGEMENT.Max)
            return;
        if (judge == Note.JUDGEMENT.Miss)
            LoseLife();
        else if (CurrentFeverState == FEVER.LifeGauge)
            GainLife(judge);
        else
            GainFever(judge);
    }

    public void SetFeverState(FEVER fever, bool usingSfx)
    {
        // Only a rise above Begin is heard. Falling back, or starting FeverFinal over, is silent
        // but still goes through EnterFever.
        if (usingSfx && fever > FEVER.Begin && fever > CurrentFeverState)
            PlayFeverSound(fever);
        else if (fever == FEVER.LifeGauge)
        {
            SetLifeGaugeState();
            return;
        }
        EnterFever(fever);
    }

    /// <summary>The song begins in the fever that the deck's theme brings.</summary>
    /// <param name="themeLevel">0 for none.</param>
    public void OpenFever(int themeLevel)
    {
        if (themeLevel <= 0)
            return;
        // Level 1 opens FeverEx and level 3 FeverFinal, so 3 is the highest level the tables
        // cover. This must follow ResetLifeGauge, which would put the state back to Begin.
        SetFeverState(FEVER.Fever + themeLevel, usingSfx: true);
        if (EnableRaveAndGauge)
            RenderGauge();
    }

    /// <summary>
    /// Full life leads to Begin even when LifeGauge was asked for, so life must be up to date
    /// before this is called.
    /// </summary>
    public void SetLifeGaugeState() => EnterFever(IsLifeMax ? FEVER.Begin : FEVER.LifeGauge);

    public void UpdateFeverGaugeNormalized()
    {
        double goal = FeverTable.FeverLevelPoint[(int)CurrentFeverState];
        CurrentFeverGaugeNormalized = goal > 0 ? CurrentFeverGauge / goal : 0;
    }

    private void EnterFever(FEVER fever)
    {
        CurrentFeverState = fever;
        CurrentFeverGauge = CurrentFeverGaugeNormalized = 0;
        CurrentFeverCount = FeverTable.FeverCount;
        CurrentRaveBonusRate = FeverTable.FeverLevelBonus[(int)fever];
    }

    private void GainFever(Note.JUDGEMENT judge)
    {
        // A Good adds no points yet still uses up one of the notes below.
        if (judge != Note.JUDGEMENT.Good)
            CurrentFeverGauge += JudgementScoreRate(judge);
        CurrentFeverCount--;
        // The goal is tested before the count, so the last allowed note can still lift the level.
        // With 250 notes Fever asks for 30 points in 25 notes: 25 Perfects fall back to Begin, 20
        // Perfects and 5 SuperPerfects rise. Points above the goal are lost, and Min and Max keep
        // the state between Begin and FeverFinal.
        if (CurrentFeverGauge >= FeverTable.FeverLevelPoint[(int)CurrentFeverState])
            SetFeverState((FEVER)Math.Min((int)CurrentFeverState + 1, (int)FEVER.FeverFinal), usingSfx: true);
        else if (CurrentFeverCount > 0)
            UpdateFeverGaugeNormalized();
        else
            SetFeverState((FEVER)Math.Max((int)CurrentFeverState - 1, (int)FEVER.Begin), usingSfx: true);
    }

    private void GainLife(Note.JUDGEMENT judge)
    {
        float rate = JudgementLifeRate(judge);
        if (rate == 0f)
            return;
        // Energy adds a share of the base recovery: on Hard with energy 10, a Perfect gives 0.3334
        // * (1 + 0.05 * 10 * 0.5), about 0.417.
        SetLife(CurrentLifeGauge + rate * (lifeGaugeRecover + lifeGaugeRecover * lifeGaugeCardRecover * CurrentLifeGaugeCardPoint * 0.5f));
        if (IsLifeMax)
            SetFeverState(FEVER.Begin, usingSfx: true);
    }

    private void LoseLife()
    {
        // On Hard with energy 10 a miss costs 30 - 0.1 * 30 * 0.05 * 10 = 28.5. However strong the
        // card, at least 1 is lost, so life is no longer full and SetLifeGaugeState below ends in
        // LifeGauge, not Begin.
        SetLife(CurrentLifeGauge - Math.Max(1f, lifeGaugeMissPenalty - 0.1f * lifeGaugeMissPenalty * lifeGaugeCardPenalty * CurrentLifeGaugeCardPoint));
        // Must come before the state is reset, since the reset also clears the bonus rate and
        // hides which level was broken.
        if (CurrentFeverState >= FEVER.Fever)
            BreakFever();
        if (CurrentFeverState >= FEVER.Begin)
            SetLifeGaugeState();
        if (!IsGameOverReachability || !IsLogin || CurrentLifeGauge > 0f)
            return;
        // A rehearsal goes on after life runs out and only notes how far the player came, as a
        // share of the last note's time.
        if (isRehearsal)
            GameControl.RehearsalProgress = Sequencer!.Sec / Notes[Notes.Count - 1].Sec;
        else
            OnGameOver();
    }

    private void BreakFever()
    {
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.InGame_Rave_Miss))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.InGame_Rave_Miss);
        else if (!GameControl.IsAprilHardOn)
            PlaySfx(INGAME_SFX.RAVEFAIL);
        PayRaveBonus();
    }

    private void PayRaveBonus()
    {
        int paid = Score.ApplyRaveBonus();
        Renderer.RenderTopView(Score.CurrentScore);
        Renderer.PlayRaveComplete(paid);
    }

    private void PlayFeverSound(FEVER fever)
    {
        // The voice takes the place of the sound only for FeverFinal. Otherwise Fever to
        // FeverFinal map to RAVE1 to RAVE4, which relies on both enums keeping their order.
        if (fever == FEVER.FeverFinal && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.InGame_Rave_Entry))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.InGame_Rave_Entry);
        else
            PlaySfx(INGAME_SFX.RAVE1 + (fever - FEVER.Fever));
    }

    private void SetLife(float life)
    {
        // The clamp makes a full gauge exactly LifeGaugeMax, so the quotient is exactly 1 and the
        // test in IsLifeMax holds.
        CurrentLifeGauge = Math.Clamp(life, 0f, LifeGaugeMax);
        CurrentLifeGaugeNormalized = CurrentLifeGauge / LifeGaugeMax;
    }

    private void RenderGauge(bool force = false) => Renderer.RenderFeverAndLifeGauge((int)CurrentFeverState, (float)CurrentGaugeNormalized, force);

    /// <summary>
    /// Copies the settings for the chosen difficulty, so it must run again when either changes.
    /// Anything but Hard and Normal gets the Easy values.
    /// </summary>
    private void LoadLifeGauge()
    {
        (lifeGaugeMissPenalty, lifeGaugeRecover, lifeGaugeCardPenalty, lifeGaugeCardRecover) = Difficult switch
        {
            DIFFICULT_MODE.Hard => (LifeGaugeHardPenalty, LifeGaugeHardRecover, LifeGaugeHardCardPenalty, LifeGaugeHardCardRecover),
            DIFFICULT_MODE.Normal => (LifeGaugeNormalPenalty, LifeGaugeNormalRecover, LifeGaugeNormalCardPenalty, LifeGaugeNormalCardRecover),
            _ => (LifeGaugeEasyPenalty, LifeGaugeEasyRecover, LifeGaugeEasyCardPenalty, LifeGaugeEasyCardRecover),
        };
    }

    private void ResetLifeGauge()
    {
        // Life is filled first, so SetLifeGaugeState opens the round in Begin, not in LifeGauge.
        SetLife(LifeGaugeMax);
        // SetCardInfo fills in both card values again, so the cards must be reset after this, or
        // the front card has no effect until the next change.
        CurrentLifeGaugeCardPoint = 0;
        ScoreData.CurrentCardPointValue = 0;
        SetLifeGaugeState();
    }
}
