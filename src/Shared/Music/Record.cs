namespace Lumora;

/// <summary>The player's record of one song, as the server sends it. Times are the server's milliseconds.</summary>
public sealed class Record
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
}
