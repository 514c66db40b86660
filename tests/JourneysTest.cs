using Kiln;

namespace Lumora.Tests;

/// <summary>Plays the whole game as the files in tests/Journeys tell it.</summary>
public class JourneysTest : GameTest
{
    private static readonly string Folder = Path.Combine(AppFolders.Assets, "..", "tests", "Journeys");

    public static TheoryData<string> Journeys => [.. Directory.GetFiles(Folder, "*.steps").Select(static it => Path.GetFileNameWithoutExtension(it)!)];

    [Theory]
    [MemberData(nameof(Journeys))]
    public void A_player_gets_through(string journey)
    {
        Do(Read(journey));
        Assert.Empty(Errors);
    }

    internal static string Read(string journey) => File.ReadAllText(Path.Combine(Folder, $"{journey}.steps"));
}
