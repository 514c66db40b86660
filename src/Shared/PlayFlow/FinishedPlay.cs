namespace Lumora;

/// <summary>What a play means for the player's record of the song.</summary>
/// <param name="Score">With all bonuses.</param>
/// <param name="Grade">Difficulty and stars; null without stars.</param>
/// <param name="IsAllSuperPerfect">Nothing but super perfects.</param>
/// <param name="Time">Server time of its end.</param>
/// <param name="Season">The season of world records; -1 for none.</param>
/// <param name="IsOfMonth">It belongs to the month whose best scores are kept.</param>
public readonly record struct FinishedPlay(int Score, ScoreGrade? Grade, bool IsAllSuperPerfect, long Time, int Season, bool IsOfMonth);
