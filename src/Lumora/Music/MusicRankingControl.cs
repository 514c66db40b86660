namespace Lumora;

/// <summary>The world's best scores of each song. There are none yet.</summary>
public static class MusicRankingControl
{
    public static void Open() { }

    public static void Close() { }

    /// <summary>Calls back when the best scores of a song are there.</summary>
    public static void LoadRankData(short musicCode, Action callback) => callback();
}
