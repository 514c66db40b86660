namespace Lumora;

/// <summary>The world's best scores of each song. There are none yet.</summary>
public static class MusicRankingControl
{
    /// <summary>Places that a list shows.</summary>
    public static int DisplayCount { get; set; } = 100;

    /// <summary>After so many seconds the best scores are asked for again: those beside the songs, and the whole list.</summary>
    public static long RefreshSummarySeconds { get; set; } = 864_000;

    public static long RefreshViewSeconds { get; set; } = 1800;

    public static void Open() { }

    public static void Close() { }

    /// <summary>Calls back when the best scores of a song are there.</summary>
    public static void LoadRankData(short musicCode, Action callback) => callback();
}
