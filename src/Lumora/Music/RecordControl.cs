using System.Globalization;

namespace Lumora;

/// <summary>To which month the best scores belong, and in how many songs they meet its goal.</summary>
public static class RecordControl
{
    /// <summary>The best of one month.</summary>
    /// <param name="isPlay">The song was played.</param>
    /// <param name="score">0 without a play.</param>
    /// <param name="cards">The deck that reached it.</param>
    public sealed record MyRecordInfo(bool isPlay, int score, LeaderCard[] cards);

    /// <summary>So many years back the player can look.</summary>
    private const int MaxRecrodYear = 3, MonthsOfYear = 12;

    private static int achievementMusicCount = -1;

    public static bool IsOpened { get; private set; }

    /// <summary>A day of the month to which the best scores belong.</summary>
    public static DateTime MyRecordReceiveTime { get; private set; }

    /// <summary>Server time by which a play belongs to a season of world records: that of the login, or of the last stage.</summary>
    public static long startAt { get; set; }

    /// <summary>Songs whose best score of this month meets the goal; -1 before they were counted.</summary>
    public static int AchievementMusicCount
    {
        get
        {
            CheckMonthlyAchievementTime();
            return achievementMusicCount;
        }
    }

    /// <summary>From January to December of the year that was asked for last.</summary>
    public static MyRecordInfo[] myRecords { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        achievementMusicCount = -1;
        MyRecordReceiveTime = default;
        startAt = 0;
        myRecords = [];
    }

    /// <param name="value">As the server writes a month: 202612.</param>
    public static void SetMyRecordReceiveTime(int value)
    {
        DateTime month = TimeControl.IntConvertToDate(value);
        // Without a month all scores would be taken for old ones and forgotten.
        if (month == DateTime.MinValue)
            DebugX.LogWarning($"{value} is no month; the records are taken for those of this one");
        MyRecordReceiveTime = month == DateTime.MinValue ? TimeControl.CurrentTime.Date : month;
    }

    public static void SetMyRecordReceiveTimeClient()
    {
        if (!EqualsDataTime())
            MyRecordReceiveTime = TimeControl.CurrentTime.Date;
    }

    /// <summary>The best scores are those of the present month.</summary>
    public static bool EqualsDataTime() =>
        (TimeControl.CurrentTime.Year, TimeControl.CurrentTime.Month) == (MyRecordReceiveTime.Year, MyRecordReceiveTime.Month);

    public static bool CheckAchievement(Record record, MusicControl.Data? music) =>
        EqualsDataTime() && music is not null && record.highscore >= music.MyrecordQualifyingScore;

    /// <summary>The player's record of the song meets the goal of the month.</summary>
    public static bool IsAchievement(short musicCode) =>
        GameControl.GetRecord(musicCode) is { } record && CheckAchievement(record, MusicControl.GetData(musicCode));

    /// <summary>Counts anew; when the month has turned, all begin at 0.</summary>
    public static void CheckMonthlyAchievementMusic()
    {
        // A guest's records are for all time.
        if (!IsOpened || !Storage<short, Record>.IsOpened)
            return;
        if (!EqualsDataTime())
            GameControl.RecordScoreAllReset();
        achievementMusicCount = Storage<short, Record>.Values.Count(static record => CheckAchievement(record, MusicControl.GetData(record.musicID)));
    }

    /// <summary>The same, but only when the month has turned.</summary>
    public static void CheckMonthlyAchievementTime()
    {
        if (!EqualsDataTime())
            CheckMonthlyAchievementMusic();
    }

    /// <summary>The years that can be looked at, the oldest first; always this one.</summary>
    public static List<int> GetYears()
    {
        int now = TimeControl.CurrentTime.Year;
        int first = Math.Max(Math.Max(now - MaxRecrodYear + 1, LoginControl.createdAt.Year), MyRecordControl.Find(1)?.StartAt.Year ?? 0);
        return [.. Enumerable.Range(Math.Min(first, now), now - Math.Min(first, now) + 1)];
    }

    /// <summary>Fetches the best of each month of a year.</summary>
    public static void GetMyRecords(Action<int>? callback, short musicCode, int year) => Game.getMyRecords((handle, answer) =>
    {
        if (answer is not null)
            SetMyRecordYear(answer.myRecordList);
        callback?.Invoke(handle.code);
    }, musicCode, year.ToString(CultureInfo.InvariantCulture));

    /// <summary>Fetches the player's best of a season of world records, and its place among all; null when there is no answer.</summary>
    public static void GetMyWorldRecords(Action<int, MyWorldRecordList?>? callback, short musicCode, short worldRecordCode)
        => Game.getMyWorldRecords((handle, answer) => callback?.Invoke(handle.code, answer), musicCode, worldRecordCode);

    /// <param name="records">All of one year.</param>
    public static void SetMyRecordYear(MyRecord[] records) => myRecords =
    [
        .. from month in Enumerable.Range(1, MonthsOfYear)
           let record = Array.Find(records, it => it.yearMonth.EndsWith(month.ToString("00", CultureInfo.InvariantCulture), StringComparison.Ordinal))
           select new MyRecordInfo(record is not null, record?.highscore ?? 0, record?.cards ?? []),
    ];

    /// <summary>The season of world records; -1 for none.</summary>
    public static short GetCurrentWorldRecordCode() => WorldRecordControl.GetCurrentWorldRecordSeasonCode();
}
