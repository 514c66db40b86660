namespace Lumora.Server;

/// <summary>What the game tells of a play that has come to its end.</summary>
/// <param name="Score">With all bonuses.</param>
/// <param name="Combo">The longest.</param>
public readonly record struct PlayResult(int Score, short Miss, short Good, short Perfect, short SuperPerfect, short Combo)
{
    public int Judged => Miss + Good + Perfect + SuperPerfect;

    public bool IsAllSuperPerfect => Judged > 0 && Judged == SuperPerfect;

    /// <summary>A chart with so many notes can have been played so.</summary>
    public bool Fits(int notes) =>
        Math.Min(Score, Math.Min(Math.Min(Miss, Good), Math.Min(Perfect, Math.Min(SuperPerfect, Combo)))) >= 0 && Judged <= notes && Combo <= notes;
}
