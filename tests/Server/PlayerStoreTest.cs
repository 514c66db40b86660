/*
 * Checks what opening a PlayerStore does with a damaged or older file. A rescue writes the mended
 * records to a new file, puts it in place of the old one and keeps the old one under a name with
 * its time of writing. The constructor leaves a file that needs this, and xUnit runs it before
 * every test case, so each begins alike. Opening the store is itself the step under test: Open and
 * Count do it and then read.
 */
using Lumora.Server;
using Microsoft.Data.Sqlite;

namespace Lumora.Tests.ServerSide;

public sealed class PlayerStoreTest : IDisposable
{
    private static readonly string Players = Path.Combine(GameServer.Folder, "players.db");

    /// <summary>Where the damaged file will lie.</summary>
    private readonly string aside;

    /// <summary>There is a player, whose account is missing.</summary>
    public PlayerStoreTest()
    {
        using (PlayerStore store = new(Players))
            store.Execute("INSERT INTO player (nickname, created) VALUES ('ルミ', 1)");
        // Taken once the store is closed, because the last write decides the name. Moving the file
        // does not change that time.
        aside = $"{Players}.damaged-{File.GetLastWriteTimeUtc(Players):yyyyMMddHHmmss}";
    }

    /// <summary>
    /// In ordinal order players.db comes before the longer names that begin with it, so expected
    /// lists can be written in that order.
    /// </summary>
    private static string[] Files => [.. Directory.GetFiles(GameServer.Folder).Order(StringComparer.Ordinal)];

    public void Dispose() => Directory.Delete(AppFolders.Persistent, recursive: true);

    /// <summary>
    /// Each case blocks another step of the rescue; null stands for the name aside, which is known
    /// only at run time.
    /// </summary>
    [Theory]
    [InlineData(".begun-journal")]
    [InlineData(".mended")]
    [InlineData(null)]
    public void A_rescue_that_fails_is_done_by_the_next_start(string? end)
    {
        string obstacle = end is null ? aside : Players + end;
        // A folder where the rescue wants to put a file makes that step fail.
        Directory.CreateDirectory(obstacle);
        Assert.ThrowsAny<Exception>(static () => new PlayerStore(Players));
        Directory.Delete(obstacle);
        Assert.Equal("ルミ", Open());
        Assert.Equal([Players, aside], Files);
    }

    [Fact]
    public void A_rescue_during_which_the_server_ends_is_done_by_the_next_start()
    {
        // Begun.
        File.WriteAllBytes(Players + ".begun", new byte[5000]);
        Assert.Equal("ルミ", Open());
        Assert.Equal([Players, aside], Files);

        // Only not in its place yet.
        File.Move(Players, Players + ".mended");
        Assert.Equal("ルミ", Open());
        Assert.Equal([Players, aside], Files);
    }

    [Fact]
    public void One_read_that_fails_during_a_rescue_costs_nobody_a_record()
    {
        // Elsewhere the test ends here and counts as passed.
        if (!OperatingSystem.IsLinux())
            return;
        // Records of 1500 characters lie about two to a page, so one lost page costs few of the
        // 60.
        const int Records = 60, Page = 4096;
        using (PlayerStore store = new(Players))
            for (int i = 0; i < Records; i++)
                store.Execute("INSERT INTO state (player, area, json) VALUES (1001, ?1, ?2)", $"area{i:00}", new string('x', 1500));
        byte[] damaged = File.ReadAllBytes(Players);
        // Dividing and multiplying rounds down to the start of the page: an index of 90000 gives
        // 21 * 4096 = 86016. That page is then filled with zeros.
        damaged.AsSpan(damaged.AsSpan().IndexOf("area40"u8) / Page * Page, Page).Clear();

        long kept = Rescue(0);
        Assert.InRange(kept, Records / 2, Records - 1);
        // The first rescue gives the number of reads and of records kept. Then each read fails in
        // turn, from the last to the first, and the same number must be kept.
        for (int read = FailingReads.Count; read > 0; read--)
            Assert.Equal((read, kept), (read, Rescue(read)));

        long Rescue(int failingRead)
        {
            // Also removes what the previous rescue set aside, so that each one begins with the
            // damaged file alone.
            foreach (string file in Files)
                File.Delete(file);
            File.WriteAllBytes(Players, damaged);
            FailingReads.Plan(failingRead);
            try
            {
                return Count();
            }
            catch (SqliteException)
            {
                // That of the next start succeeds.
                return Count();
            }
        }

        static long Count()
        {
            using PlayerStore store = new(Players);
            return store.Find<long>("SELECT count(*) FROM state WHERE area LIKE 'area%'");
        }
    }

    [Fact]
    public void Whom_an_earlier_version_left_in_the_damaged_file_comes_back_unless_the_player_began_anew()
    {
        File.Move(Players, aside);
        // The first start finds no players.db and makes an empty one; the player returns with the
        // next.
        Assert.Null(Open());
        Assert.Equal("ルミ", Open());

        using (PlayerStore store = new(Players))
        {
            Accounts accounts = new(store, new());
            accounts.Delete(accounts.FindName("ルミ"));
            // The store ends up without players again, but one was created in it meanwhile, and
            // that keeps the old one from coming back.
            accounts.Delete(accounts.Create().userObjectID);
        }
        Assert.Null(Open());
    }

    [Fact]
    public void The_answers_of_an_earlier_version_are_still_known()
    {
        byte[] before = [1], after = [2];
        using (PlayerStore store = new(Players))
            store.Execute("""
                DROP TABLE answer;
                CREATE TABLE answer (id INTEGER PRIMARY KEY, request BLOB NOT NULL UNIQUE, text TEXT NOT NULL);
                INSERT INTO answer (request, text) VALUES (?1, 'before');
                """, before);
        for (int start = 0; start < 2; start++)
            using (PlayerStore store = new(Players))
            {
                // Saved at the first start only; the second shows that both answers last.
                if (start == 0)
                    store.SaveAnswer(1001, after, "after");
                Assert.Equal(("before", "after"), (store.FindAnswer(before), store.FindAnswer(after)));
            }
    }

    private static string? Open()
    {
        using PlayerStore store = new(Players);
        return store.Find<string>("SELECT nickname FROM player");
    }
}
