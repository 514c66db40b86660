/*
 * Runs LocalServer as a process of its own and checks that players keep their address and their
 * belongings through kills, taken ports and damaged files. The tests start it, speak to it with
 * the calls inherited from ServerCalls, and look into players.db with a PlayerStore. Those that
 * change this file do so while no server runs. Dispose stops the server and removes the folder, so
 * each test begins with nothing.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class LocalServerTest : ServerCalls, IDisposable
{
    /// <summary>
    /// Asked for anew instead of kept, because the address can be empty at first or change with a
    /// start.
    /// </summary>
    protected override string Url => LocalServer.Url;

    public void Dispose()
    {
        // The server has to end before its folder is deleted, or it would still be using the files
        // in it.
        LocalServer.Stop();
        Directory.Delete(AppFolders.Persistent, recursive: true);
        AppSettings.Reset();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public async Task The_server_comes_again_at_its_address_and_ends_with_the_game()
    {
        LocalServer.Start();
        string url = Url;
        Process first = LocalServer.Running!;
        first.Kill();
        // No Start in between: asking again is enough to bring a new process, which the next line
        // tells from the killed one.
        Assert.Equal(1000, Code(await Insist("Platform.getRegion")));
        Assert.NotSame(first, LocalServer.Running);

        // What the system does for a game that ends in whatever way.
        using Process second = Process.GetProcessById(LocalServer.Running!.Id);
        LocalServer.Stop();
        Assert.True(second.HasExited);
        LocalServer.Start();
        Assert.Equal(url, Url);
    }

    [Fact]
    public async Task The_server_leaves_its_port_to_a_stranger_and_keeps_the_new_one()
    {
        using TcpListener stranger = new(IPAddress.Loopback, 0);
        stranger.Start();
        // The noted port is the one the server would take again, and the stranger already listens
        // there.
        SafeFile.Write(Path.Combine(GameServer.Folder, "port"), Encoding.ASCII.GetBytes($"{((IPEndPoint)stranger.LocalEndpoint).Port}"));
        LocalServer.Start();
        string url = Url;
        Assert.Equal(1000, Code(await Call("Platform.getRegion")));
        // No connection waits at the stranger, so nothing meant for the server was sent to it.
        Assert.False(stranger.Pending());

        stranger.Stop();
        LocalServer.Start();
        // The old port is free again, but the server stays where the game has come to know it.
        Assert.Equal(url, Url);
    }

    [Fact]
    public async Task A_server_that_could_not_start_is_tried_again_when_it_is_needed()
    {
        string obstacle = Path.Combine(GameServer.Folder, "players.db");
        // A folder of that name cannot be opened as a database, so the start has to fail.
        Directory.CreateDirectory(obstacle);
        LocalServer.Start();
        Assert.Equal(("", ""), (Url, Url));
        // The failure shows itself some time after Start has returned, hence the wait.
        Assert.True(SpinWait.SpinUntil(static () => LocalServer.Fault is not null, TimeSpan.FromSeconds(30)));
        Directory.Delete(obstacle);
        // Nobody calls Start again; the call itself must get the server going once the obstacle is
        // gone.
        Assert.Equal(1000, Code(await Call("Platform.getRegion")));
    }

    [Fact]
    public async Task A_damaged_file_is_put_aside_and_the_next_player_can_begin()
    {
        string players = Path.Combine(GameServer.Folder, "players.db");
        byte[] damage = new byte[5000];
        SafeFile.Write(players, damage);
        LocalServer.Start();
        await Login(await CreateGuest("ルミ"));
        // Exactly one copy is put aside, and it holds the damaged bytes unchanged.
        Assert.Equal(damage, File.ReadAllBytes(Assert.Single(Directory.GetFiles(GameServer.Folder, "players.db.damaged-*"))));
    }

    [Fact]
    public async Task Whatever_page_of_the_file_is_damaged_the_rest_goes_on()
    {
        const int Page = 4096;
        string players = Path.Combine(GameServer.Folder, "players.db");
        LocalServer.Start();
        Authentication guest = await CreateGuest("ルミ");
        LocalServer.Stop();
        byte[] sound = File.ReadAllBytes(players);
        List<int> damagedOut = [], cutOff = [];
        // The first one says what the others are.
        for (int at = Page; at < sound.Length; at += Page)
        {
            byte[] damaged = [.. sound];
            // Two kinds of damage for every page: here it is overwritten whole, and below the file
            // ends just before it.
            damaged.AsSpan(at, Page).Fill(90);
            Look(damaged, damagedOut, at / Page);
            Look(sound[..at], cutOff, at / Page);
        }
        Assert.Empty(damagedOut);
        // Pages count from 0, so cutting at 1 leaves the first page alone. That is the one case in
        // which the player may be gone.
        Assert.Equal([1], cutOff);

        void Look(byte[] damaged, List<int> goneWith, int page)
        {
            File.WriteAllBytes(players, damaged);
            using PlayerStore store = new(players);
            // The store has repaired the file by the time its constructor returns; the checks
            // below look at what was saved.
            Assert.Equal("ok", store.Find<string>("PRAGMA integrity_check"));
            bool isGone = store.Find<long>("SELECT count(*) FROM player") == 0;
            if (isGone)
                goneWith.Add(page);
            // Also without the page of the logins there is a way in, and whoever is gone hears of it.
            Assert.Equal(isGone, File.Exists(store.Lost));
            if (!isGone)
                Assert.Equal(guest.userObjectID, new Accounts(store, new()).Restore(guest.userObjectID).userObjectID);
        }
    }

    [Theory]
    [InlineData("DROP TABLE player")]
    [InlineData("DELETE FROM state")]
    [InlineData("DELETE FROM state WHERE area = 'me'")]
    public async Task Of_a_file_with_gaps_the_player_keeps_what_is_left(string loss)
    {
        string players = Path.Combine(GameServer.Folder, "players.db");
        LocalServer.Start();
        Authentication guest = await CreateGuest("ルミ");
        LocalServer.Stop();
        using (PlayerStore store = new(players))
            store.Execute(loss);
        // The second start shows that the repair lasts: there is still one file put aside, not
        // two.
        for (int start = 0; start < 2; start++)
        {
            LocalServer.Start();
            Assert.Null(Json.Read<ServerManifest>(await Get("version/1.txt"))!.LostPlayers);
            await Login(guest);
            Assert.Single(Directory.GetFiles(GameServer.Folder, "players.db.damaged-*"));
            LocalServer.Stop();
        }
    }

    [Theory]
    [InlineData("DELETE FROM login")]
    [InlineData("DROP TABLE login")]
    public async Task Whom_nothing_lets_in_any_more_keeps_the_name_from_nobody_who_begins_anew(string loss)
    {
        string players = Path.Combine(GameServer.Folder, "players.db");
        LocalServer.Start();
        Authentication guest = await CreateGuest("ルミ");
        LocalServer.Stop();
        using (PlayerStore store = new(players))
            store.Execute(loss);
        LocalServer.Start();
        // The old name and password open nothing any more, and the answer says so instead of
        // failing.
        Assert.Equal(ResponseCode.NOT_EXIST_AUTH_INFO, Code(await Call("Account.login", 0, guest.userID, guest.localPassword, 2, "3.4.4", false, -1)));
        await Login(await CreateGuest("ルミ"));
        // One player in the table: the state of the one nobody can reach was removed and not left
        // beside the new one.
        using (PlayerStore store = new(players))
            Assert.Equal(1, store.Find<long>("SELECT count(DISTINCT player) FROM state"));
    }

    [Theory]
    [InlineData("de_DE.UTF-8")]
    [InlineData("ar_SA.UTF-8")]
    public async Task The_world_looks_alike_whatever_language_the_system_speaks(string language)
    {
        const string Picture = "card-large/18000/1", Variable = "LC_ALL";
        string? before = Environment.GetEnvironmentVariable(Variable);
        // A process takes over the environment it is started with, so the language is set just
        // around Start and then put back for the tests that follow.
        Environment.SetEnvironmentVariable(Variable, language);
        try
        {
            LocalServer.Start();
        }
        finally
        {
            Environment.SetEnvironmentVariable(Variable, before);
        }
        using HttpClient http = new();
        byte[] drawn = await http.GetByteArrayAsync($"{Url}cdn/picture/{Picture}.png", TestContext.Current.CancellationToken);
        // Byte for byte the same as what this process gives, so numbers written with a comma or
        // other digits would show.
        Assert.Equal(new PictureBook(GameServer.Folder).Get(Picture), drawn);
    }

    [Fact]
    public void Other_users_of_the_machine_cannot_read_what_players_own()
    {
        string players = Path.Combine(GameServer.Folder, "players.db");
        SafeFile.Write(players, []);
        using PlayerStore store = new(players);
        if (OperatingSystem.IsWindows())
            return;
        // All bits but the three of the owner; none of them may be set. The file ending in -wal is
        // checked too, since SQLite writes new data there first.
        const UnixFileMode Others = ~(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        foreach (string path in new[] { GameServer.Folder, players, players + "-wal" })
            Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(path) & Others);
    }

    [Fact]
    public async Task Nothing_is_lost_or_doubled_when_the_server_dies_at_any_moment()
    {
        const int Diamonds = 100_000, Kills = 5;
        LocalServer.Start();
        Authentication guest = await CreateGuest("ルミ");
        LocalServer.Stop();
        // The diamonds are put straight into the file while the server is down, enough for all the
        // purchases to come.
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
        {
            PlayerState rich = new(store, guest.userObjectID);
            rich.Me.diamond = Diamonds;
            rich.Save();
        }

        LocalServer.Start();
        await Login(guest);
        // A fixed seed gives the same waits in every run, from 0 to 39 milliseconds; what the
        // server is doing at that moment still differs.
        Random chance = new(1);
        int calls = 0;
        for (int kill = 0; kill < Kills; kill++)
        {
            // The first call waits for the tables.
            await Buy();
            Task death = Kill(chance.Next(40));
            // Buying goes on until the kill has happened, so that it can fall into the middle of a
            // purchase.
            while (!death.IsCompleted)
                await Buy();
            await death;
        }

        Player after = Json.Read<Player>((await Insist("Account.getUserData", Me, Token)).GetProperty("result").GetProperty("user"))!;
        // A purchase costs 20 diamonds and brings 10,000 points. After 10 answered calls there
        // must be 99,800 diamonds and 100,000 points; one lost or done twice would break the sum.
        Assert.Equal((Diamonds - (20 * calls), 10_000 * calls), (after.diamond, after.rhythmPoint));
        Assert.Equal(calls, Assert.Single(Json.Read<BuyCount[]>((await Insist("Store.getBuyCount", Me, Token)).GetProperty("result"))!).buyCount);

        static async Task Kill(int afterMs)
        {
            await Task.Delay(afterMs, TestContext.Current.CancellationToken);
            // Looked up after the wait, so it is the process running then that dies.
            LocalServer.Running!.Kill();
        }

        async Task Buy()
        {
            Assert.Equal(1000, Code(await Insist("Store.buyRhythmPoint", Me, Token, 301)));
            // Counted once for an answered purchase, however often Insist had to ask for it.
            calls++;
        }
    }
}
