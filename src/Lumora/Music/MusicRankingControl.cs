namespace Lumora;

/// <summary>The world's best scores of each song. There are none yet.</summary>
public static class MusicRankingControl
{
    public static void Open() { }

    public static void Close() { }
}
