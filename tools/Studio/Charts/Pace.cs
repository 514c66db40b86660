namespace Lumora.Studio;

/// <summary>What a difficulty asks of the player. Times in seconds.</summary>
/// <param name="Suffix">How the chart's file name ends.</param>
/// <param name="Type">Tells the play how many lanes there are.</param>
/// <param name="Stride">Channels from lane to lane; all layouts reach from channel 0 to 12.</param>
/// <param name="Gap">Least time between two notes.</param>
/// <param name="HandGap">Least time between two notes of one hand.</param>
/// <param name="Hold">From this length on a tone is held.</param>
/// <param name="BesideHold">Least time between the notes that one hand plays while the other holds; 0 for none at all.</param>
public sealed record Pace(string Suffix, int Type, int Stride, double Gap, double HandGap, double Hold, double BesideHold)
{
    public const int LastChannel = 12;

    public static readonly Pace[] All =
    [
        new("_4", 104, 4, 0.36, 0.42, 1.05, 0),
        new("_7", 107, 2, 0.18, 0.32, 0.85, 0.42),
        new("_13", 113, 1, 0.1, 0.17, 0.8, 0.28),
    ];
}
