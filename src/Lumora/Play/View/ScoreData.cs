namespace Lumora;

/// <summary>The score of one play. A fixed total is spread over the notes; cards, difficulty and fever raise it.</summary>
public sealed class ScoreData
{
    public static double DifficultyBonusEasy = 0.8f;
    public static double DifficultyBonusNormal = 0.9f;
    public static double DifficultyBonusHard = 1.0;
    public static int CardBalanceValue = 3;
    public static int NoteBalanceValue = 10000;

    private double currentPlainScore;
    private double currentRealScore;
    private double currentScore;
    private double currentRaveBonus;
    private double currentCardBonus;
    private readonly double addScoreRate = 1.0;

    /// <param name="noteCount">Notes that are played.</param>
    /// <param name="memberCount">Members of the artist group, each with a score of its own.</param>
    /// <param name="difficulty">0 easy, 1 normal, 2 hard.</param>
    /// <param name="startGradeBonus">What the grades of the deck's cards are worth at the start.</param>
    /// <param name="extraThemeBonus">The same for their themes.</param>
    public ScoreData(int noteCount, int memberCount, int difficulty, int startGradeBonus, int extraThemeBonus)
    {
        NoteCount = noteCount;
        NoteCountInv = noteCount > 0 ? 1.0 / noteCount : 0.0;
        MemberScores = new FastValueArray<double>(15, memberCount);
        if (GameControl.IsLumoraLeague)
            addScoreRate = LumoraLeagueControl.Rules.ScoreBonus((LumoraLeagueControl.Music?.Today ?? 1) - 1) / 100.0 + 1.0;
        SelectedDifficultyBonus = difficulty switch
        {
            0 => DifficultyBonusEasy,
            1 => DifficultyBonusNormal,
            _ => DifficultyBonusHard,
        };
        StartGradeBonus = extraThemeBonus + (int)Math.Round(addScoreRate * startGradeBonus, MidpointRounding.ToEven);
        Reset();
    }

    /// <summary>Score value of the front card.</summary>
    public static int CurrentCardPointValue { get; set; }

    public int NoteCount { get; }
    public double NoteCountInv { get; }
    public double SelectedDifficultyBonus { get; }
    public int StartGradeBonus { get; }
    public FastValueArray<double> MemberScores { get; }

    /// <summary>Whose card is in front.</summary>
    public int SelectedMember { get; private set; }

    public int CollectNoteCount { get; set; }

    /// <summary>What the player sees: fever bonus that was not paid out yet is left out.</summary>
    public int CurrentScore => Round(currentScore);

    public int CurrentRaveBonus => Round(currentRaveBonus);
    public int CurrentCardBonus => Round(currentCardBonus);

    public void Reset()
    {
        currentPlainScore = currentRealScore = currentScore = StartGradeBonus;
        currentRaveBonus = currentCardBonus = 0;
        CollectNoteCount = 0;
        for (int i = 0; i < MemberScores.Count; i++)
            MemberScores[i] = 0;
    }

    /// <summary>For each note that a finger judged.</summary>
    public void AddScore(Note note)
    {
        if (note.Judge == Note.JUDGEMENT.Miss)
        {
            currentCardBonus = 0;
            return;
        }
        double noteScore = CalcNoteScore();
        double plain = CalcJudgeScore(noteScore, note.Judge);
        double withFever = CalcRaveScore(noteScore, note.Judge);
        currentPlainScore += plain;
        currentScore += plain;
        currentRealScore += withFever;
        currentRaveBonus += withFever - plain;
        currentCardBonus = plain;
        note.Score = (int)plain;
        if (SelectedMember < MemberScores.Count)
            MemberScores[SelectedMember] += withFever;
    }

    public double CalcNoteScore() => NoteCountInv * NoteBalanceValue * (CardBalanceValue + CurrentCardPointValue);

    public double CalcJudgeScore(double noteScore, Note.JUDGEMENT judge) =>
        IngameView.JudgementScoreRate(judge) * noteScore * SelectedDifficultyBonus * addScoreRate;

    public double CalcRaveScore(double noteScore, Note.JUDGEMENT judge) =>
        addScoreRate * SelectedDifficultyBonus * (IngameView.JudgementScoreRate(judge) + IngameView.CurrentRaveBonusRate) * noteScore;

    /// <summary>Pays the collected fever bonus out and tells how much it was.</summary>
    public int ApplyRaveBonus()
    {
        double paid = currentRaveBonus;
        currentScore += paid;
        currentRealScore = currentScore;
        currentRaveBonus = 0;
        return (int)paid;
    }

    /// <summary>The result of the play; the fever bonus counts whether it was paid out or not.</summary>
    public void CalcIngameScore(out int cardScore, out int score, out int raveBonus)
    {
        cardScore = Round(currentPlainScore);
        score = Round(currentScore + currentRaveBonus);
        raveBonus = score - cardScore;
    }

    public void NextCard(int member) => SelectedMember = member;

    private static int Round(double value) => (int)Math.Floor(value + 0.5);
}
