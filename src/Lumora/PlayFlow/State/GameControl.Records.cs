using System.Text.Json;

namespace Lumora;

// The player's records: they come with the login and follow each play, so that stars and unlocked songs show at once.
public static partial class GameControl
{
    private const string GuestRecordsKey = "records";

    /// <summary>The stars of one record, in whatever way they are counted.</summary>
    public delegate short GetStarCallback(Record record);

    /// <summary>Null for a song that was never played.</summary>
    public static Record? GetRecord(short musicCode) => Storage<short, Record>.IsOpened ? Storage<short, Record>.Find(musicCode) : null;

    /// <summary>Merges a finished play into the records.</summary>
    /// <param name="musicCode">The song.</param>
    /// <param name="score">The score with all bonuses.</param>
    /// <param name="timeMs">Server time of the play.</param>
    /// <param name="easyGrade">The grade of the difficulty that was played; the two others are null.</param>
    /// <param name="normalGrade">The same for normal.</param>
    /// <param name="hardGrade">The same for hard.</param>
    /// <param name="isAllSuperPerfect">Nothing but super perfects.</param>
    /// <returns>True when a best score has risen, or the song was played for the first time.</returns>
    public static bool SetRecord_ForClient(short musicCode, int score, long timeMs, ScoreGrade? easyGrade, ScoreGrade? normalGrade, ScoreGrade? hardGrade,
        bool isAllSuperPerfect)
    {
        int season = WorldRecordControl.GetCurrentWorldRecordSeasonCode(RecordControl.startAt.MsToDateTime());
        FinishedPlay play = new(score, easyGrade ?? normalGrade ?? hardGrade, isAllSuperPerfect, timeMs, season, IsSameMonth());
        bool isImproved = true;
        if (GetRecord(musicCode) is { } record)
            isImproved = record.Merge(play);
        else
            Storage<short, Record>.Add(musicCode, Record.Of<Record>(musicCode, play));
        SaveGuestRecords();
        return isImproved;
    }

    /// <summary>The monthly records count for the present month. A guest's are for all time.</summary>
    public static bool IsSameMonth()
    {
        DateTime now = TimeControl.CurrentTime;
        return UserControl.IsGuest || (now.Year == MyRecordListingTime.Year && now.Month == MyRecordListingTime.Month);
    }

    /// <summary>A new month begins.</summary>
    public static void RecordScoreAllReset()
    {
        if (!Storage<short, Record>.IsOpened)
            return;
        foreach (Record record in Storage<short, Record>.Values)
            (record.highscore, record.updatedAt) = (0, TimeControl.CurrentTimeMs);
        RecordControl.SetMyRecordReceiveTimeClient();
    }

    /// <summary>Counts how often the player has failed a song since it was last cleared at exactly that difficulty.</summary>
    public static void StageFailed(short musicCode, Difficult difficult) => UserControl.Prefs.SetInt(
        FailedKey(musicCode, difficult),
        ContainsGradeByDifficult(musicCode, difficult, false) ? 0 : GetStageFailedCount(musicCode, difficult) + 1);

    public static int GetStageFailedCount(short musicCode, Difficult difficult) => UserControl.Prefs.GetInt(FailedKey(musicCode, difficult), 0);

    private static string FailedKey(short musicCode, Difficult difficult) => $"fij4tu8grej{musicCode}.{difficult}";

    /// <summary>The card by which others know the player: the best one of this play, or of a better one in the same league.</summary>
    public static InventoryControl.CardItem? CalcLeaderCard(int totalScore, InventoryControl.CardItem? leaderCardNew)
    {
        Ranking? mine = MyRanking;
        int best = mine?.TopRecord?.Score ?? (IsArenaLeague ? 0 : -1);
        return leaderCardNew is null || (mine?.CardItem is not null && best >= totalScore) ? mine?.CardItem : leaderCardNew;
    }

    public static LeaderCard ToLeaderCard(Card card) => new() { grade = card.grade, cardID = card.cardID, level = card.level };

    /// <summary>Nobody else keeps the records of a guest.</summary>
    public static void LoadGuestRecords()
    {
        try
        {
            Storage<short, Record>.AddArray(Json.Read<Record[]>(UserControl.Prefs.GetString(GuestRecordsKey, "[]")), static record => record.musicID);
        }
        catch (JsonException fault)
        {
            DebugX.LogWarning($"The records are unreadable and begin anew: {fault.Message}");
        }
    }

    private static void SaveGuestRecords()
    {
        if (UserControl.IsGuest)
            UserControl.Prefs.SetString(GuestRecordsKey, Json.Write(Storage<short, Record>.Values.ToArray()));
    }
}
