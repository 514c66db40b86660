namespace Lumora;

/// <summary>What a player has reached in a song for a league.</summary>
/// <param name="MusicID">-1 for no song.</param>
public sealed record RecordInfo(short MusicID, int Score)
{
    public static readonly RecordInfo None = new(-1, 0);
}
