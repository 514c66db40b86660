/*
 * Checks score, fever, life and the turning of cards. ScoreData is fed with notes judged by hand,
 * while fever and life are driven by calling CalcLifeAndFeverState on a started view, without
 * hitting anything in its chart. Much of the state is static, on IngameView and ScoreData, so
 * tests that change a setting there put it back at the end.
 */
namespace Lumora.Tests.Play;

public class ScoreTest : PlayTest
{
    private static Note Judged(Note.JUDGEMENT judge)
    {
        // A note outside any chart. Its judgement is counted in an array thrown away at once, so
        // the counts of the view stay as they are.
        Note note = new(new SeqContext(), default, true, 0, 0);
        note.SetJudgement(new int[4], 1, judge, 0, 0f);
        return note;
    }

    private static string Singles(int count) =>
        string.Join('\n', Enumerable.Range(0, count).Select(i => FormattableString.Invariant($"{3 + i * 0.25:0.000} 4 0")));

    [Theory]
    [InlineData(Note.JUDGEMENT.Miss, 2, 0)]
    [InlineData(Note.JUDGEMENT.Good, 2, 15000)]
    [InlineData(Note.JUDGEMENT.Perfect, 2, 30000)]
    [InlineData(Note.JUDGEMENT.SuperPerfect, 2, 60000)]
    [InlineData(Note.JUDGEMENT.Perfect, 1, 27000)]
    [InlineData(Note.JUDGEMENT.Perfect, 0, 24000)]
    public void Spreads_a_fixed_total_over_all_notes(Note.JUDGEMENT judge, int difficulty, int expected)
    {
        _ = Start(Chart("3 4 0"));
        // The last two arguments, 7 and 4, are a base of 11 that is there before the first note
        // and survives Reset; the member scores leave it out.
        var score = new ScoreData(100, 5, difficulty, 7, 4);
        for (int i = 0; i < 100; i++)
            score.AddScore(Judged(judge));
        // The total is shared among the notes, so each of 100 Perfects brings 300 at difficulty 2.
        // Difficulty 1 pays 0.9 of that and 0 pays 0.8.
        score.CalcIngameScore(out int card, out int total, out int bonus);
        Assert.Equal((expected + 11, expected + 11, 0), (card, total, bonus));
        Assert.Equal(expected, score.MemberScores[0], 0.5);
        score.Reset();
        Assert.Equal((11, 0.0), (score.CurrentScore, score.MemberScores[0]));
    }

    [Fact]
    public void Follows_the_configured_difficulty_factors()
    {
        double before = ScoreData.DifficultyBonusHard;
        ScoreData.DifficultyBonusHard = 1.5;
        Assert.Equal(1.5, new ScoreData(1, 1, 2, 0, 0).SelectedDifficultyBonus);
        ScoreData.DifficultyBonusHard = before;
    }

