/*
 * Fills the shared results object once a play has ended and, outside rehearsal and league play,
 * stores the record. WriteResultData runs the steps in an order that matters: judgement counts and
 * total score come first, because stars, money and record are worked out from them. The card lists
 * must be sorted before the leader card is picked. CalcTotalScore only reads the current score, so
 * the report of an unfinished play can use it too.
 */
namespace Lumora;

// What the play has brought, for the result scene and the records.
public partial class IngameScene
{
    /// <summary>
    /// Highest score first. On a tie an entry with a card precedes one without, then higher grade,
    /// higher level and finally the name decide. From the third test on, both cards are present or
    /// both are missing, so checking one of them is enough.
    /// </summary>
    private static readonly IComparer<CardScore> ByScore = Comparer<CardScore>.Create(static (a, b) =>
        b.Score != a.Score ? b.Score.CompareTo(a.Score)
        : (a.CardItem is null) != (b.CardItem is null) ? (a.CardItem is null ? 1 : -1)
        : a.CardItem is not null && a.CardItem.Grade != b.CardItem!.Grade ? b.CardItem.Grade.CompareTo(a.CardItem.Grade)
        : a.CardItem is not null && a.CardItem.Raw.level != b.CardItem!.Raw.level ? b.CardItem.Raw.level.CompareTo(a.CardItem.Raw.level)
        : string.Compare(a.ArtistData?.Name, b.ArtistData?.Name, StringComparison.CurrentCulture));

    /// <summary>
    /// Lowest artist index first, with a missing artist counted as index 0; the name decides
    /// between equal indices.
    /// </summary>
    private static readonly IComparer<CardScore> ByIndex = Comparer<CardScore>.Create(static (a, b) =>
        a.ArtistData?.Index != b.ArtistData?.Index ? (a.ArtistData?.Index ?? 0).CompareTo(b.ArtistData?.Index ?? 0)
        : string.Compare(a.ArtistData?.Name, b.ArtistData?.Name, StringComparison.CurrentCulture));

    /// <summary>
    /// A song must be selected, as its data is read without a null check.
    /// </summary>
    private void WriteResultData(bool isCleared, bool isClearedChallenge)
    {
        MusicControl.Data music = GameControl.SelectedMusic!;
        Difficult difficult = GameControl.SelectedDifficult;
        GameControl.Results results = GameControl.OpenResults();
        results.IsStageClear = isCleared;
        results.IsChallengeMode = isClearedChallenge;
        WriteCounts(results);
        (results.AnniversaryBonusValue, results.AnniversaryBonusScore, results.TotalScore) = CalcTotalScore();
        WriteCardScores(results, music);
        // The list is sorted by score, so its first entry is the best scoring card; without any
        // card, null is passed on.
        results.LeaderCard = GameControl.CalcLeaderCard(results.TotalScore, results.CardScoresWithExistsCard.FirstOrDefault()?.CardItem);
        if (!GameControl.RehearsalModeState)
            UserControl.Me?.leaderCard = results.LeaderCard is { } leader ? GameControl.ToLeaderCard(leader.Raw) : null;

        results.StarCount = music.StarsFor(results.MissCount, results.NoteCount);
        (results.GameMoney, results.GameMoneyLevelBonus) = CalcGameMoney(results, difficult);
        // A rehearsal overwrites the stars and money just worked out and returns before the record
        // is written, so it leaves no trace in the player's records.
        if (GameControl.RehearsalModeState)
        {
            results.GameMoney = results.GameMoneyLevelBonus = 0;
            results.StarCount = 3;
            return;
        }
        if (!GameControl.IsLumoraLeague && UserControl.IsOpened)
            WriteRecord(results, music, difficult);
    }

    private void WriteCounts(GameControl.Results results)
    {
        int[] counts = MainView.JudgementCount;
        int[,] special = MainView.SpecialJudgementCount;
        (results.MissCount, results.GoodCount, results.PerfectCount, results.SPerfectCount) = (counts[0], counts[1], counts[2], counts[3]);
        results.RehearsalMiss = MainView.RehearsalMissCount;
        results.NoteCount = MainView.PlayNoteCount;
        // Notes that got no judgement: 100 notes with 90 judgements leave 10.
        results.NoneCount = MainView.PlayNoteCount - counts.Sum();
        results.MaxCombo = (int)MainView.ComboCountMax;
        results.LongExceptCount = MainView.LongExceptCount;
        const int lum = (int)Note.SPECIAL_TYPE.Lumora;
        (results.LumMissCount, results.LumGoodCount, results.LumPerfectCount, results.LumSPerfectCount) =
            (special[lum, 0], special[lum, 1], special[lum, 2], special[lum, 3]);
        results.IsCollectEvent = IngameView.EnableCollectEvent;
        results.CollectCount = MainView.Score.CollectNoteCount;
    }

