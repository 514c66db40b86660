/*
 * Calls the server by method name, as the game does, and checks the life of an account from guest
 * to member to leaving. Tests make a guest with CreateGuest and pass it to Login, which sets the
 * Me and Token that later calls use. Each new login replaces Token, so a test that needs an older
 * one keeps it in a local. Refusals come back as codes in the answer, which Code reads.
 */
using System.Text.Json;
using Lumora.Server;
using Microsoft.AspNetCore.Identity;

namespace Lumora.Tests.ServerSide;

public class AccountTest : ServerTest
{
    /// <summary>What the game asks after a login, before the lobby opens. Each answers 1000 or the code that the game takes for "not now".</summary>
    private static readonly Dictionary<string, object?[]> AfterLogin = new()
    {
        ["CardInventory.getCardList"] = [],
        ["LiveThemeBook.getList"] = [],
        ["Game.getStageStatus"] = [],
        ["CardBook.getList"] = [7],
        ["LeagueWeekly.getRank"] = [],
        ["LumLeague.getRank"] = [],
        ["Store.getPurchaseEvent"] = [],
        ["Store.getBuyCount"] = [],
        ["Store.getConsumableItemCount"] = [],
        ["Account.getBuyProfileImage"] = [],
        ["Mission.getEventMissionList"] = [],
        ["Mission.getMissionList"] = [],
        ["StarPass.getPassStatus"] = [],
        ["Arena.getArenaRank"] = [],
        ["Store.getStoreCardPackPoint"] = [true],
        ["Store.getMyStoreInfo"] = [],
        ["Store.getMyArtistPack"] = [],
        ["Account.getMyInfo"] = [7],
        ["Account.getUserMusicContentsStatus"] = [],
        ["Mission.getContentMissionList"] = ["[]"],
        ["TervikCmd.storeUserAgreedAt"] = [5],
    };

    [Fact]
    public async Task A_guest_is_made_logs_in_and_gets_to_the_lobby()
    {
        Authentication guest = await CreateGuest("ルミ");
        // The same credentials cannot make a second account; this code comes before any complaint
        // about the name, which is taken too.
        Assert.Equal(ResponseCode.ALREADY_EXIST_USER, Code(await Call("Account.createAccount", 0, guest.userID, guest.localPassword, "ルミ", 0, 2)));
        JsonElement answer = await Login(guest);
        Assert.Equal(("ルミ", 5), (answer.GetProperty("nickname").GetString(), answer.GetProperty("player").GetProperty("freeHeadphone").GetInt32()));
        Assert.NotEqual(0, answer.GetProperty("authObjectID").GetInt64());
        foreach ((string call, object?[] parameters) in AfterLogin)
            Assert.Contains(Code(await MyCall(call, parameters)), new[] { Response.Succeeded, -15001, -14015, -6050 });
    }

