namespace Lumora;

// Stars, and which songs count as cleared or unlocked.
public static partial class GameControl
{
    /// <summary>Null unless there are 1 to 3 stars.</summary>
    public static ScoreGrade? ToScoreGrade(int starCount, Difficult difficult) =>
        starCount is >= 1 and <= 3 && difficult is >= Difficult.EASY and <= Difficult.HARD ? (ScoreGrade)((int)difficult * 3 + starCount - 1) : null;

    /// <summary>The stars of a difficulty, 0 to 3.</summary>
    public static int GetMusicStarCount(short musicCode, Difficult difficult) =>
        GradeOf(GetRecord(musicCode), difficult) is >= ScoreGrade.EASY_ONE_STAR and <= ScoreGrade.HARD_THREE_STAR and { } grade ? (int)grade % 3 + 1 : 0;

    public static int GetMusicStarCount_Easy(short musicCode) => GetMusicStarCount(musicCode, Difficult.EASY);

    public static int GetMusicStarCount_Normal(short musicCode) => GetMusicStarCount(musicCode, Difficult.NORMAL);

    public static int GetMusicStarCount_Hard(short musicCode) => GetMusicStarCount(musicCode, Difficult.HARD);

    /// <summary>The stars of all difficulties together.</summary>
    public static short GetRecordStarCount(Record? record) =>
        (short)Enum.GetValues<Difficult>().Sum(difficult => GetRecordStarCountByDifficult(record, difficult));

    public static short GetRecordStarCountByDifficult(Record? record, Difficult difficult) =>
        GradeOf(record, difficult) is { } grade ? (short)((int)grade - 3 * (int)difficult + 1) : (short)0;

    public static short ExtractStarCount(IEnumerable<MusicControl.Data> musics, GetStarCallback starCallback) =>
        (short)musics.Select(static music => GetRecord(music.Code)).OfType<Record>().Sum(record => starCallback(record));

    public static int GetAllSuperPerfectStarCount(IEnumerable<MusicControl.Data> musics, Difficult difficult) =>
        musics.Count(music => IsAllSuperPerfectCleared(music, difficult));

    public static bool IsAllSuperPerfectCleared(MusicControl.Data music, Difficult difficult)
    {
        Record? record = GetRecord(music.Code);
        return difficult switch
        {
            Difficult.EASY => record?.easyAllPerfect,
            Difficult.NORMAL => record?.normalAllPerfect,
            Difficult.HARD => record?.hardAllPerfect,
            _ => null,
        } ?? false;
    }

    /// <summary>Cleared at this difficulty or at a harder one.</summary>
    public static bool ContainsGrade(short musicCode, Difficult difficult)
    {
        Record? record = GetRecord(musicCode);
        for (Difficult at = difficult; at is >= Difficult.EASY and <= Difficult.HARD; at++)
            if (GradeOf(record, at) is not null)
                return true;
        return false;
    }

    public static bool ContainsGradeByDifficult(short musicCode, Difficult difficult, bool clearLowDiffcult) =>
        clearLowDiffcult ? ContainsGrade(musicCode, difficult) : GradeOf(GetRecord(musicCode), difficult) is not null;

    /// <summary>Some song was cleared at exactly this difficulty.</summary>
    public static bool HasClearedAny(Difficult difficult) =>
        Storage<short, Record>.IsOpened && Storage<short, Record>.Values.Any(record => GradeOf(record, difficult) is not null);

    /// <summary>Open to the player at this difficulty: not locked, or the song or its linked one was cleared.</summary>
    public static bool IsCleared(MusicControl.Data music, Difficult difficult) =>
        !music.IsLocked || ContainsGrade(music.Code, difficult)
        || (music.Link is { } link && (!link.IsLocked || ContainsGrade(link.Code, difficult)));

    public static bool IsCleared(MusicControl.Data? music) => music is not null && ContainsGrade(music.Code, Difficult.EASY);

    public static bool IsPriorCleared(MusicControl.Data? music) => music is not null && (music.PriorMusic is not { } prior || IsCleared(prior));

    /// <summary>Unlocked by the server.</summary>
    public static bool IsUnlock(MusicControl.Data? music) => music is not null && GetRecord(music.Code) is { isForceUnlock: true };

    /// <summary>The score to reach: -1 for none, -2 where clearing the song is the goal.</summary>
    public static int GetGoalsValue(MusicControl.Data music, Difficult difficult) =>
        UnlockMission.IsMision(music, difficult) ? -2 : ChallengeMission.IsMision(music.Code, difficult) ? ChallengeMission.TargetScore : -1;

    /// <summary>What the player plays for: the goal of a challenge; else that of the month, and then the best score of the month.</summary>
    public static int GetScoreToReach(MusicControl.Data music, Difficult difficult) =>
        GetGoalsValue(music, difficult) is > 0 and var goal ? goal
        : IsLumoraLeague ? 0
        : Math.Max(music.MyrecordQualifyingScore, GetRecord(music.Code)?.highscore ?? 0);

    /// <summary>The player's best score of a song. The league of the day has one of its own.</summary>
    public static int GetBestScore(MusicControl.Data music) =>
        IsLumoraLeague ? (int)(LumoraLeagueControl.Music?.TodayMusicInfo?.score ?? 0) : GetRecord(music.Code)?.highscore ?? 0;

    private static ScoreGrade? GradeOf(Record? record, Difficult difficult) => difficult switch
    {
        Difficult.EASY => record?.easyScoreGrade,
        Difficult.NORMAL => record?.normalScoreGrade,
        Difficult.HARD => record?.hardScoreGrade,
        _ => null,
    };
}
