using System.Security.Cryptography;

namespace Lumora.Server;

/// <summary>
/// Decides all that is left to chance. Whoever tries the game out may say what comes first; -1 is the highest number. The rest
/// is the same each time then, so that a fault comes again.
/// </summary>
public sealed class Dice(params int[] planned)
{
    private readonly Queue<int> planned = new(planned);

    private readonly Random? following = planned.Length > 0 ? new(planned[0]) : null;

    /// <returns>A number from 0 on and below that of the sides.</returns>
    public int Throw(int sides) =>
        planned.TryDequeue(out int number) ? Math.Clamp(number < 0 ? sides + number : number, 0, sides - 1) : ThrowFreely(sides);

    /// <summary>The same for what nobody wants to say beforehand.</summary>
    public int ThrowFreely(int sides) => following?.Next(sides) ?? RandomNumberGenerator.GetInt32(sides);

    /// <summary>One of them, freely.</summary>
    public T Pick<T>(IReadOnlyList<T> from) => from[ThrowFreely(from.Count)];

    /// <summary>One of them, each as likely as its weight says against those of the others.</summary>
    public T Draw<T>(IReadOnlyCollection<T> from, Func<T, int> weight)
    {
        int drawn = Throw(from.Sum(weight));
        return from.First(it => (drawn -= weight(it)) < 0);
    }

    /// <summary>So many of them, or all that there are, in any order.</summary>
    public T[] Pick<T>(IEnumerable<T> from, int count) => [.. from.OrderBy(_ => ThrowFreely(int.MaxValue)).Take(count)];
}
