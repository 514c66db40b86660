using Lumora.Tests.Views;

namespace Lumora.Tests.Net;

/// <summary>The road of a call to the game server and back.</summary>
public class ClientTest : ViewsTest
{
    private const string Full = "HTTP/1.1 500 Full\r\nConnection: close\r\nContent-Length: 2\r\n\r\n{}";

    private readonly StandInServer server;

    /// <summary>Commands as features write them.</summary>
    private sealed class Box : ICommand<Box>
    {
        /// <summary>
        /// Without a name of its own, a command travels under its type and method, here "Box.open";
        /// count below gives another name instead.
        /// </summary>
        public static NetworkHandler open(Action<NetworkHandler>? callback = null) => Call(callback);

        /// <summary>
        /// The arguments follow the user id and the token, so code arrives as the third parameter.
        /// </summary>
        public static NetworkHandler count(Action<NetworkHandler, int> callback, short code, string? name) =>
            Call(callback, [code, name], "Chest.getCount", ignoreAsset: true);

        /// <summary>
        /// An anonymous call carries neither id nor token, which leaves its parameters empty.
        /// </summary>
        public static NetworkHandler getCards(Action<NetworkHandler, Card[]?> callback) => Call(callback, isAnonymous: true);

        public static NetworkHandler hurry() => Call(null, isFront: true);
    }

    public ClientTest()
    {
        ApiExceptControl.Open();
        server = new();
        (Client.userObjectID, Client.accessToken) = (12, "T0");
    }

    public override void Dispose()
    {
        server.Dispose();
        // One test replaces this static hook, so it is set back here for whatever runs next.
        ApiExceptControl.Renew = LoginControl.UpdateAccessToken;
        base.Dispose();
    }

    private static void Finish(IOperation call) => StepUntil(() => call.IsDone);

    [Fact]
    public void A_command_is_one_line_and_brings_its_record()
    {
        // Index 2 is the first argument of the command, after id and token: 21 comes back as 42.
        server.On("Chest.getCount", static p => int.Parse(p[2]!.ToString()!) * 2);
        server.On("Box.getCards", new[] { new Card { objectID = 7 } });
        List<object?> got = [];
        Box.count((_, it) => got.Add(it), 21, "a\"ü");
        // Waiting for the second call is enough, since the queue has finished the first one before
        // it.
        Finish(Box.getCards((_, it) => got.Add(it![0].objectID)));

        Assert.Equal([42, 7L], got);
        Assert.Equal(["Chest.getCount", "Box.getCards"], server.Calls);
        // The quotation mark is escaped while the ü is sent as it is.
        Assert.Equal("[12,\"T0\",21,\"a\\\"ü\"]", server.Params("Chest.getCount"));
        Assert.Equal("[]", server.Params("Box.getCards"));
        string http = server.Received.First().Http;
        Assert.Matches("^[A-Z]{16}$", TestServer.Header(http, "X-Lumora-AES-IV"));
        Assert.Equal(("8", "0", "true", ""), (TestServer.Header(http, "X-Lumora-API-Version"), TestServer.Header(http, "X-Lumora-Asset-Version"),
            TestServer.Header(http, "X-Lumora-Asset-Ignore"), TestServer.Header(http, "Content-Type")));
    }

