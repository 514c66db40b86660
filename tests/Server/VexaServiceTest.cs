/*
 * Runs the account service over HTTP and checks how its accounts are tied to players of the game.
 * Post and Find both go through Ask, which adds the credential, and CodeOf takes the code out of
 * the JSON answer. MakeAccount goes through the whole registration and returns tokens, whose
 * access token the game's own calls then accept. Codes and links are read from the letters that
 * the server writes to a folder, so a letter must have been asked for before it is read. Some
 * tests restart the server or delete rows from its database to see what survives.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class VexaServiceTest : ServerTest
{
    private const string Name = "akari01", Password = "himitsu1", Address = "akari@example.org";
    /// <summary>
    /// The number by which the game's calls name this service; 0, 1 and 2 are refused as unknown
    /// channels.
    /// </summary>
    private const int Service = 3;

    private static readonly object Me01 = new { grant_type = "password", id = Name, pass = Password };

    private readonly HttpClient http = new();

    /// <summary>
    /// The newest letter is the one whose file name sorts last. The folder is read at each use, so
    /// the result changes as soon as another letter is sent, and Last throws if there is none.
    /// </summary>
    private static string Letter => File.ReadAllText(Directory.GetFiles(VexaLetters.Folder).Order(StringComparer.Ordinal).Last());

    /// <summary>
    /// Takes the first number of exactly six digits that stands alone in the newest letter.
    /// </summary>
    private static string CodeInLetter => Regex.Match(Letter, @"\b\d{6}\b").Value;

    private async Task<JsonElement> Post(string path, object body, string? credential = null)
    {
        using HttpRequestMessage request = new(HttpMethod.Post, $"{Url}account/v1/{path}");
        request.Content = new StringContent(JsonSerializer.Serialize(body), Encoding.UTF8, "application/json");
        return await Ask(request, credential);
    }

    private async Task<JsonElement> Find(string path)
    {
        using HttpRequestMessage request = new(HttpMethod.Get, $"{Url}account/v1/{path}");
        return await Ask(request, null);
    }

    private async Task<JsonElement> Ask(HttpRequestMessage request, string? credential)
    {
        request.Headers.Authorization = new AuthenticationHeaderValue("Basic", credential ?? AppSettings.AccountCredential);
        using HttpResponseMessage response = await http.SendAsync(request);
        // The service reports its refusals as a code inside a successful HTTP answer. A status
        // such as 403 throws here, so the test that expects one uses the client directly.
        return JsonSerializer.Deserialize<JsonElement>(await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync());
    }

    private async Task<int> CodeOf(Task<JsonElement> answer) => Code(await answer);

    private Task<JsonElement> SendAddress(string address = Address)
        => Post("account/info", new { id = Name, pass = Password, email = address, birthday = "1900", gender = 0, isMailing = true, region = "KR" });

    private async Task<TokenInfo> SignIn() => Json.Read<TokenInfo>((await Post("token", Me01)).GetProperty("info"))!;

    /// <summary>
    /// The order is fixed: the address needs the account, the code comes with the letter sent to
    /// that address, and no token is given before the code is confirmed.
    /// </summary>
    private async Task<TokenInfo> MakeAccount()
    {
        Assert.Equal(200, await CodeOf(Post("account", new { id = Name, pass = Password, referrer = "org.lumora.game" })));
        Assert.Equal(200, await CodeOf(SendAddress()));
        Assert.Equal(200, await CodeOf(Post("account/verify", new { email = Address, code = CodeInLetter })));
        return await SignIn();
    }

    /// <summary>A guest who plays, and how they log in.</summary>
    private async Task<Authentication> Play()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        return guest;
    }

    /// <summary>
    /// Returns the code instead of expecting success, because several tests need this login to
    /// fail.
    /// </summary>
    private Task<int> LoginAsGuest(Authentication guest) => CodeOf(Call("Account.login", 0, guest.userID, guest.localPassword, 2, "3.4.4", false, -1));

    private Task<int> LoginByService(string token) => CodeOf(Call("Account.loginSNS", Service, token, 2, "3.4.4", 0));

    [Fact]
    public async Task An_account_is_made_step_by_step_and_confirmed_by_a_letter()
    {
        Assert.Equal(-101, await CodeOf(Post("account", new { id = "あかり0001", pass = Password })));
        // The password is "onlyword": long enough with its 8 characters, but without a digit.
        Assert.Equal(-102, await CodeOf(Post("account", new { id = Name, pass = "onlywords"[..8] })));
        Assert.Equal(-300, await CodeOf(Post("account", new { id = (string?)null, pass = Password })));
        Assert.Equal(200, await CodeOf(Post("account", new { id = Name, pass = Password })));
        // Names are compared without regard to case, so the same name in capitals is already
        // taken.
        Assert.Equal(-104, await CodeOf(Post("account", new { id = Name.ToUpperInvariant(), pass = Password })));
        Assert.Equal(0, (await Post("account/state", Me01)).GetProperty("data").GetProperty("step").GetInt32());
        // The password is right, but an account whose address is not confirmed gets no token.
        Assert.Equal(-113, await CodeOf(Post("token", Me01)));

        // The second one would pass as a mailbox with a display name; the service wants the bare
        // address.
        foreach (string wrong in new[] { "nobody", "Akari <akari@example.org>" })
            Assert.Equal(-103, await CodeOf(SendAddress(wrong)));
        JsonElement sent = await SendAddress();
        // The message of the answer is the file name of the letter.
        Assert.True(File.Exists(Path.Combine(VexaLetters.Folder, sent.GetProperty("message").GetString()!)));
        Assert.Contains("Vexa 계정", Letter);
        Assert.Equal(1, (await Post("account/state", Me01)).GetProperty("data").GetProperty("step").GetInt32());
        string first = CodeInLetter;
        // A new letter makes the code of the earlier one worthless, as the next check shows.
        Assert.Equal(200, await CodeOf(Post("account/verify/refresh", new { id = Name, pass = Password, region = "JP" })));
        Assert.Equal(-109, await CodeOf(Post("account/verify", new { email = Address, code = first })));

        string code = CodeInLetter;
        // Picks a code that is certainly wrong: should the real one be 123456, it sends 123457.
        // One wrong attempt must not spoil the right code, which is sent next.
        Assert.Equal(-109, await CodeOf(Post("account/verify", new { email = Address, code = code == "123456" ? "123457" : "123456" })));
        Assert.Equal(200, await CodeOf(Post("account/verify", new { email = Address, code })));
        Assert.Equal(-121, await CodeOf(Post("account/verify", new { email = Address, code })));
        VexaAccountInfo user = Json.Read<VexaAccountInfo>((await Find($"user?access_token={(await SignIn()).access_token}")).GetProperty("info"))!;
        Assert.Equal((Name, Address, true, false), (user.user_id, user.email, user.mailing, user.is_linked));
    }

    /// <summary>
    /// A browser names the site whose page sends something; the form for a new password is on a page without one. What a page asks of its own
    /// site has no such name, and that site's own may lead to this machine.
    /// </summary>
    [Fact]
    public async Task Pages_of_other_sites_are_not_answered()
    {
        foreach (string path in new[] { "account/v1/account", "game" })
        {
            using StringContent body = new(JsonSerializer.Serialize(new { id = Name, pass = Password }));
            // This client sends no Origin by itself, so the header is added by hand to act as a
            // browser on another site.
            body.Headers.Add("Origin", "https://example.org");
            Assert.Equal(403, (int)(await http.PostAsync(Url + path, body, TestContext.Current.CancellationToken)).StatusCode);
        }
        int port = new Uri(Url).Port;
        foreach ((string host, int expected) in new[]
        {
            ("example.org", 403), ($"example.org:{port}", 403), ($"localhost.example.org:{port}", 403), ("127.0.0.1", 403), ($"localhost:{port}", 200),
        })
        {
            using HttpRequestMessage question = new(HttpMethod.Get, Url + "version/1.txt") { Headers = { Host = host } };
            using HttpResponseMessage answer = await http.SendAsync(question, TestContext.Current.CancellationToken);
            // The host stands on both sides so that a failure tells which one it was.
            Assert.Equal((host, expected), (host, (int)answer.StatusCode));
        }
        // The refused request created nothing: the name is still unknown to the service.
        Assert.Equal(-106, await CodeOf(Post("token", Me01)));
    }

    [Fact]
    public async Task Guessing_leads_nowhere()
    {
        await MakeAccount();
        Assert.Equal(-401, await CodeOf(Post("token", Me01, credential: "bm9ib2R5")));
        // An unknown name gets the same code as a wrong password, so the answer does not tell
        // which names exist.
        Assert.Equal(-106, await CodeOf(Post("token", new { id = "nobody00", pass = Password })));
        // Ten wrong passwords, guess000 to guess009, lock the account, and then even the right one
        // gets -122.
        for (int i = 0; i < 10; i++)
            Assert.Equal(-106, await CodeOf(Post("token", new { id = Name, pass = $"guess{i:000}" })));
        // Not even with the right one, for a while.
        Assert.Equal(-122, await CodeOf(Post("token", Me01)));
        Assert.Equal(-117, await CodeOf(Find("find/pwd?email=nobody%40example.org&region=JP")));
        Assert.Equal(-116, await CodeOf(Find("user?access_token=guess")));
        foreach (int company in new[] { 0, 1, 2 })
            Assert.Equal(ResponseCode.UNKNOWN_SNS_CHANNEL_TYPE, await CodeOf(Call("Account.loginSNS", company, "token", 2, "3.4.4", 0)));
        Assert.Equal(ResponseCode.UNKNOWN_SNS_CHANNEL_TYPE, await LoginByService(""));
    }

    [Fact]
    public async Task Tokens_are_renewed_and_a_lost_answer_locks_nobody_out()
    {
        TokenInfo first = await MakeAccount();
        // The new tokens are thrown away here, as if the answer had been lost. The old refresh
        // token therefore has to work once more, and it ends when the token that replaced it is
        // used.
        Assert.Equal(200, await CodeOf(Refresh(first.refresh_token)));
        TokenInfo second = Json.Read<TokenInfo>((await Refresh(first.refresh_token)).GetProperty("info"))!;
        Assert.Equal(200, await CodeOf(Refresh(second.refresh_token)));
        Assert.Equal(-115, await CodeOf(Refresh(first.refresh_token)));

        await Restart(new() { Clock = ServerTime.Parse("2026-12-31T12:00") });
        // The clock is now past the life of the access token, and the service and the game each
        // report that with a code of their own.
        Assert.Equal(-114, await CodeOf(Find($"user?access_token={first.access_token}")));
        Assert.Equal(ResponseCode.VEXA_SSO_TOKEN_EXPIRED, await LoginByService(first.access_token));

        // The store is closed before the restart, and the server then starts without any accounts.
        // Back on the default clock the token fails for another reason, -112 instead of -114.
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
            store.Execute("DELETE FROM vexa");
        await Restart(new());
        Assert.Equal(-112, await CodeOf(Find($"user?access_token={first.access_token}")));

        Task<JsonElement> Refresh(string token) => Post("token", new { grant_type = "refresh_token", refresh_token = token });
    }

    [Fact]
    public async Task A_guest_is_linked_and_a_game_that_was_killed_on_the_way_finds_its_player()
    {
        string token = (await MakeAccount()).access_token;
        // The token is good, but no player is linked to the account yet.
        Assert.Equal(ResponseCode.NOT_EXIST_USER, await LoginByService(token));
        Authentication guest = await Play();
        Assert.Equal(Response.Succeeded, await CodeOf(MyCall("Account.conversion", Service, token)));
        // The answer may never have come.
        Assert.Equal(Response.Succeeded, await LoginAsGuest(guest));
        Assert.Equal(Response.Succeeded, await LoginByService(token));
        // The guest's own login lives until the first login through the service, which proves that
        // the game has learnt of the link.
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, await LoginAsGuest(guest));

        Assert.Equal(1, (await MyCall("Account.checkVexaSSOReward", token)).GetProperty("result").GetProperty("enable_reward").GetInt32());
        Assert.Equal(Response.Succeeded, await CodeOf(MyCall("Account.requestReward", "sso")));
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, await CodeOf(MyCall("Account.requestReward", "sso")));

        // Unlinking hands out a new login for the guest, but it does not count yet. The game logs
        // in through the service again, as if it had never got the answer, so the link stays and
        // the login offered here is void.
        DisconnectResponse lost = Json.Read<DisconnectResponse>((await MyCall("Account.disconnectVexaSSO", token)).GetProperty("result"))!;
        Assert.Equal(Response.Succeeded, await LoginByService(token));
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, await LoginAsGuest(new() { userID = lost.accountCode, localPassword = lost.accessToken }));
        DisconnectResponse heard = Json.Read<DisconnectResponse>((await MyCall("Account.disconnectVexaSSO", token)).GetProperty("result"))!;
        // Any further call after the answer shows that the game received it. From then on the link
        // is gone, and the login handed out last is the valid one.
        await MyCall("Account.getUserData");
        Assert.Equal(ResponseCode.VEXA_SSO_ALREADY_UNLINKED, await CodeOf(MyCall("Account.disconnectVexaSSO", token)));
        Assert.Equal(ResponseCode.NOT_EXIST_USER, await LoginByService(token));
        Assert.Equal(Response.Succeeded, await LoginAsGuest(new() { userID = heard.accountCode, localPassword = heard.accessToken }));
    }

    [Fact]
    public async Task A_player_whose_own_login_was_lost_is_found_after_the_end_of_the_link()
    {
        string token = (await MakeAccount()).access_token;
        await Play();
        await MyCall("Account.conversion", Service, token);
        await LoginByService(token);
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
            store.Execute("DELETE FROM login");
        // The link was not deleted with the logins, so the service still leads to the player after
        // the restart.
        await Restart(new());
        Assert.Equal(Response.Succeeded, await LoginByService(token));
        // The player has no login of their own left, so unlinking must make one, or nobody could
        // reach them again.
        DisconnectResponse own = Json.Read<DisconnectResponse>((await MyCall("Account.disconnectVexaSSO", token)).GetProperty("result"))!;
        Assert.Equal(Response.Succeeded, await LoginAsGuest(new() { userID = own.accountCode, localPassword = own.accessToken }));
    }

    [Fact]
    public async Task An_account_lets_one_player_in_and_is_free_again_when_they_leave()
    {
        string token = (await MakeAccount()).access_token;
        Authentication guest = await Play();
        await MyCall("Account.conversion", Service, token);
        await LoginByService(token);
        // This login has no player yet. The refused attempt does not use it up: the same call
        // succeeds once the first player has left.
        Authentication other = Json.Read<Authentication>((await Call("Account.createAuthentication")).GetProperty("result"))!;
        Assert.Equal(ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT, await Begin());

        Assert.Equal(Response.Succeeded, await CodeOf(MyCall("Account.leave", 0, Address, token)));
        // Leaving ends the guest's login together with the link.
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, await LoginAsGuest(guest));
        Assert.Equal(Response.Succeeded, await Begin());
        Assert.Equal(Response.Succeeded, await LoginByService(token));

        Task<int> Begin() => CodeOf(Call("Account.createSNSAccount", 0, other.userID, other.localPassword, Service, token, "オーラ", 0, 2));
    }

    [Fact]
    public async Task Whoever_has_forgotten_the_password_chooses_another_one_on_a_page()
    {
        await MakeAccount();
        Authentication guest = await CreateGuest("ルミ");
        long login = (await Login(guest)).GetProperty("authObjectID").GetInt64();
        // The guest becomes a member with the same address as the account but another password, so
        // that the end of the test can show both being changed.
        await MyCall("Account.changeAuthentication", login, guest.localPassword, 1, Address, "first123", 2);
        // The address is found although it is written with a capital letter here.
        Assert.Equal(200, await CodeOf(Find("find/pwd?email=Akari%40example.org&region=KR")));
        // The link ends at the first blank, and the key is what follows "key=" up to the next
        // parameter.
        string page = Regex.Match(Letter, @"http\S+").Value, key = Regex.Match(page, "key=([^&]+)").Groups[1].Value;

        Assert.Contains("<form", await http.GetStringAsync(page, TestContext.Current.CancellationToken));
        // Two different passwords bring the form back and leave the key valid, as does the
        // unsuitable one after them.
        Assert.Contains("<form", await Choose("second12", "second13"));
        Assert.Matches("(?s)사용할 수 없는.*8~20자", await Choose("onlywords"[..8], "onlywords"[..8]));
        // What is no form at all says nothing about the key.
        using StringContent text = new("key");
        (await http.PostAsync(page.Split('?')[0], text, TestContext.Current.CancellationToken)).EnsureSuccessStatusCode();
        // An answer without a form means the password was accepted. That uses up the key, so the
        // page no longer offers a form either.
        Assert.DoesNotContain("<form", await Choose("second12", "second12"));
        Assert.DoesNotContain("<form", await http.GetStringAsync(page, TestContext.Current.CancellationToken));
        Assert.Equal(200, await CodeOf(Post("token", new { id = Name, pass = "second12" })));
        // The game's own login with this address has taken over the new password too.
        await Login(new() { provider = AuthProvider.MEMBERSHIP, userID = Address, localPassword = "second12" });

        async Task<string> Choose(string password, string again)
        {
            using FormUrlEncodedContent form = new(
                new Dictionary<string, string> { ["key"] = key, ["region"] = "KR", ["password"] = password, ["again"] = again });
            // A browser sends the word null for a page without a site, and this must be let
            // through where a named foreign site is refused.
            form.Headers.Add("Origin", "null");
            using HttpResponseMessage answer = await http.PostAsync(page.Split('?')[0], form, TestContext.Current.CancellationToken);
            return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        }
    }
}
