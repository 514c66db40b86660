/*
 * Runs the start of the game against a StandInServer: the settings name its "version/" address for
 * the manifest, and NetworkControl goes on from there to the first commands. Start opens
 * NetworkControl, steps until the maintenance check is over and sums up the outcome in one line,
 * which the tests compare. NetworkControl, VersionControl, Client and the settings are static, so
 * a test can start twice and see what is remembered, and it has to put back what it changes there.
 */
using System.Text;
using Lumora.Tests.Views;

namespace Lumora.Tests.Net;

/// <summary>From the server manifest to the first answer of the server.</summary>
public class NetworkControlTest : ViewsTest
{
    private readonly StandInServer server = new();

    public NetworkControlTest()
    {
        server.On("Platform.getTimestamp", 1700000000000);
        server.On("Platform.getClientIP", "10.0.0.7");
        // The new text replaces the whole settings file, so the payload key has to be written
        // again: the server took its copy when it was built, and both sides must use the same one.
        UseSettings($"{{ \"payloadKey\": \"{AppSettings.PayloadKey}\", \"manifestLive\": \"{server.Url}version/\" }}");
    }

    public override void Dispose()
    {
        server.Dispose();
        UseSettings("{}");
        base.Dispose();
    }

    private static void UseSettings(string text)
    {
        // AppSettings takes up the new file only after Reset, so the write comes first.
        SafeFile.Write(Path.Combine(AppFolders.Persistent, "settings.json"), Encoding.UTF8.GetBytes(text));
        AppSettings.Reset();
    }

    /// <summary>
    /// Returns "State ServerState IsDone" in the words of the enums. It waits only for
    /// IsMaintenanceChecked, so a start that ends early, such as with NeedsAppUpdate, has to set
    /// that as well.
    /// </summary>
    private string Start()
    {
        NetworkControl.Open();
        StepUntil(static () => NetworkControl.IsMaintenanceChecked);
        return $"{NetworkControl.State} {NetworkControl.ServerState} {NetworkControl.IsDone}";
    }

    /// <summary>What the manifest says besides the addresses, and where the start ends.</summary>
    [Theory]
    [InlineData("", "Complete Online True")]
    [InlineData("\"ActiveVersion_Android\":\"3.4.4\",\"MaintenanceUrl\":\"none\",", "Complete Online True")]
    [InlineData("\"ActiveVersion_Android\":\"3.4.5\",", "NeedsAppUpdate Unknwon False")]
    [InlineData("\"ActiveVersion_Android\":\"3.4.5\",\"MaintenanceUrl\":\"http://x\",", "MaintenanceWebview Unknwon False")]
    [InlineData("\"MaintenanceUrl\":\"http://x\",\"TesterIp\":[\"10.0.0.8\"],", "MaintenanceWebview Unknwon False")]
    [InlineData("\"MaintenanceUrl\":\"http://x\",\"TesterIp\":[\"10.0.0.7\"],", "Complete Online True")]
    [InlineData("\"DateOfBirth\":\"soon\",", "CheckServerStatusFailed Error True")]
    public void The_manifest_decides_who_may_enter(string members, string outcome)
    {
        // Missing adds a default only where the row does not name the member, so that no name
        // stands twice in the JSON. The row's members come first and therefore end with a comma.
        string others = Missing("MaintenanceUrl", "\"\"") + Missing("TesterIp", "[]") + Missing("DateOfBirth", "\"3\"");
        server.Manifest = $$"""{{{members}}"ServerUrl":"{{server.Url[7..]}}game","ProbabilityUrl":"-","Cryption":"1"{{others}}}""";
        Assert.Equal(outcome, Start());

        string Missing(string name, string value) => members.Contains(name) ? "" : $",\"{name}\":{value}";
    }

    [Theory]
    [InlineData(-1008, "CheckServerStatusFailed Maintenance True")]
    [InlineData(-2003, "CheckServerStatusFailed Updated True")]
    [InlineData(-5, "CheckServerStatusFailed Error True")]
    public void The_first_answer_shows_how_the_server_is(int code, string outcome)
    {
        // Fail holds for one call. The second Start below gets the time set in the constructor.
        // The tuples are evaluated from left to right, so Start has run before the code or the
        // time beside it is read.
        server.Fail("Platform.getTimestamp", code);
        Assert.Equal((outcome, code), (Start(), NetworkControl.ServerStateErrCode));
        Assert.Empty(Popup.Opened);
        // Whoever tries again begins anew.
        Assert.Equal(("Complete Online True", 1700000000000), (Start(), TimeControl.ServerRealTimeMs));
    }

    [Fact]
    public void Without_a_server_the_start_ends_with_that_verdict()
    {
        // The test's own Dispose does this again afterwards, so the server has to bear being
        // disposed twice.
        server.Dispose();
        Assert.Equal(("CheckServerStatus Failed True", "vc not found"), (Start(), NetworkControl.ServerStateErrHttpStatus));
    }

    [Fact]
    public void A_start_without_an_answer_offers_another_after_half_a_minute()
    {
        // An empty manifest makes the server send nothing, so the request stays open. The second
        // Open falls into that wait and must not lead to a second popup.
        server.Manifest = "";
        NetworkControl.Open();
        Step(5);
        NetworkControl.Open();
        // The time is worked out before the source is replaced. From then on the clock stands
        // still at 30 seconds later.
        double late = Clock.Now + 30;
        Clock.SetSource(() => late);
        Step(3);
        Assert.Single(Popup.Opened);
        Assert.False(NetworkControl.IsDone || NetworkControl.IsMaintenanceChecked);
    }