    [Fact]
    public void Calls_travel_one_at_a_time_and_a_cancelled_one_never_does()
    {
        NetworkHandler first = Box.open();
        NetworkHandler cancelled = Box.getCards((_, _) => Assert.Fail("Nobody may hear of it"));
        // The callback checks the order as it stands when this call is answered: hurry was made
        // last but went ahead of it, and the cancelled call is missing.
        NetworkHandler last = Box.count((_, _) => Assert.Equal(["Box.open", "Box.hurry", "Chest.getCount"], server.Calls), 1, null);
        Box.hurry();
        cancelled.cancel();
        // Cancelling completes the call at once, with no frame stepped in between.
        Assert.True(((IOperation)cancelled).IsDone);
        Finish(last);
        Assert.True(first.isSucceed && last.isSucceed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void While_the_queue_pauses_nothing_leaves()
    {
        Client.pause(true);
        NetworkHandler call = Box.open();
        Step(5);
        // Five frames pass and the call has not even begun; it goes out only after the pause is
        // lifted.
        Assert.Equal(NetworkHandler.STATUS.None, call.status);
        Client.pause(false);
        Finish(call);
    }

    [Fact]
    public void A_faulty_answer_does_not_stop_the_queue()
    {
        // The exception from the callback is logged as a single error, and the next call is still
        // answered.
        Box.open(static _ => throw new InvalidOperationException("a feature's fault"));
        Finish(Box.open());
        Assert.Contains("a feature's fault", Assert.Single(Errors));
    }

    /// <summary>What keeps an answer from coming, the code of it, and what the popup says.</summary>
    [Theory]
    [InlineData("", -32003, "-32003")]
    [InlineData("HTTP/1.1 503 Busy\r\nConnection: close\r\nContent-Length: 2\r\n\r\n{}", -32002, "(HTTP STATUS:503)")]
    [InlineData("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 0\r\n\r\n", -30002, "-30002")]
    [InlineData("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 900\r\n\r\nhalf", -32003, "-32003")]
    [InlineData("no HTTP at all\r\n\r\n", -30002, "-30002")]
    public void A_call_whose_answer_is_lost_goes_again_as_the_same_bytes(string http, int code, string told)
    {
        server.On("Chest.getCount", 3);
        // The first answer is replaced by the broken one, so the repeated call gets the 3 set
        // above.
        server.Lose("Chest.getCount", http);
        List<int> counts = [];
        LocaleControl.Open();
        NetworkHandler call = Box.count((_, it) => counts.Add(it), 5, null);
        NetworkHandler next = Box.open();
        StepUntil(() => !server.Received.IsEmpty);
        // For the case without any answer the clock jumps ahead by 20 to let the call run out of
        // time. This waits until the request has arrived, so that the sending itself is not what
        // fails.
        double late = Clock.Now + 20;
        if (http.Length == 0)
            Clock.SetSource(() => late);
        StepUntil(static () => Popup.Opened.Count > 0);
        Step();
        Assert.Equal((code, told), (call.code, Popup.Opened[0].GetMessageString(1)));
        // While the question is open the call is unfinished and the ring is down, or it would
        // cover the popup.
        Assert.False(((IOperation)call).IsDone || LoadingIndicator.IsWaiting);

        // The real clock has to be back before the repetition, which would otherwise be timed by
        // the frozen one.
        Clock.SetSource(null);
        Popup.Opened[0].OnOk();
        Assert.True(LoadingIndicator.IsWaiting);
        Finish(next);
        // The server saw two requests, yet the caller hears a single result.
        Assert.Equal([3], counts);
        // The other call waits behind the repeated one and does not overtake it.
        Assert.Equal(["Chest.getCount", "Chest.getCount", "Box.open"], server.Calls);
        string[] sent = [.. server.Received.Select(static it => it.Http)];
        // Headers and body are equal to the byte, the initialisation vector included, so the
        // request is kept and not built again.
        Assert.Equal(sent[0], sent[1]);
        Step();
        Assert.False(LoadingIndicator.IsWaiting);
    }

    [Fact]
    public void A_full_disk_is_called_that_and_the_call_goes_again_when_there_is_room()
    {
        // Only there a file can pretend it.
        if (!OperatingSystem.IsLinux())
            return;
        Fill();
        LocaleControl.Open();
        // What waits to be sent is given up by no way to close the question but one.
        Action<Popup>[] ways = [static it => it.OnOk(), static it => it.OnBack(), static it => it.OnClick(it.btnX!.gameObject), static it => it.Close()];
        // One answer is lost for each way of closing, so four popups appear and the fifth request
        // gets through.
        foreach (Action<Popup> _ in ways)
            server.Lose("Box.open", Full);
        NetworkHandler call = Box.open();
        foreach (Action<Popup> close in ways)
        {
            StepUntil(static () => Popup.Focused is { IsOpened: true });
            Assert.Equal("保存エラー", Popup.Focused!.GetParam()!.title);
            // The file is laid again before each closing, as the look that led to this popup has
            // used up the last one.
            Fill();
            close(Popup.Focused);
        }
        Finish(call);
        Assert.True(call.isSucceed);

        server.Lose("Box.open", Full);
        Box.open(static _ => Assert.Fail("There is no answer"));
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        // Cancel is the one way that gives the call up: the game restarts and the callback is not
        // run.
        Popup.Focused!.OnClick(Popup.Focused.btnCancel!.gameObject);
        Assert.True(Restart.IsRestarting);

        // Until somebody looks whether there is room.
        static void Fill() => File.CreateSymbolicLink(Path.Combine(AppFolders.Persistent, $"{Environment.ProcessId}.tmp"), "/dev/full");
    }

    [Fact]
    public void A_result_of_another_kind_is_a_failure()
    {
        // A list of texts cannot become the int that the command expects. The caller is still
        // called, with a failed state, the code -30002 and the default value 0.
        server.On("Chest.getCount", new[] { "no number" });
        (bool, int, int) got = default;
        Finish(Box.count((call, it) => got = (call.isSucceed, call.code, it), 5, null));
        Assert.Equal((false, -30002, 0), got);
    }

    /// <summary>
    /// Most rows stand in pairs on both sides of a border, such as -15007 and -15006. True means
    /// that the caller gets the code, false that a popup takes its place.
    /// </summary>
    [Theory]
    [InlineData(-15007, false)]
    [InlineData(-15006, true)]
    [InlineData(-15001, true)]
    [InlineData(-14004, false)]
    [InlineData(-14003, true)]
    [InlineData(-9006, false)]
    [InlineData(-9005, true)]
    [InlineData(-6010, false)]
    [InlineData(-6011, true)]
    [InlineData(-3121, false)]
    [InlineData(-3120, true)]
    [InlineData(-3000, true)]
    public void Features_hear_of_the_failures_that_they_deal_with(int code, bool isForCaller)
    {
        int heard = 0;
        server.Fail("Box.getCards", code);
        Box.getCards((call, _) => heard = call.code);
        // Either outcome ends the wait; the check then demands that exactly one of them happened.
        StepUntil(() => heard != 0 || Popup.Opened.Count > 0);
        Assert.Equal(isForCaller ? (code, 0) : (0, 1), (heard, Popup.Opened.Count));
    }

    [Fact]
    public void A_caller_can_take_every_failure_itself()
    {
        server.Fail("Box.open", -1);
        int heard = 0;
        // The option is set on the handler that the call returns, before any frame is stepped, so
        // it is in force when the failure arrives.
        Finish(Box.open(call => heard = call.code).setExternalOption(ApiExceptControl.FLAG_IGNORE));
        Assert.Equal((-1, -1, 0), (heard, NetworkHandler.lastErrorCode, Popup.Opened.Count));
    }

    [Fact]
    public void A_new_token_is_applied_before_the_answer_is_told()
    {
        // What is pushed comes along with the next answer. The second one has a name that no
        // feature knows and must do no harm.
        server.Push("refreshAccessToken", "T1");
        server.Push("nobody listens to this");
        server.Push("diamondStatus", 4, 5);
        string token = "";
        Finish(Box.open(_ => token = Client.accessToken));
        Finish(Box.open());
        Assert.Equal(("T1", 4, 5), (token, Client.diamondPaid, Client.diamondFree));
        // The new token is confirmed by a call of its own, which goes ahead of the next command.
        // It still carries T0, and T1 is used from the command after it.
        Assert.Equal(["Box.open", "Account.applyAccessToken", "Box.open"], server.Calls);
        Assert.Equal(["[12,\"T0\"]", "[12,\"T0\"]", "[12,\"T1\"]"], server.Received.Select(static it => Json.Write(it.Call.paramz)));
    }

    [Fact]
    public void What_the_server_says_besides_reaches_its_features_also_with_a_failure()
    {
        // This entry has to be gone afterwards. Both rows pushed for store 5, one with a number
        // and one with a text as its code, end up in one entry with the later count of 2.
        StoreControl.LimitedCountMap[1] = 1;
        server.Push("selectCardAvailable", new { itemCode = 1, code = 7 });
        server.Push("limitedRecommendStore", new { storeCode = 5, remainCount = 3L }, new { storeCode = "5", remainCount = 2L });
        // An empty row and a category of 9 stand among the rows to show that neither causes an
        // error.
        server.Push("updateMissionProgress", null, new { category = 9 }, new { category = 5, status = 0, progress = 0 });
        server.Push("duplidateBg", 4, "5");
        server.Push("eventSelectCard", "{\"grade\":3,\"cardList\":[\"12\"]}");
        server.Push("exceedMaxCardInventory");
        // The call itself fails, and the pushed messages have to be handled all the same.
        server.Fail("Box.open", -3001);
        Finish(Box.open());
        Assert.Equal((7, true, 2L), (Client.selectCardCode, Client.exceedMaxCardInventory, Assert.Single(StoreControl.LimitedCountMap).Value));
        Assert.Equal([4, 5], ProvideControl.DuplicateBgCodes);
        Assert.Empty(Errors);
        // Both controls hold static state, which would otherwise reach the next test.
        StoreControl.Close();
        ProvideControl.Close();
    }

    [Fact]
    public void Without_a_login_that_could_be_renewed_the_player_is_told()
    {
        LocaleControl.Open();
        server.Fail("Box.open", -3000);
        Box.open(static _ => Assert.Fail("There is no answer"));
        StepUntil(static () => Popup.Opened.Count > 0);
        Step();
        // The failure leads to a popup that asks to try again, and the callback stays silent.
        Assert.Contains("もう一度", Popup.Opened[0].MessageString);
    }

    [Fact]
    public void Calls_with_a_token_that_ran_out_wait_for_one_new_login()
    {
        int logins = 0;
        Action<int>? renewed = null;
        // This replacement counts the logins and keeps the callback, so the login stays open until
        // the test completes it.
        ApiExceptControl.Renew = done => (logins, renewed) = (logins + 1, done);
        server.Fail("Box.open", -3000);
        server.Fail("Chest.getCount", -3000);
        List<string> told = [];
        Box.open(_ => told.Add("open"));
        Box.count((_, _) => told.Add("count"), 1, null);
        // Both failures must have arrived before the check that nobody was told, or it would pass
        // too early.
        StepUntil(() => Logged.Count(static it => it.Text.Contains("-3000")) == 2);
        Assert.Empty(told);

        // The token is set before the login is reported, because the waiting calls go out again
        // from that report on.
        Client.accessToken = "T1";
        renewed!(Response.Succeeded);
        StepUntil(() => told.Count == 2);
        Assert.Equal(["open", "count"], told);
        // One login serves both calls. Unlike a call whose answer was lost, these are written anew
        // and carry T1.
        Assert.Equal((1, "[12,\"T1\",1,null]"), (logins, server.Params("Chest.getCount")));
    }
}
