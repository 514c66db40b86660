/*
 * Plays the weekly league and its hub against prepared answers of a server, with the clock set to
 * a fixed noon. The constructor lays the ground for the tests: time, names for invented players,
 * the user with number 7 and answers for the arena. WeekOf builds a group that ends some seconds
 * from noon, and a test opens it through LeagueControl or lets the server hand it out.
 * LeagueAssist.Open starts a hub as a flow, and frames are stepped until the wanted popup has the
 * focus or the flow is done.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Leagues;

/// <summary>The weekly league in the game, whatever the server says of it.</summary>
public sealed class WeeklyHubTest : ServedTest
{
    private const long Me = 7;

    private static readonly DateTimeOffset Noon = new(2026, 12, 24, 12, 0, 0, TimeSpan.FromHours(9));

    public WeeklyHubTest()
    {
        MusicControl.SetBuiltIn();
        TimeControl.Sync(Noon.ToUnixTimeMilliseconds());
        AssetControl.OpenStorage<short, NpcData>("""[{"code":0,"nickname":40103301},{"code":1,"nickname":40103302}]""", static row => row.code);
        NpcControl.Open();
        UserControl.Open(new() { objectID = Me, nickname = "ルミ" });
        // These two serve the arena's side of the hub; when getWeekPlayMusic fails, the arena tab
        // does not open at all.
        server.On("LumLeague.getRank", new { isReceived = false, rank = -1, rankList = Array.Empty<object>() });
        server.On("LumLeague.getWeekPlayMusic", new LumoraLeagueMusic { curday = 4 });
    }

    /// <summary>
    /// Numbers run from 1 to players, so number 7 is in the group only when it has seven or more.
    /// Scores are dealt in that order and whoever has none left gets 0; each is put into a single
    /// song. Negative seconds make a week that is already over.
    /// </summary>
    private static LeagueWeeklyInfo WeekOf(int players, double seconds, params int[] scores) => new()
    {
        leagueClass = LeagueWeeklyClass.CLASS_G2,
        endAt = Noon.AddSeconds(seconds).ToUnixTimeMilliseconds(),
        ranking =
        [
            .. from i in Enumerable.Range(1, players)
               select new LeagueWeeklyInfo.Ranking { objectID = i, nickname = "ルミ", songs = [new(1001, scores.ElementAtOrDefault(i - 1))] },
        ],
    };

    /// <summary>
    /// The first number is the score of the lower of two real players, the others bound that of the
    /// first invented one, at place 2 counted from 0. Below 1000 it lies from 950 to 999, below 19
    /// it is 18, and below 1 or 0 it can only be 0.
    /// </summary>
    [Theory]
    [InlineData(1000, 950, 999)]
    [InlineData(19, 18, 18)]
    [InlineData(1, 0, 0)]
    [InlineData(0, 0, 0)]
    public void Empty_places_are_filled_with_the_same_people_for_a_week(int last, int least, int most)
    {
        LeagueControl.Open(WeekOf(2, seconds: 60, last + 5, last));
        string[] names = Names();
        Assert.Equal(LeagueControl.MaxCount, LeagueControl.RankingList.Count);
        Assert.InRange(LeagueControl.Find(2)!.Score, least, most);
        // Index numbers the rows before Skip drops two, so the first invented one comes with 2 and
        // matches its rank, which also starts at 0.
        Assert.All(LeagueControl.RankingList.Index().Skip(2), static it =>
        {
            int songs = it.Item.RecordList.Sum(static song => song.Score);
            Assert.Equal((it.Index, -1L, false, it.Item.Score), (it.Item.Rank, it.Item.ObjectID, it.Item.IsMe, songs));
            Assert.True(it.Item.Score <= LeagueControl.Find(it.Index - 1)!.Score);
        });
        LeagueControl.Open(WeekOf(2, seconds: 60, last + 5, last));
        Assert.Equal(names, Names());

        static string[] Names() => [.. LeagueControl.RankingList.Select(static it => it.Name)];
    }

    [Fact]
    public void The_player_is_never_left_out_of_a_group_that_is_too_large()
    {
        LeagueControl.Open(WeekOf(30, seconds: 60, [.. Enumerable.Range(0, 30)]));
        // Player i has i - 1 points, so number 7 has 6 and 23 others stand above, which makes rank
        // 23 counted from 0. The list ends after 21 all the same, with the player in its last row,
        // while number 1 with no points is left out.
        Assert.Equal((21, 23, Me), (LeagueControl.RankingList.Count, LeagueControl.MyRanking!.Rank, LeagueControl.RankingList[^1].ObjectID));
        Assert.Null(LeagueControl.GetRanking(1));
    }

    [Fact]
    public void The_hub_shows_who_somebody_is_and_the_next_week_when_this_one_ends()
    {
        LeagueControl.Open(WeekOf(10, seconds: 60));
        // Only the server's week has a score of 500, which shows further down that the hub has
        // fetched it.
        server.On("LeagueWeekly.getRank", WeekOf(10, seconds: 600, 500));
        Flow<bool> hub = LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague);
        StepUntil(static () => Popup.Focused is LeaguePopup { IsOpened: true });
        LeaguePopup popup = (LeaguePopup)Popup.Focused!;

        // Invented players have nothing to tell.
        RecyclingList rows = ((WeeklyLeagueView)popup.views[0]).list;
        StepUntil(() => rows.Count == LeagueControl.MaxCount);
        // Ten players are real, so place 9 is the last that can be pressed and place 10 is the
        // first invented one.
        Assert.Equal([true, false], new[] { 9, 10 }.Select(place => Row(place).Interactable));
        Click(Row(9).Node);
        StepUntil(() => Popup.Focused is not null && Popup.Focused != popup);
        Popup.Focused!.OnOk();

        // The opened week ends at this very moment. The next runs to 600 seconds after noon, so
        // 540 are left once it is there.
        TimeControl.Sync(Noon.AddSeconds(60).ToUnixTimeMilliseconds());
        StepUntil(static () => LeagueControl.Find(0)!.Score == 500);
        StepUntil(() => popup.remainTime.Left > TimeSpan.Zero);
        popup.OnX();
        StepUntil(() => hub.IsDone);
        Assert.True(hub.Answer);

        Button Row(int place)
        {
            rows.JumpTo(place, place: 0.5f);
            Step(2);
            return rows.CellAt(place)!.Get<Button>()!;
        }
    }

    /// <summary>
    /// The mode before is the other league in both rows, so the test fails if GoToSong leaves it as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData(LeaguePopup.TYPE.WeeklyLeague, GameControl.LEAGUE_TYPE.Arena, GameControl.LEAGUE_TYPE.Weekly)]
    [InlineData(LeaguePopup.TYPE.Arena, GameControl.LEAGUE_TYPE.Weekly, GameControl.LEAGUE_TYPE.Arena)]
    public void A_song_in_the_hub_leads_into_the_league_that_it_counts_for(
        LeaguePopup.TYPE tab, GameControl.LEAGUE_TYPE before, GameControl.LEAGUE_TYPE league)
    {
        LeagueControl.Open(WeekOf(10, seconds: 60));
        UserControl.Me!.isArenaMember = true;
        GameControl.LeagueMode = before;
        LeagueAssist.Open(tab);
        StepUntil(() => Popup.Focused is LeaguePopup { IsOpened: true } hub && hub.LeagueType == tab);
        ((LeaguePopup)Popup.Focused!).GoToSong(1001);
        Assert.Equal(league, GameControl.LeagueMode);
    }

    [Fact]
    public void A_week_that_has_ended_is_told_before_the_hub_opens()
    {
        LeagueControl.Open(WeekOf(10, seconds: -60));
        int asked = 0;
        // The first answer is still the ended week and only later ones bring the next, so the hub
        // must ask again. The reward is refused as taken, which must not keep the hub shut.
        server.On("LeagueWeekly.getRank", _ => asked++ == 0 ? WeekOf(10, seconds: -60) : WeekOf(10, seconds: 600, 500));
        server.Fail("LeagueWeekly.getReward", ResponseCode.LEAGUE_REWARD_TAKEN);
        LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague);
        StepUntil(static () => Popup.Focused is { IsOpened: true } and not LeaguePopup);
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused is LeaguePopup { IsOpened: true });
        Assert.Equal(500, LeagueControl.Find(0)!.Score);
    }

    [Fact]
    public void A_hub_that_cannot_be_filled_says_so_and_answers()
    {
        server.Fail("LumLeague.getWeekPlayMusic", ResponseCode.ARENA_IS_NOT_PROGRESS);
        Flow<bool> hub = LeagueAssist.Open(LeaguePopup.TYPE.Arena);
        StepUntil(static () => Popup.Focused is { IsOpened: true } and not LeaguePopup);
        Popup.Focused!.OnOk();
        StepUntil(() => hub.IsDone);
        Assert.Equal((false, false), (hub.Answer, LoadingIndicator.IsWaiting));
    }
}