    /// <summary>The score with the bonus of the song's anniversaries.</summary>
    private (double Percentage, int Bonus, int Total) CalcTotalScore()
    {
        MainView.Score.CalcIngameScore(out _, out int score, out _);
        double percentage = GameControl.AnniversaryBonusValue;
        // The percentage is scaled to a fraction and the cast drops the remainder: 1050 points at
        // 5 percent give 52.5, so a bonus of 52.
        int bonus = (int)(score * (percentage * 0.01));
        return (percentage, bonus, score + bonus);
    }

    private void WriteCardScores(GameControl.Results results, MusicControl.Data music)
    {
        InventoryControl.GroupItem? deck = InventoryControl.FindPlayedDeck(music.GroupCode);
        ArtistControl.Data?[] artists = music.Group?.ArtistList ?? [];
        int[] scores = MemberScores();
        for (int i = 0; i < scores.Length; i++)
        {
            // Score, artist and card belong together by position. A shorter artist list or deck,
            // or no deck at all, gives null there and the score is still listed.
            CardScore score = new(scores[i], artists.ElementAtOrDefault(i), deck?.CardItemList.ElementAtOrDefault(i));
            results.CardScoresWithOrderIndex.Add(score);
            results.CardScoresWithScore.Add(score);
            if (score.CardItem is not null)
                results.CardScoresWithExistsCard.Add(score);
        }
        results.CardScoresWithOrderIndex.Sort(ByIndex);
        results.CardScoresWithScore.Sort(ByScore);
        results.CardScoresWithExistsCard.Sort(ByScore);
    }

    /// <summary>Whole numbers; what rounding leaves over goes to the next member.</summary>
    private int[] MemberScores()
    {
        FastValueArray<double> exact = MainView.Score.MemberScores;
        var whole = new int[exact.Count];
        double carry = 0;
        for (int i = 0; i < whole.Length; i++)
        {
            // Adding 0.5 before the cast rounds to the nearest whole number. Two members with 10.4
            // each get 10 and 11, because the first passes on 0.4 and 0.4 + 10.4 + 0.5 is 11.3. A
            // member without points stays at 0 even if something was passed on.
            whole[i] = exact[i] > 0 ? (int)(carry + exact[i] + 0.5) : 0;
            carry = exact[i] - whole[i];
        }
        return whole;
    }

    /// <summary>The rhythm points that the play is worth, by its most frequent judgement.</summary>
    private static (int Money, int LevelBonus) CalcGameMoney(GameControl.Results results, Difficult difficult)
    {
        // Ties go to the better judgement: 40 super perfect and 40 perfect use the super perfect
        // rate. Misses are not compared.
        double rate = results.SPerfectCount >= Math.Max(results.PerfectCount, results.GoodCount) ? IngameView.JudgementScoreSuperPerfect
            : results.PerfectCount >= results.GoodCount ? IngameView.JudgementScorePerfect
            : IngameView.JudgementScoreGood;
        int bonus = difficult switch
        {
            Difficult.HARD => GameControl.RPBonusHard,
            Difficult.NORMAL => GameControl.RPBonusNormal,
            _ => GameControl.RPBonusEasy,
        };
        // The cast to float keeps the fraction of the division, which the rounding below depends
        // on.
        float money = (float)(rate * bonus + ((float)results.TotalScore / GameControl.RPBonusRevision + GameControl.RPBonus));
        int levelBonus = (int)MathF.Ceiling(money);
        // Both parts together make twice the money, rounded once. For 10.3 the level bonus is 11,
        // the doubled 20.6 rounds to 21, and the first part gets the remaining 10.
        return ((int)Math.Round(2.0 * money, MidpointRounding.ToEven) - levelBonus, levelBonus);
    }

    private static void WriteRecord(GameControl.Results results, MusicControl.Data music, Difficult difficult)
    {
        // True only when this play is the one that reaches the qualifying score. With 50000
        // required, 60000 counts after an old high score of 40000 but not after 55000. It is
        // checked before the new record is set, so that the comparison uses the earlier high
        // score.
        results.IsMonthlyAchievement = GameControl.IsSameMonth() && results.TotalScore >= music.MyrecordQualifyingScore
            && (GameControl.GetRecord(music.Code) is not { } record || record.highscore < music.MyrecordQualifyingScore);
        // NoteCount less NoneCount is the number of judgements, so each one given must be super
        // perfect; the first test keeps a play without notes from qualifying.
        results.IsAllSuperPerfect = results.NoteCount > 0 && results.NoteCount - results.NoneCount == results.SPerfectCount;
        ScoreGrade? grade = GameControl.ToScoreGrade(results.StarCount, difficult);
        // The grade goes only into the slot of the difficulty played and the other two get null.
        // Without an opened TimeControl the time is 0.
        results.IsNewRecord = GameControl.SetRecord_ForClient(
            music.Code,
            results.TotalScore,
            TimeControl.IsOpened ? TimeControl.RealTimeMs : 0,
            difficult == Difficult.EASY ? grade : null,
            difficult == Difficult.NORMAL ? grade : null,
            difficult == Difficult.HARD ? grade : null,
            results.IsAllSuperPerfect);
    }
}
