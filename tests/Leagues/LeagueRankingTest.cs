/*
 * Checks the order of players in the weekly league, the arena and the league of the day, and how
 * rows and badges show it. The constructor loads small tables for one class and logs in player 7,
 * who is "the player" in all cases. The first two tests and the last work on data alone. Those for
 * rows and badges create a layout on a fresh canvas and find out by ShownOf which of several
 * alternative objects is active.
 */
namespace Lumora.Tests.Leagues;

/// <summary>Who stands where in the leagues, and how a row shows it.</summary>
public sealed class LeagueRankingTest : EngineTest
{
    public LeagueRankingTest()
    {
        AssetControl.OpenStorage<short, LeagueWeeklyInfoData>("""[{"code":7,"promote":3,"degrade":3}]""", static row => row.code);
        // The last row has the same class and grade as the first but another code. The row test
        // expects 50, so it fails if that reward of 1 is picked.
        AssetControl.OpenStorage<short, LeagueWeeklyRewardData>("""
            [{"code":1141,"leagueClass":7,"grade":0,"itemType":2,"quantity":50}, {"code":1142,"leagueClass":7,"grade":1,"itemType":4,"quantity":8000},
            {"code":7,"leagueClass":7,"grade":0,"itemType":2,"quantity":1}]
            """, static row => row.code);
        LeagueWeeklyInfoControl.Open();
        LeagueWeeklyRewardControl.Open();
        UserControl.Open(new() { objectID = 7, nickname = "ルミ" });
    }

    [Fact]
    public void Among_equals_the_last_stands_higher_in_the_week_and_the_first_in_the_arena()
    {
        (int Score, long At, long Id)[] players = [(10, 5, 1), (20, 5, 2), (20, 6, 3), (20, 6, 4), (20, -1, 5), (0, 5, 7), (0, 5, 6)];
        List<Ranking> week = [.. players.Select(static it => new Ranking(new User { objectID = it.Id }) { Score = it.Score, UpdatedTimeMs = it.At })];
        week.Sort(Ranking.Compare);
        Assert.Equal([4, 3, 2, 5, 1, 6, 7], week.Select(static it => it.ObjectID));

        List<ArenaRanking> arena =
            [.. players.Select(static it => new ArenaRanking(new User { objectID = it.Id }) { Score = it.Score, UpdatedTimeMs = it.At, SortId = it.Id })];
        arena.Sort(ArenaRanking.Compare);
        Assert.Equal([5, 2, 3, 4, 1, 6, 7], arena.Select(static it => it.ObjectID));
    }

    [Fact]
    public void The_best_song_comes_first_and_empty_places_last()
    {
        LeagueWeeklyInfo.Ranking row = Json.Read<LeagueWeeklyInfo.Ranking>(
            """{"music1ID":5,"score1":7,"music2ID":-1,"score2":0,"music3ID":9,"score3":8,"music4ID":-1,"score4":0,"music5ID":3,"score5":0}""")!;
        Ranking entry = new(row) { RecordList = row.songs };
        // Song 3 has a score of 0 and still comes before the empty places, so it is the id -1 that
        // marks a place as empty, not the score.
        Assert.Equal([9, 5, 3, -1, -1], Enumerable.Range(0, 5).Select(entry.GetRecordMusic));
        // An index outside the five places gives -1 instead of an exception.
        Assert.Equal((8, -1, -1), (entry.TopRecord!.Score, entry.GetRecordScore(5), entry.GetRecordMusic(-1)));
    }

