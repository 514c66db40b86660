using System.Text.RegularExpressions;
using Lumora.Server;

namespace Lumora.Tests;

/// <summary>Plays the whole game as the files in tests/Journeys tell it.</summary>
public partial class JourneysTest : GameTest
{
    private const string Restart = "\nrestart\n";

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
        string[] runs = steps.Split(Restart);
        for (int i = 0; i < runs.Length; i++)
        {
            Do(i == 0 ? runs[i] : Restart + runs[i]);
            Compare();
        }
        Assert.Empty(Errors);
    }

    [GeneratedRegex(@"\./play --steps \S+ (?<options>--\w+ \S+)")]
    private static partial Regex ServerOptions();

    internal static string Read(string journey) => File.ReadAllText(Path.Combine(Folder, $"{journey}.steps"));

    /// <summary>Game and server count alike what the player has.</summary>
    private static void Compare()
    {
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        PlayerState saved = new(store, UserControl.ObjectID);
        // The game's clock runs faster than the server's when nobody watches.
        saved.Me.lastHeadphoneCharge = UserControl.Me!.lastHeadphoneCharge;
        Assert.Equal(Json.Write(saved.Me), Json.Write(UserControl.Me));
        Assert.Equal(saved.Cards.Owned.Select(static it => Json.Write(it)).Order(), InventoryControl.CardMap.Values.Select(static it => Json.Write(it.Raw)).Order());
        Assert.Equal(
            saved.Book.Cards.Select(static it => (it.cardID, it.grade)).Order(),
            CardBookControl.MyInfo!.Groups.SelectMany(static it => it.Cards).Where(static it => it.IsVaild).Select(static it => (it.Data.Code, it.Grade)).Order());
    }
}
