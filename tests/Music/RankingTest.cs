/*
 * Checks how a song's world ranking is fetched as a file, how the player's own record is worked
 * into it, and who is named the world's best during a play. The local server answers with whatever
 * the file field holds when a request comes, so a test sets that field first and then calls Load.
 * Load starts the request and steps frames until the callback delivers the data. Own scores come
 * from the Record storage, where a test adds them before loading.
 */
namespace Lumora.Tests.Music;

/// <summary>The world's best scores of a song, with the player's own among them.</summary>
public sealed class RankingTest : EngineTest
{
    private const short Song = 9, Season = 4;
    private const long Me = 700;

    private string file = "[]";
    private readonly TestServer server;

    public RankingTest()
    {
        // The field is read at each request and not when the server is made; a body of length zero
        // turns into a 404.
        server = new(request => Task.FromResult(file.Length == 0 ? "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n" : Net.StandInServer.Ok(file)));
        // A manager that is still alive is kept, so there is no second one.
        if (!CoroutineTaskManager.Singleton.IsAlive())
            new SceneObject("Tasks").Add<CoroutineTaskManager>();
        NetworkControl.Manifest.MusicRankServerUrl = server.Url;
        TimeControl.Sync(new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds());
        AssetControl.OpenStorage<short, WorldRecordData>($$"""[{"code":1,"seasonCode":{{Season}}}]""", static row => row.code);
        WorldRecordControl.Open();
        UserControl.Open(new() { objectID = Me, nickname = "ルミ" });
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Each row gives the season asked for, the world's list, the player's score and its season,
    /// the list expected and the player's index in it, or -1. With "me120" in the list and an own
    /// 145, the old entry goes and 145 stands at index 1; with an own 110 the better 120 stays, at
    /// index 3.
    /// </summary>
    [Theory]
    // Nobody but the world: all places of an old season, and of a song that the player never played.
    [InlineData(Season - 1, "150 140 130", 200, Season, "150 140 130", -1)]
    [InlineData(Season, "150 140 130", null, Season, "150 140 130", -1)]
    // The player is new on the list, behind those of the same score; a record of another season doesn't count.
    [InlineData(Season, "150 140 130", 140, Season, "150 140 140 130", 2)]
    [InlineData(Season, "150 140 130", 145, Season - 1, "150 140 130", -1)]
    // The list knows an older score of theirs.
    [InlineData(Season, "150 140 130 me120", 145, Season, "150 145 140 130", 1)]
    [InlineData(Season, "150 140 130 me120", 110, Season, "150 140 130 120", 3)]
    public void The_player_stands_where_the_newest_score_belongs(short season, string world, int? own, int ownSeason, string shown, int place)
    {
        file = FileOf(world.Split(' '));
        // Null adds no record at all, which is the case of a song never played.
        if (own is not null)
            Storage<short, Record>.Add(Song, new() { musicID = Song, worldRecordHighscore = own, worldrecordUpdatedAt = 50, seasonCode = ownSeason });
        MusicRankingControl.Data data = Load(season);
        Assert.Equal(shown, string.Join(' ', data.List.Select(static it => it.Score)));
        Assert.Equal(place, data.MyRanking?.Rank ?? -1);
        Assert.Same(data, MusicRankingControl.Get(Song));
    }

    [Fact]
    public void Only_so_many_have_a_place()
    {
        // The scores run from 1000 down to 851, one for each of 150 places.
        file = FileOf([.. Enumerable.Range(0, 150).Select(static it => $"{1000 - it}")]);
        Assert.Equal(150, Load(Season).List.Count);
        Storage<short, Record>.Add(Song, new() { musicID = Song, seasonCode = Season, worldRecordHighscore = 1 });
        // Ranks count from 0, so a list cut to 100 ends with rank 99. The cut appears once an own
        // record of the season takes part; before, the list kept its 150.
        Assert.Equal((100, 99), (Load(Season).List.Count, MusicRankingControl.Get(Song)!.List[^1].Rank));
    }

    /// <summary>
    /// The world's best is 150, reached at time 10. A higher score wins whatever its time, an equal
    /// one only if it is older (9 but not 11), and 149 loses even with an earlier time.
    /// </summary>
    [Theory]
    [InlineData(151, 99, true)]
    [InlineData(150, 9, true)]
    [InlineData(150, 11, false)]
    [InlineData(149, 9, false)]
    public void The_best_of_the_world_may_be_the_player_of_this_moment(int score, long time, bool isMe)
    {
        file = FileOf(["150"]);
        Record record = new() { musicID = Song, worldRecordHighscore = score, worldrecordUpdatedAt = time, seasonCode = Season };
        Assert.Equal(isMe ? "ルミ" : "150", Load(Season).CalcWorldRanker(UserControl.Me!, record)!.Name);
    }

    [Fact]
    public void A_play_need_not_wait_for_a_ranking_that_cannot_be_had()
    {
        // A missing file, a text that is no JSON and a JSON null each still have to call back,
        // with data that names nobody, or Load would wait in vain. None of them may leave an entry
        // in the map.
        foreach (string fault in (string[])["", "<html>", "null"])
        {
            file = fault;
            Assert.Null(Load(Season).WorldRanker);
        }
        Assert.Empty(MusicRankingControl.Map);
        Assert.Null(Load(-1).WorldRanker);

        bool isCalled = false;
        MusicRankingControl.LoadRankData(Song, Season, MusicRank.Type.Full, _ => isCalled = true);
        // The user is closed while the request is under way, so its answer must no longer reach
        // the callback.
        UserControl.Close();
        Settle();
        Assert.False(isCalled);
    }

    private static MusicRankingControl.Data Load(short season)
    {
        MusicRankingControl.Data? data = null;
        MusicRankingControl.LoadRankData(Song, season, MusicRank.Type.Full, it => data = it);
        StepUntil(() => data is not null);
        return data!;
    }

    /// <summary>
    /// A word such as "me120" becomes the player's entry with 120 points; others are named after
    /// their score, which is how a test recognises "150" by name. Their ids start at 1 and stay
    /// below the player's 700 for the lists used here.
    /// </summary>
    private static string FileOf(string[] scores) => Json.Write(scores.Select(static (score, place) => score.StartsWith("me", StringComparison.Ordinal)
        ? new MusicRank.Item { objectID = Me, nickname = "old", highscore = int.Parse(score[2..]) }
        : new MusicRank.Item { objectID = place + 1, nickname = score, highscore = int.Parse(score), updatedAt = 10 }).ToArray());
}
