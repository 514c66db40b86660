using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Login;

/// <summary>Accounts, logins and what this machine keeps of them.</summary>
public sealed class LoginControlTest : ViewsTest
{
    private readonly StandInServer server = new();

    public LoginControlTest()
    {
        ApiExceptControl.Open();
        server.On("Account.createAuthentication", new Authentication { userObjectID = 7, userID = "guest7", localPassword = "secret7" });
        server.On("Account.login", new LoginResponse { authObjectID = 70, nickname = "ルミ", createdAt = 5, player = new() { objectID = 7 } });
        server.On("Account.getUserMusicContentsStatus", new[] { new MusicContentInfo { contentsCode = 3, status = MusicContentInfo.Status.Have } });
    }

    public override void Dispose()
    {
        // The server goes first, then what the base class has set up.
        server.Dispose();
        base.Dispose();
    }

    private static int LoginAuto() => AnswerOf(static answer => LoginControl.LoginAuto((code, _) => answer(code)));

    /// <summary>
    /// The name and password do not come from here: the server's createAuthentication gives guest7
    /// and secret7, and these are sent on with createAccount.
    /// </summary>
    private static int CreateGuest(string nickname = "ルミ") =>
        AnswerOf(answer => LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, nickname, (short)Language.koKR, answer));

    [Fact]
    public void A_new_guest_is_remembered_and_logs_in_alone_from_then_on()
    {
        // No account is remembered yet, so there is nothing to log in with.
        Assert.Equal(LoginControl.Failed, LoginAuto());
        Assert.Equal(Response.Succeeded, CreateGuest());
        Assert.Equal("[0,\"guest7\",\"secret7\",\"ルミ\",2,2]", server.Params("Account.createAccount"));
        Assert.Equal(Response.Succeeded, LoginAuto());
        Assert.StartsWith("[0,\"guest7\",\"secret7\",2,", server.Params("Account.login"));
        Assert.Equal((true, "ルミ", 7L, 70L, true),
            (LoginControl.IsLogined, UserControl.Nickname, Client.userObjectID, LoginControl.AuthObjectID, UserControl.IsHaveMusicContent(3)));

        // What is kept must be written out before the files are searched, or the check could miss
        // it. Neither a file nor the log may hold the password as plain text.
        Prefs.Save();
        foreach (string file in Directory.GetFiles(AppFolders.Persistent, "*", SearchOption.AllDirectories))
            Assert.DoesNotContain("secret7", File.ReadAllText(file));
        Assert.DoesNotContain(Logged, static it => it.Text.Contains("secret7"));
    }

    [Fact]
    public void Each_server_has_its_own_login_and_one_of_an_earlier_version_is_kept_for_both_that_may_know_it()
    {
        (string, string, long) known = ("guest7", "secret7", 70);
        CreateGuest();
        LoginAuto();
        // No server is set when the guest is made. The first server named afterwards finds that
        // login too, with its number 70.
        Assert.Equal(known, StartWith("http://localhost:1"));
        server.Fail("Account.login", ResponseCode.NOT_EXIST_AUTH_INFO);
        LoginAuto();
        // The refusal was met with the first server set, so its number falls to 0 there while name
        // and password stay. The second server has nothing, and the login kept without a server
        // still has its 70. The three are read in this order, each by opening LoginControl anew.
        Assert.Equal([("guest7", "secret7", 0), ("", "", 0), known], new[] { "http://localhost:1", "http://localhost:2", "" }.Select(StartWith));

        // Writes the server into the settings and opens LoginControl as a new start of the game
        // would, then tells what it remembers.
        static (string, string, long) StartWith(string server)
        {
            File.WriteAllText(AppSettings.OwnPath, $$"""{ "server": "{{server}}" }""");
            AppSettings.Reset();
            LoginControl.Open();
            return (LoginControl.AccountCode, LoginControl.LoginAccessToken, LoginControl.AuthObjectID);
        }
    }

    /// <summary>What the server says to a login, what the caller hears, and the number of the login that is remembered then.</summary>
    [Theory]
    [InlineData(true, -3001, -5002, 0)]
    [InlineData(true, -3008, -5002, 0)]
    [InlineData(true, -5002, -5002, 0)]
    [InlineData(true, -3002, -3002, 70)]
    [InlineData(false, -3001, -5002, 70)]
    public void A_refused_login_stays_remembered_but_is_no_players_when_nobody_knows_it(bool isAutoLogin, int code, int heard, long login)
    {
        CreateGuest();
        LoginAuto();
        server.Fail("Account.login", code);
        // -3001 and -3008 reach the caller as -5002, and in a login by itself they set the number
        // to 0; -3002 is passed on as it is and leaves 70. When somebody types in another account
        // and is refused, the earlier login stays in force, number and all.
        Assert.Equal(heard, isAutoLogin
            ? LoginAuto() : AnswerOf(static answer => LoginControl.Login(AuthProvider.MEMBERSHIP, "a@b.c", "x", isAutoLogin: false, (it, _) => answer(it))));
        Assert.Equal(("guest7", !isAutoLogin, login), (LoginControl.AccountCode, LoginControl.IsLogined, LoginControl.AuthObjectID));
    }

    [Fact]
    public void Nobody_logs_in_without_a_name_or_a_password()
    {
        // The empty password and the sign-in without a token are both turned down on this side,
        // each with its own code, before a call is made.
        Assert.Equal(ResponseCode.NOT_EXIST_USER,
            AnswerOf(static answer => LoginControl.Login(AuthProvider.MEMBERSHIP, "a@b.c", "", isAutoLogin: false, (code, _) => answer(code))));
        Assert.Equal(ResponseCode.SNS_PLATFORM_LOGIN_FAIL,
            AnswerOf(static answer => LoginControl.LoginSNS((SNSPlatformType)0, new() { account = "a" }, isAutoLogin: false, (code, _) => answer(code))));
        Assert.Empty(server.Calls);
    }

    [Fact]
    public void A_sign_in_that_has_run_out_is_made_anew_once()
    {
        server.Fail("Account.loginSNS", -3103);
        // The caller hears the general failure, not the server's -3103, and only one call has gone
        // out.
        Assert.Equal(LoginControl.Failed,
            AnswerOf(static answer => LoginControl.LoginSNS((SNSPlatformType)0, new() { token = "t" }, isAutoLogin: false, (code, _) => answer(code))));
        Assert.Equal(["Account.loginSNS"], server.Calls);
    }

    [Fact]
    public void What_cannot_be_loaded_ends_the_login_and_what_is_closed_does_not()
    {
        CreateGuest();
        server.Fail("Account.getMyInfo", -5002);
        // The login itself was accepted, but without the player's card it counts as failed. The
        // account is still remembered, so the next try below succeeds.
        Assert.Equal(LoginControl.Failed, LoginAuto());
        Assert.Contains(Logged, static it => it.Text.Contains("own card cannot be loaded, code -5002"));
        Assert.True(LoginControl.IsAccountExists);

        NetworkControl.IsUpdatePolicyToServer = true;
        // An agreement not yet known to the server is sent along with the next login, with the
        // player's number 7 and the date 5, and the flag is cleared.
        NetworkControl.TermsAndPolicyAcceptDate = 5;
        Assert.Equal(Response.Succeeded, LoginAuto());
        Assert.Equal((false, "[7,\"\",5]"), (NetworkControl.IsUpdatePolicyToServer, server.Params("TervikCmd.storeUserAgreedAt")));
    }

    [Fact]
    public void A_token_that_ran_out_is_renewed_by_the_login_before_all_other_calls()
    {
        CreateGuest();
        LoginAuto();
        Client.accessToken = "T0";
        // The first call is refused for its token, the next gets the answer set below. The caller
        // sees nothing of this and hears only that it is done.
        server.Fail("Account.getUserData", ResponseCode.ACCESSTOKEN_EXPIRED);
        server.On("Account.getUserData", new { user = new Player { objectID = 7, freeDiamond = 3 }, nickname = "ルミナ" });
        Assert.Equal(1, AnswerOf(static answer => UserControl.UpdatePlayerInfo(isDone => answer(isDone ? 1 : 0))));
        Assert.Equal(["Account.getUserData", "Account.login", "Account.getUserData"], server.Calls.TakeLast(3));
        Assert.Equal(("ルミナ", 3), (UserControl.Nickname, UserControl.Diamond));
    }

    [Fact]
    public void A_guest_becomes_a_member_and_changes_the_password()
    {
        // Nobody is logged in yet, so there is no password to change.
        Assert.Equal(LoginControl.Failed, AnswerOf(static answer => LoginControl.ChangePassword("a", "b", answer)));
        CreateGuest();
        LoginAuto();
        server.Fail("Account.changeAuthentication", ResponseCode.ALREADY_USED_AUTH_INFO);
        // The first try is refused with -3006 and must leave the guest as it was; the same call
        // then goes through, as the refusal held only once.
        Assert.Equal((-3006, true), (ChangeAuth(), LoginControl.IsGuest));
        Assert.Equal((Response.Succeeded, true, "lumi@example.org"), (ChangeAuth(), LoginControl.IsMembership, LoginControl.AccountCode));
        Assert.Equal(Response.Succeeded, AnswerOf(static answer => LoginControl.ChangePassword("secret12", "secret13", answer)));
        // The old password goes along with the new one, and the new one is kept for later logins
        // only after the server has agreed.
        Assert.EndsWith("70,\"secret12\",1,\"lumi@example.org\",\"secret13\",2]", server.Params("Account.changeAuthentication"));
        Assert.Equal("secret13", LoginControl.LoginAccessToken);

        static int ChangeAuth() => AnswerOf(static answer =>
            LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "lumi@example.org", "secret12", (code, _) => answer(code)));
    }

    /// <summary>What the queue answers, what becomes of the player, and the place that they have.</summary>
    [Theory]
    [InlineData("200 OK", 2, "waits", 5)]
    [InlineData("200 OK", 61, "1分", 5)]
    [InlineData("200 OK", 1800, "ログインに時間がかかりすぎています。", 5)]
    [InlineData("404 None", 61, "is in", 0)]
    [InlineData("503 Busy", 2, "ログインに時間がかかりすぎています。", 9)]
    public void Whoever_stands_in_the_queue_is_told_how_long(string status, int seconds, string outcome, ulong place)
    {
        // The place kept from an earlier start. It is still 9 when the queue is busy, is replaced
        // by the 5 of an answer, and is 0 once the player is let in.
        Prefs.SetText("qkwnvn34kmewk321a", "9");
        string answer = $$"""{"id":"5","wait_milliseconds":{{seconds * 1000}},"count":2}""";
        using TestServer queue = new($"HTTP/1.1 {status}\r\nConnection: close\r\nContent-Length: {answer.Length}\r\n\r\n{answer}");
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), $$"""{ "loginQueue": "{{queue.Url}}queue" }""");
        AppSettings.Reset();
        LocaleControl.Open();
        TimeControl.Sync(0);
        Flow<bool> turn = SequentialLoginAssist.Open();
        // Stops at the first of three outcomes: the turn has come, the queue has given a wait, or
        // a popup tells something. The frames after it give a popup time to follow a wait.
        StepUntil(() => turn.IsDone || LoginControl.SequentialLoginData is not null || Popup.Opened.Count > 0);
        Step(20);
        // Two seconds pass without a popup, 61 are told as one minute and 1800 as too long. Only
        // the first line of each text is compared, and First throws if none fits.
        Assert.Equal(outcome, turn.IsDone ? "is in" : Popup.Opened.Count == 0
            ? "waits" : Sight.ReadAll().Select(static it => it.Text?.Split('\n')[0]).First(text => text == outcome));
        Assert.Equal(place, LoginControl.SequentialLoginID);
        Assert.StartsWith("POST /queue/enter/LIVE", queue.Received);
        if (outcome == "1分")
        {
            // The clock started at 0, so 90 seconds are past the 61 of the wait and the turn must
            // come.
            TimeControl.Sync(90_000);
            StepUntil(() => turn.Answer);
        }
        AppSettings.Reset();
    }
}
