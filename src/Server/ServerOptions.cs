/*
 * Turns the command line into one record. Parse begins with the defaults and takes words from a
 * queue, each option replacing the record by a changed copy. A value is taken from the same queue,
 * so the loop never meets it as an option. An unknown word or a missing value ends the parsing
 * with a FormatException.
 */
namespace Lumora.Server;

/// <summary>How the server runs; all of it can be asked for on the command line.</summary>
public sealed record ServerOptions
{
    public const string Help = """
        Lumora.Server                    serves the game on this machine
          --calls FILE                   adds a JSON line for each call
          --clock 2026-12-26T14:00       begins at this time of UTC+9
          --fail Class.method=CODE       answers so once; "CODE*3" three times, "CODE*" always, several parted by commas;
                                         "drop" in place of the code loses the answer, "wait5" sends it five seconds late
          --dice 0,9999                  what upgrades, exchanges and packs of cards draw first: 0 succeeds, 9999 fails; all
                                         else that is left to chance is the same each time then
          --attached                     ends when its standard input does
          --draw                         only draws the pictures that ship with the game
        """;

    /// <summary>
    /// Null without --calls; Parse keeps the path as typed and does not open it.
    /// </summary>
    public string? Calls { get; init; }

    /// <summary>Where its clock begins; the machine's time when left out.</summary>
    public DateTimeOffset? Clock { get; init; }

    public PlannedFault[] Faults { get; init; } = [];

    /// <summary>
    /// From "0,9999" Parse makes the numbers 0 and 9999, in that order; an empty part, as in "0,",
    /// is refused.
    /// </summary>
    public Dice Dice { get; init; } = new();

    public bool IsAttached { get; init; }

    /// <exception cref="FormatException">A word is unknown, or its value is no such thing.</exception>
    public static ServerOptions Parse(string[] arguments)
    {
        ServerOptions options = new();
        Queue<string> words = new(arguments);
        // The last of equal options wins: a second --fail replaces the faults of the first, so
        // several belong in one value.
        while (words.TryDequeue(out string? word))
            options = word switch
            {
                "--calls" => options with { Calls = Value(word) },
                "--clock" => options with { Clock = ServerTime.Parse(Value(word))
                    ?? throw new FormatException("--clock takes a time such as 2026-12-26T14:00") },
                "--fail" => options with { Faults = PlannedFault.Parse(Value(word)) },
                "--dice" => options with { Dice = new([.. Value(word).Split(',')
                    .Select(static it => int.TryParse(it, out int number) ? number : throw new FormatException("--dice takes numbers such as 0,9999"))]) },
                "--attached" => options with { IsAttached = true },
                _ => throw new FormatException($"'{word}' means nothing here"),
            };
        return options;

        // Takes the next word whatever it looks like: "--calls --attached" sets Calls to
        // "--attached" and leaves IsAttached false.
        string Value(string word) => words.TryDequeue(out string? value) ? value : throw new FormatException($"{word} needs a value behind it");
    }
}
