/*
 * Sorts the program's arguments into a table of words and one link, and answers questions about
 * them afterwards. The constructor checks only that a word is known and has a value where it needs
 * one; numbers and sizes are examined when a property asks for them. A bad --size or --frame
 * therefore passes construction and throws its FormatException out of AppOptions. The server's
 * words go on through ServerOptions with their values unexamined.
 */
namespace Lumora;

/// <summary>What stands behind ./play: words that begin with "--", some of them followed by a value, and links.</summary>
public sealed class CommandLine
{
    public const string Help = """
        ./play                          opens the game; a link such as "zr://selectmusic" goes along with it
          --show LAYOUT                 shows one layout, such as "System/Popup_Notice_2Btn"
          --gallery                     pages through all layouts with the arrow keys
          --chart FILE.seq              plays one chart and prints what came of it as JSON
            --difficulty 0|1|2          easy, normal or hard
            --auto                      presses every note by itself
            --touches FILE              feeds fingers from a file: seconds finger began|moved|ended channel offset
          --steps FILE                  plays the game from a text, one step a line ("-": from the standard input)
          --data FOLDER                 a player's folder of its own
          --headless                    without a window, as fast as the machine can
          --shot FILE.png --frame N     saves the N-th frame of whatever runs, and leaves
          --size WIDTHxHEIGHT           size of the window
          --calls FILE                  adds a JSON line for each call to the game's server
          --clock 2026-12-26T14:00      begins at this time of UTC+9
          --fail Class.method=CODE      answers a call so, as docs/server.md tells
          --dice 0,9999                 draws these for upgrades and card packs, as it tells too
        """;

    /// <summary>
    /// Must stay above WithValue, which spreads it: static fields are initialised in the order of
    /// the text, and a null array here would fail the type's initialisation. ServerOptions uses the
    /// same list to pick out pairs such as "--dice", "0,9999".
    /// </summary>
    private static readonly string[] OfServer = ["--calls", "--clock", "--fail", "--dice"];
    private static readonly string[] WithValue = [.. OfServer, "--show", "--chart", "--difficulty", "--touches", "--shot", "--frame", "--size", "--steps",
        "--data"];
    private static readonly string[] WithoutValue = ["--gallery", "--auto", "--headless", "--help"];

    private readonly Dictionary<string, string> words = [];

    /// <exception cref="FormatException">A word is unknown or lacks its value.</exception>
    public CommandLine(string[] arguments)
    {
        for (int i = 0; i < arguments.Length; i++)
        {
            string word = arguments[i];
            // The value is whatever argument comes next, and ++i steps over it so that it isn't
            // read as a word itself. A word given twice keeps its last value, and the last link
            // wins likewise.
            if (WithValue.Contains(word))
                words[word] = i + 1 < arguments.Length ? arguments[++i] : throw new FormatException($"{word} needs a value behind it");
            else if (WithoutValue.Contains(word))
                words[word] = "";
            else if (word.Contains("://", StringComparison.Ordinal) && Uri.TryCreate(word, UriKind.Absolute, out _))
                Link = word;
            else
                throw new FormatException($"'{word}' means nothing here");
        }
    }

    /// <summary>A link that the game was opened with.</summary>
    public string? Link { get; }

    public bool Has(string word) => words.ContainsKey(word);

    /// <summary>
    /// Null means that the word was not given; a word that takes no value yields an empty string
    /// when it was.
    /// </summary>
    public string? this[string word] => words.GetValueOrDefault(word);

    public int Number(string word, int otherwise, int least, int most)
    {
        // The fallback is returned as it is, without a check against the limits. Both limits are
        // allowed values: with 1 as the least, "--frame 1" passes and "--frame 0" throws.
        if (!words.TryGetValue(word, out string? text))
            return otherwise;
        return int.TryParse(text, out int number) && number >= least && number <= most
            ? number
            : throw new FormatException($"{word} takes a number from {least} to {most}, not '{text}'");
    }

    /// <summary>What the game's server is told.</summary>
    public string[] ServerOptions => [.. words.Where(static word => OfServer.Contains(word.Key)).SelectMany(static word => new[] { word.Key, word.Value })];

    /// <summary>
    /// Built anew at each access, and the place where --frame and --size are parsed, so reading it
    /// can throw.
    /// </summary>
    public AppOptions AppOptions => new()
    {
        Title = "Lumora",
        Icon = "emblems/star",
        Headless = Has("--headless"),
        PlaysItself = Has("--touches") || Has("--steps"),
        Shot = this["--shot"],
        ShotFrame = Number("--frame", 1, 1, int.MaxValue),
        WindowSize = Size(),
    };

    /// <summary>
    /// Exactly one small "x" must part two positive numbers: "1704x960" gives (1704, 960), while
    /// "1704", "1704x0" and "1704X960" throw. (0, 0) stands for a size that was not given.
    /// </summary>
    private (int, int) Size() => this["--size"] is not { } text ? (0, 0)
        : text.Split('x') is [var width, var height] && int.TryParse(width, out int w) && int.TryParse(height, out int h) && w > 0 && h > 0 ? (w, h)
        : throw new FormatException($"--size takes two numbers such as 1704x960, not '{text}'");
}