    [Fact]
    public void A_developer_chooses_the_server_once()
    {
        VersionControl.IsSelectableServer = true;
        server.Manifest = server.Manifest.Replace(server.Url + "game", "http://127.0.0.1:1/x.com/game");
        NetworkControl.Open();
        Step(3);
        ServerPopup popup = Assert.IsType<ServerPopup>(Popup.Opened[0]);
        // OK stays locked until a server is selected.
        Assert.False(popup.BtnOkEnable);
        popup.server[(int)VersionControl.SERVER_TYPE.Real].IsOn = true;
        popup.OnSelect();
        (popup.serverUrlText.Value, popup.rankingUrlText.Value, popup.maintenanceCheck.IsOn) = (server.Url, "http://unused/", true);
        popup.OnOk();
        StepUntil(static () => NetworkControl.IsMaintenanceChecked);
        // What was typed becomes the endpoint as it is, without the "game" of the manifest.
        Assert.Equal((server.Url, true, "real"), (Client.endpoint, NetworkControl.IsValid, VersionControl.DisplayServerCode));

        // With a server already set, the next start asks nothing. It takes the manifest's address
        // and puts ":8001" in ahead of "/game".
        ServerSetManager.Init((int)VersionControl.SERVER_TYPE.Real, "", "", [false, true]);
        Start();
        Assert.Equal(("http://127.0.0.1:1/x.com:8001/game", 0), (Client.endpoint, Popup.Opened.Count));
        // These are static and would reach into the tests that follow.
        VersionControl.IsSelectableServer = false;
        VersionControl.ClearRedirectServerDatas();
        VersionControl.ClearDisplayRedirectServerDatas();
    }

    [Fact]
    public void Both_forms_of_the_manifest_say_the_same()
    {
        // The short form is a row of values told apart by position. Lists stand in brackets and
        // are parted by "|", since the comma already parts the values; an empty place is an empty
        // text.
        ServerManifest values = ServerManifest.Parse("h/game,3,http://r/,2,_x,http://m,[\"1.1.1.1\"|\"2.2.2.2\"],,http://p,[\"3.5.0\"|\"3.6.0\"],7,t{0}.png,4");
        ServerManifest read = ServerManifest.Parse(Json.Write(values));
        Assert.Equal(Json.Write(values), Json.Write(read));
        Assert.Equal(("h/game", "3.5.0", 7, "t{0}.png", ""),
            (read.ServerUrl, read.ActiveVersion_Android, read.DateOfBirth, read.TitleBackgroundUrl, read.VexaAccountDev));
        Assert.Equal(["1.1.1.1", "2.2.2.2"], read.TesterIp);
        // Too few values, members left out, JSON cut short and a null address all end in the same
        // FormatException.
        foreach (string broken in new[] { "", "a,b", "{\"ServerUrl\":\"h\"}", "{", "h,1,r,1,,,x,,,,7", Json.Write(values).Replace("\"h/game\"", "null") })
            Assert.Throws<FormatException>(() => ServerManifest.Parse(broken));
    }

    [Fact]
    public void New_terms_ask_for_a_new_agreement_once()
    {
        NetworkControl.IsTermsAndPolicy = true;
        Start();
        Assert.False(NetworkControl.IsTermsAndPolicy);
        // The version of the terms was kept by the first start, so the second finds nothing new
        // and leaves the agreement alone.
        NetworkControl.IsTermsAndPolicy = true;
        Start();
        Assert.True(NetworkControl.IsTermsAndPolicy);
        Assert.Equal($"{server.Url}rank/3/12/latest_first.json?t={TimeControl.CurrentTimeMs}", NetworkControl.GetMusicRankingAddress(12, 3, isSummary: true));
    }

    [Fact]
    public void Clocks_that_drift_apart_are_set_anew_as_soon_as_it_disturbs_nobody()
    {
        // The running clock is frozen and only the calendar moves, so the drift is exactly what is
        // set here: 10 seconds are borne, 11 the other way are not.
        double now = Clock.Now;
        Clock.SetSource(() => now);
        DateTime date = new(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc);
        Clock.SetCalendar(date);
        Start();
        UserControl.Open(new() { objectID = 5 });
        Clock.SetCalendar(date.AddSeconds(10));
        Assert.False(NetworkControl.CheckTimeSync());
        UserControl.Close();
        Clock.SetCalendar(date.AddSeconds(-11));
        // Without a user the need is noted, but nothing is started yet.
        Assert.Equal((false, true), (NetworkControl.CheckTimeSync(), NetworkControl.NeedUpdateTimeControl));

        UserControl.Open(new() { objectID = 5 });
        // The first answer is empty, which brings up the popup. Its OK asks again, and as the loss
        // held for one call, the clocks are then set.
        server.Lose("Platform.getTimestamp", StandInServer.Ok(""));
        Assert.True(NetworkControl.CheckTimeSync());
        Assert.True(SceneControl.IsSuspended);
        StepUntil(static () => Popup.Opened.Count > 0);
        Step(3);
        Assert.False(LoadingIndicator.IsActive);
        Popup.Opened[0].OnOk();
        StepUntil(static () => !NetworkControl.NeedUpdateTimeControl);
        Assert.True(SceneControl.IsResumeStart);
        Assert.False(NetworkControl.CheckTimeSync());
    }
}
