namespace Lumora;

/// <summary>The free mics of a day.</summary>
/// <param name="mic">What the player has now of those that were paid for, and of the free ones.</param>
/// <param name="count">How many came.</param>
public sealed record DailyMic(int mic, int freeMic, int count);
