/*
 * Runs the game's own login code against a server in a process of its own, and damages what either
 * side has stored. Login and AnswerOf wait for the answer and return its code, where 1000 is
 * success; StepUntil lets the game run on until something has happened. Most tests remember the
 * ObjectID first and compare it at the end: what matters is that the same player returns, not just
 * that a login succeeds. Files of the server are exchanged while it is stopped.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class RealLoginTest : RealServerTest
{
    [Fact]
    public void A_new_player_logs_in_and_finds_everything_again()
    {
        Assert.Equal(1000, Login());
        Assert.Equal(("ルミ", 5), (UserControl.Nickname, UserControl.Headphone));
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.True(LoginControl.IsLogined);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_guest_who_becomes_a_member_logs_in_by_address_and_password()
    {
        Assert.Equal(1000, Login());
        long player = UserControl.ObjectID;
        Assert.Equal(1000, BecomeMember());
        // Makes this machine forget the login, so that address and password have to lead back to
        // the player.
        LoginControl.ClearAccount(deleteVexaAccountData: true);

        // The wrong password must be refused before the right one is tried, and must not spoil
        // that attempt.
        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL, LoginMember("secret13"));
        Assert.Equal((1000, player), (LoginMember("secret12"), UserControl.ObjectID));
        Assert.Equal(1000, Login());

        static int LoginMember(string password)
            => AnswerOf(answer => LoginControl.Login(AuthProvider.MEMBERSHIP, "lumi@example.org", password, isAutoLogin: false, (code, _) => answer(code)));
    }

    /// <summary>What the server has of the login; null where it is this machine that has lost it.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("UPDATE login SET userID = 'x'")]
    [InlineData("UPDATE login SET password = '@'")]
    [InlineData("UPDATE login SET provider = 77")]
    [InlineData("UPDATE login SET player = 77")]
    [InlineData("DELETE FROM login")]
    public void A_guest_whose_login_was_damaged_stays_the_same_player(string? damage)
    {
        Assert.Equal(1000, Login());
        long player = UserControl.ObjectID;
        if (damage is null)
            foreach (string file in Directory.GetFiles(AppFolders.Persistent, "secrets*"))
                File.Delete(file);
        else
            using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
                store.Execute(damage);
        // The secrets may still be held in memory after their files are gone, and the server has
        // to begin with the damaged store, so both start afresh.
        Secrets.Reset();
        LocalServer.StartAgain();
        Assert.Equal((1000, player, "ルミ"), (Login(), UserControl.ObjectID, UserControl.Nickname));
    }

    [Fact]
    public void Whoever_has_lost_everything_is_found_again_until_there_is_a_new_player()
    {
        Assert.Equal(1000, Login());
        long player = UserControl.ObjectID;
        string players = Path.Combine(GameServer.Folder, "players.db"), aside = players + ".aside";
        LocalServer.Stop();
        File.Move(players, aside);
        StartServer();
        // The server now has an empty store and does not know the login, which the game must
        // nevertheless keep.
        Assert.Equal(ResponseCode.NOT_EXIST_USER, Login());
        // Also when a name was refused meanwhile.
        Assert.NotEqual(1000, AnswerOf(static answer
            => LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, "", (short)Language.jaJP, answer)));

        LocalServer.Stop();
        // Overwrites the empty store that the server has made in the meantime.
        File.Move(aside, players, overwrite: true);
        StartServer();
        Assert.Equal((1000, player, "ルミ"), (Login(), UserControl.ObjectID, UserControl.Nickname));
    }

    [Fact]
    public void Nobody_gets_a_guests_login_who_has_an_address_or_does_not_exist()
    {
        Assert.Equal(1000, Login());
        Assert.Equal(ResponseCode.NOT_EXIST_USER, Restore(UserControl.ObjectID + 1));
        Assert.Equal(1000, BecomeMember());
        // The same ObjectID that exists as a guest is refused once it has an address and a
        // password.
        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL, Restore(UserControl.ObjectID));
        // What is no number ends nothing.
        LocalServer.Running!.StandardInput.WriteLine("?");
        Assert.Contains($"{ResponseCode.NOT_EXIST_USER}", LocalServer.Running.StandardOutput.ReadLine());
        Assert.Equal(1000, Login());
    }

    [Fact]
    public void A_new_address_whose_confirmation_was_lost_leads_to_the_player_at_the_next_start()
    {
        Assert.Equal(1000, Login());
        long player = UserControl.ObjectID;
        // Lets the server lose its answer to this one call: the change is made, but the game does
        // not hear of it.
        LocalServer.StartAgain("--fail", "Account.changeAuthentication=drop");
        LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "lumi@example.org", "secret12", null);
        StepUntil(static () => Popup.Focused is not null);
        // While the outcome is open the game has to remember the attempt, but the password must
        // not stand readable in a file.
        foreach (string file in Directory.GetFiles(AppFolders.Persistent))
            Assert.DoesNotContain("secret12", File.ReadAllText(file));

        NetworkControl.Open();
        StepUntil(static () => NetworkControl.IsDone);
        // The game still takes itself for a guest; the login that follows finds the member and
        // brings the address.
        Assert.True(LoginControl.IsGuest);
        Assert.Equal((1000, player, "lumi@example.org"), (Login(), UserControl.ObjectID, LoginControl.AccountCode));
        Assert.Equal(1000, Login());
    }

    private static int BecomeMember() => AnswerOf(static answer =>
        LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "lumi@example.org", "secret12", (code, _) => answer(code)));

    [Fact]
    public void Without_a_record_that_can_be_read_the_player_comes_in_and_is_told_once()
    {
        OpenTables();
        LoginWithCards();
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
            Assert.Equal(2, store.Execute("UPDATE state SET json = substr(json, 1, 20) WHERE area IN ('me', 'cards')"));
        Assert.Equal(1000, Login());
        Assert.Equal("ルミ", UserControl.Nickname);
        // The cards were lost, yet the player is not left without: those of a new player take
        // their place.
        Assert.NotEmpty(InventoryControl.CardMap);

        LostRecordsAssist.Open(static () => { });
        StepUntil(static () => Popup.Focused is not null);
        foreach (string area in (string[])["me", "cards"])
            Assert.Contains(LocaleControl.GetString(LostRecords.Names[area]), Popup.Focused!.GetParam()!.message);
        Do("press btnOk");
        // The loss was told at the login before, so this one must bring no list.
        Assert.Equal(1000, Login());
        Assert.Empty(Client.lostRecords);
    }

    [Fact]
    public void Tables_whose_copies_are_damaged_come_anew_at_once()
    {
        OpenTables();
        int count = CardControl.Map.Count;
        // Overwrites the local copies, so that opening the tables again cannot use them and must
        // fetch anew.
        foreach (string copy in Directory.GetFiles(AssetControl.PATH_FOLDER_DATA, "*.bin"))
            File.WriteAllText(copy, "damaged");
        OpenTables();
        Assert.Equal(count, CardControl.Map.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_player_hears_of_a_server_that_does_not_come_back_and_starts_it_by_trying_again()
    {
        LocaleControl.Open();
        Assert.Equal(1000, Login());
        string players = Path.Combine(GameServer.Folder, "players.db"), aside = players + ".aside";
        // The server cannot open a folder.
        File.Move(players, aside);
        // A folder with the name of the database keeps each new start of the server from
        // succeeding until it is removed.
        Directory.CreateDirectory(players);
        LocalServer.Running!.Kill();
        // Waits until the game has noticed the end of the process; the request below then meets no
        // server.
        StepUntil(static () => LocalServer.Running is null);
        // 0 means that no answer has come yet, which the last wait relies on.
        int code = 0;
        Platform.getTimestamp((handle, _) => code = handle.code, isIgnoreAsset: true);
        StepUntil(static () => Popup.Focused is not null);

        Directory.Delete(players);
        File.Move(aside, players);
        // The database must be back in its place first, since this press starts the server and
        // sends the waiting request again.
        Do("press btnOk");
        StepUntil(() => code != 0);
        Assert.Equal(1000, code);
    }
}
