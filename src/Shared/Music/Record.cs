namespace Lumora;

/// <summary>
/// The player's record of one song, as the server sends it. Times are the server's milliseconds. The game takes each play
/// in as the server does, so that stars and unlocked songs show at once.
/// </summary>
public class Record
{
    public short musicID;

    /// <summary>Best score of the month.</summary>
    public int highscore;

    /// <summary>Best score of the season of world records.</summary>
    public int? worldRecordHighscore;
    public long? worldrecordUpdatedAt;
    public ScoreGrade? easyScoreGrade, normalScoreGrade, hardScoreGrade;
    public long updatedAt;

    /// <summary>The season of the last improvement.</summary>
    public int seasonCode;

    /// <summary>The server has unlocked the song.</summary>
    public bool isForceUnlock;

    /// <summary>A play of that difficulty had nothing but super perfects.</summary>
    public bool? easyAllPerfect, normalAllPerfect, hardAllPerfect;

    /// <summary>The record after the first play of a song.</summary>
    public static T Of<T>(short musicID, in FinishedPlay play) where T : Record, new()
    {
        T record = new()
        {
            musicID = musicID,
            highscore = play.IsOfMonth ? play.Score : 0,
            updatedAt = play.Time,
            seasonCode = play.Season,
            worldrecordUpdatedAt = play.Season == -1 ? null : play.Time,
            worldRecordHighscore = play.Season == -1 ? null : play.Score,
            easyAllPerfect = false,
            normalAllPerfect = false,
            hardAllPerfect = false,
        };
        record.Raise(play);
        return record;
    }

    /// <summary>Takes a further play in.</summary>
    /// <returns>True when a best score has risen.</returns>
    public bool Merge(in FinishedPlay play)
    {
        bool isImproved = false;
        if (play.Season != -1 && (worldRecordHighscore ?? 0) < play.Score)
        {
            worldRecordHighscore = play.Score;
            worldrecordUpdatedAt = Later(worldrecordUpdatedAt ?? 0, play.Time);
            seasonCode = play.Season;
            isImproved = true;
        }
        if (highscore < play.Score)
        {
            highscore = play.IsOfMonth ? play.Score : 0;
            updatedAt = Later(updatedAt, play.Time);
            seasonCode = play.Season;
            isImproved = true;
        }
        Raise(play);
        return isImproved;

        // An improvement always moves its time forward.
        static long Later(long stored, long now) => stored < now ? now : stored + 1;
    }

    /// <summary>Stars only ever become more, whatever the score.</summary>
    private void Raise(in FinishedPlay play)
    {
        switch (play.Grade)
        {
            case null:
                break;
            case <= ScoreGrade.EASY_THREE_STAR:
                Raise(play, ref easyScoreGrade, ref easyAllPerfect);
                break;
            case <= ScoreGrade.NORMAL_THREE_STAR:
                Raise(play, ref normalScoreGrade, ref normalAllPerfect);
                break;
            default:
                Raise(play, ref hardScoreGrade, ref hardAllPerfect);
                break;
        }
    }

    private static void Raise(in FinishedPlay play, ref ScoreGrade? stored, ref bool? isAllPerfect)
    {
        if (stored is null || stored < play.Grade)
            stored = play.Grade;
        isAllPerfect = play.IsAllSuperPerfect || (isAllPerfect ?? false);
    }
}
