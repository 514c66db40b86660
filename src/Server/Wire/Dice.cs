using System.Security.Cryptography;

namespace Lumora.Server;

/// <summary>Decides what is left to chance. Whoever tries the game out may say what comes first.</summary>
public sealed class Dice(params IEnumerable<int> planned)
{
    private readonly Queue<int> planned = new(planned);

    /// <returns>A number from 0 on and below that of the sides.</returns>
    public int Throw(int sides) => planned.TryDequeue(out int number) ? Math.Min(number, sides - 1) : RandomNumberGenerator.GetInt32(sides);
}