    [Fact]
    public async Task Nobody_gets_in_without_the_right_password_or_token()
    {
        Authentication guest = await CreateGuest("ルミ");
        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL, Code(await Call("Account.login", 0, guest.userID, "wrong", 2, "3.4.4", false, -1)));
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, Code(await Call("Account.login", 0, "", "", 2, "3.4.4", false, -1)));
        // The guest has not logged in yet, so there is no token to send.
        Assert.Equal(ResponseCode.ACCESSTOKEN_EXPIRED, Code(await Call("Account.getUserData", guest.userObjectID, "")));
        await Login(guest);
        // A token is good only for its own player: the same token with the next ID is refused, and
        // with the right ID it still works.
        Assert.Equal(ResponseCode.ACCESSTOKEN_EXPIRED, Code(await Call("Account.getUserData", Me + 1, Token)));
        Assert.Equal(Response.Succeeded, Code(await MyCall("Account.getUserData")));
    }

    /// <summary>Guests' passwords were hashed like those that people choose.</summary>
    [Fact]
    public async Task A_guest_of_an_earlier_version_gets_in()
    {
        Authentication guest = await CreateGuest("ルミ");
        // Puts a hash from the ASP.NET Core hasher straight into the database, and closes the
        // store before logging in. The UPDATE has no WHERE, so it changes every row of login.
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
            store.Execute("UPDATE login SET password = ?1", new PasswordHasher<Authentication>().HashPassword(guest, guest.localPassword));
        // The second login proves that the first one leaves a stored password that still fits.
        for (int i = 0; i < 2; i++)
            await Login(guest);
    }

    [Fact]
    public async Task Names_are_checked_and_belong_to_one_player()
    {
        Authentication first = await CreateGuest("ルミ");
        // Has credentials but no account yet, so creating one can be tried again after each
        // refusal.
        Authentication second = Json.Read<Authentication>((await Call("Account.createAuthentication")).GetProperty("result"))!;
        // The valid name must come last, since it makes the account. Names of 1 and 14 characters
        // are refused and one of 13 passes; spaces, line breaks, emoji, zero-width spaces, Hangul
        // fillers and lone combining accents are refused as well. The name is part of the compared
        // pair so that a failure shows which one it was.
        foreach ((string name, int code) in new[] { ("ル", -5001), ("ル ミ", -5001), ("ルミ\n", -5001), ("ルミ😀", -5001), ("ル\u200Bミ", -5001),
            ("\u3164\u3164", -5001), ("\u0301\u0301", -5001), ("ABCDEFGHIJKLMN", -5001), ("ルミ", -5000), ("ABCDEFGHIJKLM", 1000) })
            Assert.Equal((name, code), (name, Code(await Call("Account.createAccount", 0, second.userID, second.localPassword, name, 0, 2))));
        await Login(first);
        // The name itself is free and valid, so the refusal is about the price, which a new guest
        // cannot pay.
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Code(await MyCall("Account.changeNickname", "オーラ")));
        // Three letters are enough to find the other player's 13-letter name.
        JsonElement found = (await MyCall("Account.searchUser", "ABC")).GetProperty("result");
        Assert.Equal(second.userObjectID, found[0].GetProperty("objectID").GetInt64());
    }

    [Fact]
    public async Task A_login_elsewhere_ends_the_first_one_but_a_renewal_does_not()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        string first = Token;
        await Login(guest);
        // The second login alone does not end the first: its token can still be renewed and used.
        // Only when the newer token is applied does the older one become a duplicate.
        await Call("Account.applyAccessToken", Me, first);
        Assert.Equal(Response.Succeeded, Code(await Call("Account.getUserData", Me, first)));
        await Call("Account.applyAccessToken", Me, Token);
        Assert.Equal(ResponseCode.DUPLICATE_LOGIN, Code(await Call("Account.getUserData", Me, first)));
        Assert.Equal(Response.Succeeded, Code(await MyCall("Account.getUserData")));

        // In the year 2200 the token is too old for ordinary calls, yet it can still be exchanged
        // for a new one.
        await Restart(new() { Clock = DateTimeOffset.Parse("2200-01-01") });
        Assert.Equal(ResponseCode.ACCESSTOKEN_EXPIRED, Code(await MyCall("Account.getUserData")));
        Assert.Equal(Response.Succeeded, Code(await Call("Account.applyAccessToken", Me, Token)));
    }

    [Fact]
    public async Task A_guest_becomes_a_member_and_can_leave()
    {
        Authentication guest = await CreateGuest("ルミ");
        JsonElement login = await Login(guest);
        long id = login.GetProperty("authObjectID").GetInt64();
        Assert.Equal(ResponseCode.INVALID_EMAIL_EXPRESSION,
            Code(await MyCall("Account.changeAuthentication", id, guest.localPassword, 1, "nobody", "secret", 2)));
        // Five characters are too few for a password; the six of "first1" and "secret" are enough.
        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL,
            Code(await MyCall("Account.changeAuthentication", id, guest.localPassword, 1, "lumi@example.org", "short", 2)));
        // Becoming a member brings one gift. The next change needs the new password "first1" and
        // brings none, so the gift cannot be collected twice.
        Assert.Equal(1, Gifts(await MyCall("Account.changeAuthentication", id, guest.localPassword, 1, "lumi@example.org", "first1", 2)));
        Assert.Equal(0, Gifts(await MyCall("Account.changeAuthentication", id, "first1", 1, "Lumi@Example.org", "secret", 2)));
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, Code(await Call("Account.login", 0, guest.userID, guest.localPassword, 2, "3.4.4", false, -1)));
        // The address was last given with capitals, so this login also shows that case does not
        // matter.
        await Login(new() { provider = AuthProvider.MEMBERSHIP, userID = "lumi@example.org", localPassword = "secret" });

        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL, Code(await MyCall("Account.leave", 1, "lumi@example.org", "wrong")));
        Assert.Equal(Response.Succeeded, Code(await MyCall("Account.leave", 1, "lumi@example.org", "secret")));
        Assert.Equal(ResponseCode.ACCESSTOKEN_EXPIRED, Code(await MyCall("Account.getUserData")));
        // Works only if leaving has freed the name, as a name belongs to one player.
        await CreateGuest("ルミ");

        static int Gifts(JsonElement answer) => answer.GetProperty("result").GetArrayLength();
    }
}
