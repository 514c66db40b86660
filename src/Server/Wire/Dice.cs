using System.Security.Cryptography;

namespace Lumora.Server;

/// <summary>
/// Decides what is left to chance. Whoever tries the game out may say what comes first; -1 is the highest number. What follows
/// is the same each time then, so that a fault comes again.
/// </summary>
public sealed class Dice(params int[] planned)
{
    private readonly Queue<int> planned = new(planned);

    private readonly Random? following = planned.Length > 0 ? new(planned[0]) : null;

    /// <returns>A number from 0 on and below that of the sides.</returns>
    public int Throw(int sides) =>
        planned.TryDequeue(out int number) ? Math.Clamp(number < 0 ? sides + number : number, 0, sides - 1)
            : following?.Next(sides) ?? RandomNumberGenerator.GetInt32(sides);
}
