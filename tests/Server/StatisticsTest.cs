/*
 * Checks the figures a player's profile shows, calling the server's classes directly on the call
 * that Begin prepares. The first test records plays, moves the clock with GoTo and reads the
 * figures again; the second compares the profiles of other people with the league's ranking.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class StatisticsTest : CallTest
{
    private Server.Calls.Account Account => new(call);

    [Fact]
    public void Plays_and_days_count_for_their_week_and_month()
    {
        Begin("2026-12-27T12:00");
        call.Player.Cards.Owned.Add(new() { objectID = 5, cardID = 1800000, level = 2 });
        Play(1001, 300_000);
        Play(1002, 500_000);
        Play(1001, 200_000);
        new Statistics(call).AddDay();
        // The best score is 500,000 with song 1002, and the most played song is 1001 with two
        // plays. These and the third figure, which names a card, belong to the week; the other
        // four belong to the month.
        Assert.Equal([500_000, 2, 500_000, 3, 3, 2, 1], Values());
        Assert.Equal(["1002", "1001"], Tell().Take(2).Select(static it => it.target));
        Assert.Equal((1800000, 2), Json.Read<Card>(Tell()[2].target!) is { } card ? (card.cardID, card.level) : default);

        GoTo("2026-12-28T12:00");
        new Statistics(call).AddDay();
        new Statistics(call).AddDay();
        // The 28th is a Monday, so the week's figures are empty, with -1 for no score and 0 for no
        // plays. Two calls on one day add one day: 1 becomes 2.
        Assert.Equal([-1, 0, -1, 3, 3, 2, 2], Values());
        GoTo("2027-01-01T12:00");
        Assert.Equal([-1, 0, -1, 0, 0, 0, 0], Values());

        int[] Values() => [.. Tell().Take(7).Select(static it => it.value!.Value)];
        StatisticsInfo[] Tell() => Account.getStatistics(call.Player.Id);
    }

    [Fact]
    public void Everybody_has_something_to_show_that_agrees_with_the_rankings()
    {
        Begin("2026-12-27T12:00");
        foreach (LeagueWeeklyInfo.Ranking row in new Server.Calls.LeagueWeekly(call).getRank().ranking)
        {
            UserLeagues leagues = new Server.Calls.Game(call).getUserInfo(row.objectID);
            Assert.Equal((row.nickname, LeagueWeeklyClass.CLASS_B1), (leagues.leagueInfo!.nickname, leagues.leagueInfo.leagueClass));
            Assert.Equal(row.songs, leagues.leagueInfo.songs);
            StatisticsInfo[] statistics = Account.getStatistics(row.objectID);
            Assert.Equal(Enumerable.Range(0, 8), statistics.Select(static it => (int)it.Type));
            // Somebody without songs shows -1, the same value as a week without a score.
            Assert.Equal(row.songs.Select(static it => it.Score).FirstOrDefault(-1), statistics[0].value);
        }
        Assert.Equal(ResponseCode.NOT_EXIST_USER, Assert.Throws<Refusal>(() => new Server.Calls.Game(call).getUserInfo(999)).Code);

        Assert.All(call.People.All, person =>
        {
            PlayerInfo card = Account.getMyInfo(person.Id);
            Assert.InRange(card.stateMsg!.Length, 1, 40);
            // The colours are stored without the leading sign that TryParse is given here.
            Assert.True(Color32.TryParse($"#{card.uiColorTop}", out _) && Color32.TryParse($"#{card.uiColorBottom}", out _));
            Assert.NotEmpty(card.repThemeCardList!);
        });
        Assert.Contains(call.People.All, person => new Server.Calls.Game(call).getUserInfo(person.Id).arenaInfo is not null);
    }

    private void Play(short song, int score)
    {
        // Record is not told the song, so Open must come first. The leader 5 is the objectID of
        // the card added in the test.
        Stages stages = new(call);
        stages.Open(StageKind.Song, song, Difficult.EASY);
        stages.Record(new(score, Miss: 0, Good: 0, Perfect: 0, SuperPerfect: 9, Combo: 9), stars: 3, leader: 5);
    }
}
