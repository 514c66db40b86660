using System.Runtime.CompilerServices;

namespace Lumora;

/// <summary>What a part of the game has besides its screens; see <see cref="Features"/>.</summary>
internal sealed class Feature
{
    /// <summary>Reads a table, or what else comes with the data of a login.</summary>
    public readonly record struct Table(Action? Open, Action? Close, [CallerArgumentExpression(nameof(Close))] string Name = "");

    /// <param name="Name">What it loads, for the log.</param>
    /// <param name="Ask">Asks the control whose business it is, which answers 1000 or why it could not.</param>
    /// <param name="Accepted">Answers that mean no more than "not now"; all others end the login.</param>
    public sealed record Load(string Name, Action<Action<int>> Ask, params int[] Accepted);

    /// <summary>Each opens after those that it looks things up in, and closes before them.</summary>
    public Table[] Tables { get; init; } = [];

    /// <summary>What is loaded for the player after each login, one after the other.</summary>
    public Load[] Login { get; init; } = [];

    /// <summary>What forgets the player.</summary>
    public Action[] Logout { get; init; } = [];

    /// <summary>What the server says besides its answers, by its name there.</summary>
    public Dictionary<string, Action<Push>> Pushes { get; init; } = [];
}