    [Fact]
    public void Fever_rises_with_hits_and_pays_out_on_a_miss()
    {
        // 500 notes: a level wants 50, 60, 70, 80 and 80 points within 50 notes.
        IngameView view = Start(Chart(Singles(500)));
        Assert.Equal((50, "0 50 60 70 80 80"), (view.FeverTable.FeverCount, string.Join(' ', view.FeverTable.FeverLevelPoint)));
        Assert.Equal((IngameView.FEVER.Begin, 100f), (IngameView.CurrentFeverState, IngameView.CurrentLifeGauge));

        // A SuperPerfect fills two points: 24 of them make 48 of 50, or 0.96, and the next one
        // reaches the level and empties the gauge.
        Hit(view, Note.JUDGEMENT.SuperPerfect, 24);
        Assert.Equal((IngameView.FEVER.Begin, 0.96), (IngameView.CurrentFeverState, IngameView.CurrentFeverGaugeNormalized));
        Hit(view, Note.JUDGEMENT.SuperPerfect, 1);
        Assert.Equal((IngameView.FEVER.Fever, 0.1f, 0.0), (IngameView.CurrentFeverState, (float)IngameView.CurrentRaveBonusRate, IngameView.CurrentFeverGauge));
        // The next three levels want 60, 70 and 80 points, which are 30, 35 and 40 hits.
        Hit(view, Note.JUDGEMENT.SuperPerfect, 30 + 35 + 40);
        Assert.Equal(IngameView.FEVER.FeverFinal, IngameView.CurrentFeverState);
        // Good uses the notes up without filling the gauge.
        Hit(view, Note.JUDGEMENT.Good, 50);
        Assert.Equal(IngameView.FEVER.FeverEx2, IngameView.CurrentFeverState);

        view.Score.AddScore(Judged(Note.JUDGEMENT.Perfect));
        int shown = view.Score.CurrentScore, bonus = view.Score.CurrentRaveBonus;
        Assert.True(bonus > 0);
        Hit(view, Note.JUDGEMENT.Miss, 1);
        // The bonus is gathered apart from the score during fever. The miss that ends the fever
        // moves it into the score, so nothing earned is lost.
        Assert.Equal((shown + bonus, 0), (view.Score.CurrentScore, view.Score.CurrentRaveBonus));
        Assert.Equal((IngameView.FEVER.LifeGauge, 90f, 0.0), (IngameView.CurrentFeverState, IngameView.CurrentLifeGauge, IngameView.CurrentRaveBonusRate));
        // Fever cannot begin again until the lost life is filled up.
        Hit(view, Note.JUDGEMENT.Perfect, 10);
        Assert.Equal((IngameView.FEVER.Begin, 100f), (IngameView.CurrentFeverState, IngameView.CurrentLifeGauge));
    }

    /// <summary>
    /// Changes only life and fever; the score needs a call of its own.
    /// </summary>
    private static void Hit(IngameView view, Note.JUDGEMENT judge, int count)
    {
        for (int i = 0; i < count; i++)
            view.CalcLifeAndFeverState(judge);
    }

    [Fact]
    public void Cards_take_turns_and_lend_their_values()
    {
        IngameView.IngameCard? first = new() { Grade = 3, Score = 7, Energy = 10 }, second = null, third = new() { Grade = 1, Score = 1, Energy = 2 };
        IngameView.CardRotation = 2.5f;
        IngameView view = Start(Chart("30 4 0"), IngameView.DIFFICULT_MODE.Normal, prepare: datas =>
        {
            // The random list holds indexes into the card list, in the order of the turns: 1 is
            // the card of grade 3, 2 is the empty place and 0 the card of grade 1.
            datas.LoadedCardList = [third, first, second];
            datas.LoadedCardRandomList = new(3, [1, 2, 0]);
        });
        IngameView.CardRotation = 4f;
        Assert.Equal((1, 3, 7, 10), (view.CardFrontIndex, IngameView.CurrentCardTier, ScoreData.CurrentCardPointValue, IngameView.CurrentLifeGaugeCardPoint));
        view.CalcLifeAndFeverState(Note.JUDGEMENT.Miss);
        Assert.Equal(81f, IngameView.CurrentLifeGauge);
        view.CalcLifeAndFeverState(Note.JUDGEMENT.Perfect);
        Assert.Equal(81.625f, IngameView.CurrentLifeGauge);

        // A measure lasts two seconds here.
        IngameView.CardRotation = 2.5f;
        RunTo(view, 5.9);
        // 2.5 measures are over at five seconds, but the first card stays until the measure line
        // at 6.
        Assert.Equal(0, view.CardIndexer);
        RunTo(view, 6.1);
        // An empty place takes its turn like a card: it gives tier -1 and no points.
        Assert.Equal((2, -1, 0), (view.CardFrontIndex, IngameView.CurrentCardTier, ScoreData.CurrentCardPointValue));
        RunTo(view, 10.1);
        Assert.Equal((0, 1), (view.CardFrontIndex, IngameView.CurrentCardTier));
        RunTo(view, 16.1);
        // After the third card the order starts over with index 1.
        Assert.Equal(1, view.CardFrontIndex);
        IngameView.CardRotation = 4f;
    }
}
