using System.Reflection;
using System.Text.RegularExpressions;
using Lumora.Server;

namespace Lumora.Tests;

/// <summary>Plays the whole game as the files in tests/Journeys tell it.</summary>
public partial class JourneysTest : EngineTest
{
    private static readonly string Folder = Path.Combine(AppFolders.Assets, "..", "tests", "Journeys");

    // Each starts the server that it needs.
    public JourneysTest() => GameScenes.Boot();

    public static TheoryData<string> Journeys => [.. Directory.GetFiles(Folder, "*.steps").Select(static it => Path.GetFileNameWithoutExtension(it)!)];

    [Theory]
    [MemberData(nameof(Journeys))]
    public void A_player_gets_through(string journey) => Go(journey);

    [Theory]
    [InlineData("first-run")]
    [InlineData("upgrade")]
    [InlineData("mailbox")]
    public void A_player_gets_through_where_the_answer_to_each_first_call_is_lost(string journey)
    {
        IEnumerable<string> calls =
            from area in typeof(CallTable).Assembly.GetTypes()
            where area is { Namespace: "Lumora.Server.Calls", IsNested: false }
            from call in area.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            // The game goes on without it.
            where call.Name != "getNoticePopupData"
            select $"{area.Name}.{call.Name}=drop";
        new SceneObject("Patience").Add<Insistence>();
        Go(journey, "--fail", string.Join(',', calls));
    }

    /// <summary>A longer way, or another seed, finds more: ./play --headless --steps - and "wander 3600 1".</summary>
    [Fact]
    public void Whoever_presses_at_random_breaks_nothing_and_finds_a_way_on()
    {
        StartServer();
        Do("""
            steps tests/Journeys/parts/new-player.steps
            song auto
            wander 300 4711
            """);
        Assert.Empty(Errors);
    }

    /// <summary>Tries again whatever fails.</summary>
    private sealed class Insistence : Component
    {
        protected internal override void Awake() => Object.Keep();

        protected internal override void Update()
        {
            if (Popup.Focused is { IsOpened: true, Name: "System/Popup_Exception_2Btn" or "System/Popup_Exception_1Btn" } question)
                question.OnOk();
        }
    }

    /// <summary>On a day of its own, since a midnight on the way would greet the player anew.</summary>
    private void Go(string journey, params string[] options)
    {
        string steps = Read(journey);
        // Some need a server with options, as their first line tells.
        if (ServerOptions().Match(steps) is { Success: true } told)
            options = [.. options, .. told.Groups["options"].Value.Split(' ')];
        foreach (Match setting in Settings().Matches(steps))
            Set(setting.Value);
        StartServer(options);
        foreach (string run in Starts().Split(steps))
        {
            Do(run);
            // The last press may have called the server.
            StepUntil(static () => !Client.IsBusy && !Background.IsBusy && !LoadingIndicator.IsActive);
            Compare();
        }
        Assert.Empty(Errors);
    }

    /// <summary>A line of the player's settings, before the server reads them.</summary>
    private static void Set(string line)
    {
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), $$"""{ "payloadKey": "{{AppSettings.PayloadKey}}", {{line}} }""");
        AppSettings.Reset();
    }

    [GeneratedRegex(@"^(?=restart\b)", RegexOptions.Multiline)]
    private static partial Regex Starts();

    [GeneratedRegex("""(?<=^# With )"\w+": "\w+"(?= in settings.json)""", RegexOptions.Multiline)]
    private static partial Regex Settings();

    [GeneratedRegex(@"\./play --steps \S+ (?<options>--\w+ \S+(?: --\w+ \S+)*)")]
    private static partial Regex ServerOptions();

    internal static string Read(string journey) => File.ReadAllText(Path.Combine(Folder, $"{journey}.steps"));

    /// <summary>Game and server count alike what the player has.</summary>
    private static void Compare()
    {
        // The last press may have called the server.
        StepUntil(static () => !Client.IsBusy);
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        PlayerState saved = new(store, UserControl.ObjectID);
        // The game's clock runs faster than the server's when nobody watches.
        saved.Me.lastHeadphoneCharge = UserControl.Me!.lastHeadphoneCharge;
        Assert.Equal(Json.Write(saved.Me), Json.Write(UserControl.Me));
        Assert.Equal(saved.Cards.Owned.Select(static it => Json.Write(it)).Order(),
            InventoryControl.CardMap.Values.Select(static it => Json.Write(it.Raw)).Order());
        Assert.Equal(
            saved.Book.Cards.Select(static it => (it.cardID, it.grade)).Order(),
            CardBookControl.MyInfo!.Groups.SelectMany(static it => it.Cards).Where(static it => it.IsVaild).Select(static it => (it.Data.Code, it.Grade))
                .Order());
    }
}
