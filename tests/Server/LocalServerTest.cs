using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class LocalServerTest : ServerCalls, IDisposable
{
    protected override string Url => LocalServer.Url;

    public void Dispose()
    {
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
        SafeFile.Write(Path.Combine(GameServer.Folder, "port"), Encoding.ASCII.GetBytes($"{((IPEndPoint)stranger.LocalEndpoint).Port}"));
        LocalServer.Start();
        string url = Url;
        Assert.Equal(1000, Code(await Call("Platform.getRegion")));
        Assert.False(stranger.Pending());

        stranger.Stop();
        LocalServer.Start();
        Assert.Equal(url, Url);
    }

    [Fact]
    public async Task A_server_that_could_not_start_is_tried_again_when_it_is_needed()
    {
        string obstacle = Path.Combine(GameServer.Folder, "players.db");
        Directory.CreateDirectory(obstacle);
        LocalServer.Start();
        Assert.Equal(("", ""), (Url, Url));
        Directory.Delete(obstacle);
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
        List<int> locksOut = [], cutOff = [];
        // The first one says what the others are.
        for (int at = Page; at < sound.Length; at += Page)
        {
            byte[] damaged = [.. sound];
            damaged.AsSpan(at, Page).Fill(90);
            Look(damaged, locksOut, at / Page);
            Look(sound[..at], cutOff, at / Page);
        }
        // Only the page of the logins itself.
        Assert.Equal([4], locksOut);
        Assert.Equal([1, 2, 3, 4], cutOff);
        Assert.NotEqual(0, guest.userObjectID);

        void Look(byte[] damaged, List<int> locksOut, int page)
        {
            File.WriteAllBytes(players, damaged);
            using PlayerStore store = new(players);
            Assert.Equal("ok", store.Find<string>("PRAGMA integrity_check"));
            bool isOut = store.Find<long>("SELECT count(*) FROM login") == 0;
            if (isOut)
                locksOut.Add(page);
            // The player hears of it, may take the same name, and nobody competes with who they were.
            int left = isOut ? 0 : 1;
            Assert.Equal((isOut, left, left), (File.Exists(store.Lost), store.Find<long>("SELECT count(*) FROM player"),
                store.Find<long>("SELECT count(DISTINCT player) FROM state")));
        }
    }

    /// <summary>What a sound file lacks, whether the player gets in all the same, and whether the game can say where the old file lies.</summary>
    [Theory]
    [InlineData("DELETE FROM login", false, true)]
    [InlineData("DROP TABLE login", false, true)]
    [InlineData("DROP TABLE player", true, false)]
    [InlineData("DELETE FROM state", true, false)]
    [InlineData("DELETE FROM state WHERE area = 'me'", true, false)]
    public async Task Of_a_file_with_gaps_the_player_keeps_what_is_left_or_hears_of_it(string loss, bool getsIn, bool isLost)
    {
        string players = Path.Combine(GameServer.Folder, "players.db");
        LocalServer.Start();
        Authentication guest = await CreateGuest("ルミ");
        LocalServer.Stop();
        using (PlayerStore store = new(players))
            store.Execute(loss);
        for (int start = 0; start < 2; start++)
        {
            LocalServer.Start();
            Assert.Equal(isLost, Json.Read<ServerManifest>(await Get("version/1.txt"))!.LostPlayers is not null);
            Assert.Equal(getsIn ? Response.Succeeded : ResponseCode.NOT_EXIST_AUTH_INFO,
                Code(await Call("Account.login", 0, guest.userID, guest.localPassword, 2, "3.4.4", false, -1)));
            Assert.Single(Directory.GetFiles(GameServer.Folder, "players.db.damaged-*"));
            LocalServer.Stop();
        }
        if (getsIn)
            return;
        LocalServer.Start();
        await Login(await CreateGuest("ルミ"));
    }

    [Theory]
    [InlineData("de_DE.UTF-8")]
    [InlineData("ar_SA.UTF-8")]
    public async Task The_world_looks_alike_whatever_language_the_system_speaks(string language)
    {
        const string Picture = "card-large/18000/1", Variable = "LC_ALL";
        string? before = Environment.GetEnvironmentVariable(Variable);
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
        using (PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db")))
        {
            PlayerState rich = new(store, guest.userObjectID);
            rich.Me.diamond = Diamonds;
            rich.Save();
        }

        LocalServer.Start();
        await Login(guest);
        Random chance = new(1);
        int calls = 0;
        for (int kill = 0; kill < Kills; kill++)
        {
            // The first call waits for the tables.
            await Buy();
            Task death = Kill(chance.Next(40));
            while (!death.IsCompleted)
                await Buy();
            await death;
        }

        Player after = Json.Read<Player>((await Insist("Account.getUserData", Me, Token)).GetProperty("result").GetProperty("user"))!;
        Assert.Equal((Diamonds - (20 * calls), 10_000 * calls), (after.diamond, after.rhythmPoint));
        Assert.Equal(calls, Assert.Single(Json.Read<BuyCount[]>((await Insist("Store.getBuyCount", Me, Token)).GetProperty("result"))!).buyCount);

        static async Task Kill(int afterMs)
        {
            await Task.Delay(afterMs, TestContext.Current.CancellationToken);
            LocalServer.Running!.Kill();
        }

        async Task Buy()
        {
            Assert.Equal(1000, Code(await Insist("Store.buyRhythmPoint", Me, Token, 301)));
            calls++;
        }
    }
}
