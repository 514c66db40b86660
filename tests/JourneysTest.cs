using System.Text.RegularExpressions;
using Kiln;

namespace Lumora.Tests;

/// <summary>Plays the whole game as the files in tests/Journeys tell it.</summary>
public partial class JourneysTest : GameTest
{
    private static readonly string Folder = Path.Combine(AppFolders.Assets, "..", "tests", "Journeys");

    public static TheoryData<string> Journeys => [.. Directory.GetFiles(Folder, "*.steps").Select(static it => Path.GetFileNameWithoutExtension(it)!)];

    [Theory]
    [MemberData(nameof(Journeys))]
    public void A_player_gets_through(string journey)
    {
        string steps = Read(journey);
        // Some need a server with options, as their first line tells.
        if (ServerOptions().Match(steps) is { Success: true } told)
            LocalServer.Start(told.Groups["options"].Value.Split(' '));
        Do(steps);
        Assert.Empty(Errors);
    }

    [GeneratedRegex(@"\./play --steps \S+ (?<options>--\w+ \S+)")]
    private static partial Regex ServerOptions();

    internal static string Read(string journey) => File.ReadAllText(Path.Combine(Folder, $"{journey}.steps"));
}