    /// <summary>
    /// Ranks count from 0 and are shown from 1. Of 20 places, 0 to 2 rise and 17 to 19 fall, as the
    /// table says 3 and 3. The look marks the player's own row, while the mark tells what comes of
    /// the place. The last case has rank 19 but no score, so it shows no fall.
    /// </summary>
    [Theory]
    [InlineData(7, 0, RankingItem.TYPE.My, RankingItem.TYPE.Promote, "1", "50")]
    [InlineData(1, 1, RankingItem.TYPE.Promote, RankingItem.TYPE.Promote, "2", "8,000")]
    [InlineData(1, 3, RankingItem.TYPE.None, RankingItem.TYPE.None, "4", "")]
    [InlineData(1, 17, RankingItem.TYPE.Degrade, RankingItem.TYPE.Degrade, "18", "")]
    // Without a song there is no place yet.
    [InlineData(7, 19, RankingItem.TYPE.My, RankingItem.TYPE.None, "-", "")]
    public void A_row_tells_place_and_reward_and_what_comes_of_it(
        long player, int rank, RankingItem.TYPE look, RankingItem.TYPE mark, string place, string reward)
    {
        RankingItem row = Layouts.Create("Leagues/Ranking", NewCanvas())!.Get<RankingItem>()!;
        Ranking who = new(new User { objectID = player, nickname = "ルミ" }) { Rank = rank, Score = rank == 19 ? 0 : 900 };
        row.Show(RankingItem.Params.OfWeek(who, LeagueWeeklyClass.CLASS_G2, places: 20));
        Step();
        Assert.Equal(((int)look, (int)mark), (ShownOf(row.looks), ShownOf(row.marks)));
        // Laurels belong to the first three places, also when the row is the player's own.
        Assert.Equal(rank is >= 0 and < 3 ? rank : -1, ShownOf(row.laurels));
        Assert.Equal((place, reward), (row.count.Value, row.reward!.Object.ActiveSelf ? row.reward.amount.Value : ""));
    }

    /// <summary>
    /// Three steps make a tier. CLASS_G2 goes with the rewards of class 7 above, and 7 / 3 gives
    /// cup 2, with remainder 1 for the second step and so two stars.
    /// </summary>
    [Theory]
    [InlineData(LeagueWeeklyClass.CLASS_B1, 0, 1, false)]
    [InlineData(LeagueWeeklyClass.CLASS_G2, 2, 2, false)]
    [InlineData(LeagueWeeklyClass.CLASS_M3, 4, 3, true)]
    public void A_badge_has_the_cup_of_its_tier_and_a_star_for_each_step(LeagueWeeklyClass league, int cup, int stars, bool isLit)
    {
        LeagueClassView badge = Layouts.Create("Leagues/ClassBadge", NewCanvas())!.Get<LeagueClassView>()!;
        badge.Index = (int)league;
        Assert.Equal((cup, stars, isLit), (ShownOf(badge.trophies), badge.stars.Count(it => it.Color == badge.starOn), badge.UseLight));
        // With -1 no cup is shown, but Index keeps the last league.
        badge.Index = -1;
        Assert.Equal((-1, (int)league), (ShownOf(badge.trophies), badge.Index));
    }

    /// <summary>Rows of the league of the day are numbers of players, the best first; the player is 7.</summary>
    [Theory]
    [InlineData("", -1, "7", -1)]
    [InlineData("3", 3, "7", -1)]
    [InlineData("7", 7, "", -1)]
    [InlineData("7 3 4", 7, "3 4", 0)]
    [InlineData("3 4 7 5", 3, "4 7 5", 2)]
    public void Who_stands_alone_in_the_league_of_the_day_gets_a_row_without_a_place(string players, int first, string others, int mine)
    {
        // RankingList leaves out the first. A player without a row is added at the end with rank
        // -1, or stands first if there are no rows at all. A player who is alone also gets rank -1
        // and score 0. Otherwise the score loses its fraction: third place has 100.9 - 2 = 98.9
        // and shows 98.
        LumoraLeagueControl.RankData standing = new(new()
        {
            rankList =
            [
                .. players.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static (id, place) => new LumoraLeagueRank.RankInfo
                {
                    objectID = int.Parse(id),
                    nickname = id == "7" ? "ルミ" : id,
                    rank = place,
                    totalScore = 100.9 - place,
                }),
            ],
        });
        Assert.Equal((first == -1 ? 7 : first, others), (standing.Rank1st.ObjectID, string.Join(' ', standing.RankingList.Select(static it => it.ObjectID))));
        Ranking me = standing.GetMyRanking();
        Assert.Equal((7, mine, mine < 0 ? 0 : 100 - mine), (me.ObjectID, me.Rank, me.Score));
        // SlotMe counts within RankingList, so without the first player.
        if (standing is { IsLumoraLeague: true, SlotMe: >= 0 })
            Assert.Equal(7, standing.RankingList[standing.SlotMe].ObjectID);
    }

    /// <summary>
    /// Gives -1 if none is active, which the tests use for "nothing shown".
    /// </summary>
    private static int ShownOf(SceneObject[] all) => Array.FindIndex(all, static it => it.ActiveSelf);

    private static Node NewCanvas()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        return screen.Node;
    }
}
