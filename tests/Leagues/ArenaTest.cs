/*
 * Checks the arena's ranking, popups and refusals against a server whose answers are scripted. The
 * constructor sets the clock, the table row, the player and the basic arena data on which the
 * tests build. One test hands ranking data straight to the controls. The others open a popup or a
 * flow, step frames until the expected popup has the focus, answer it, and then look at what was
 * called and what state is left.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Leagues;

/// <summary>The arena as the game shows it, whatever the server says.</summary>
public sealed class ArenaTest : ServedTest
{
    private const long Me = 7;

    private static readonly DateTimeOffset Noon = new(2026, 12, 24, 12, 0, 0, TimeSpan.FromHours(9));

    public ArenaTest()
    {
        TimeControl.Sync(Noon.ToUnixTimeMilliseconds());
        // The table row is open for practically all time, so the end that matters is the one the
        // server gives below, three days after Noon.
        Storage<short, ArenaInfoData>.Open([new() { entryLeague = 14, arenaStartTime = 0, arenaEndTime = long.MaxValue / 1_000_000 }], static row => row.code);
        ArenaInfoControl.Open();
        UserControl.Open(new() { objectID = Me, nickname = "ルミ" });
        long end = Noon.AddDays(3).ToUnixTimeMilliseconds();
        server.On("Arena.getArenaData", new ArenaBasicInfo { isAvailableArena = true, lastLeagueClass = 14, arenaEndAt = end });
    }

    /// <summary>
    /// Places count from 0, and the server tells only the player's. With place 7 for the fourth
    /// row, the rows before it become 5 and 6 and the one after it 8, while the first stays 0.
    /// </summary>
    [Theory]
    [InlineData(7, 3, "0 5 6 7 8")]
    [InlineData(1, 1, "0 1 2 3 4")]
    [InlineData(0, 0, "0 1 2 3 4")]
    public void Places_follow_from_that_of_the_player(int place, int index, string places)
    {
        ArenaWeeklyInfo.Ranking[] rows = [.. Enumerable.Range(0, 5).Select(i => new ArenaWeeklyInfo.Ranking
        {
            objectID = i == index ? Me : 100 + i,
            nickname = "ルミ",
            songs = [new(1001, 900 - i)],
        })];
        // The rows come out of order and with a null among them, so the places can only be right
        // if the list is sorted by score and gaps are skipped.
        ArenaControl.Open(new() { myRank = place, rankingTop1 = rows[0], ranking = [rows[4], null, rows[2], rows[1], rows[3]] });
        Assert.Equal(places, string.Join(' ', ArenaControl.AllRankingList.Select(static it => it.Rank)));
        Assert.Equal((place, Me), (ArenaControl.MyRanking!.Rank, ArenaControl.MyRanking.ObjectID));

        ArenaLeagueReward.Ranking[] end = [.. rows.Select(static it => it.Name(new ArenaLeagueReward.Ranking { totalScore = it.songs[0].Score }))];
        // The same rows as the reward call sends them: three at the top, the rest apart. A player
        // among the top three has the index as place, and the fourth row is then 3; otherwise the
        // fourth row is the player's, with the given place.
        ArenaRanking[] all = ArenaRewardAssist.Rank(new() { myRank = index < 3 ? index : place, rankingTop3 = end[..3], ranking = [end[4], end[3]] });
        Assert.Equal([0, 1, 2, index < 3 ? 3 : place], all.Take(4).Select(static it => it.Rank));
    }

    [Fact]
    public void Whoever_closes_the_question_plays_for_the_weekly_league()
    {
        PopupAnswer question = ViewControl.Ask("Custom/Popup_Arena_SelectMusic");
        // OK stays off until a song is chosen.
        StepUntil(static () => Popup.Focused is ArenaSelectMusicPopup { BtnOkEnable: false });
        ArenaSelectMusicPopup popup = (ArenaSelectMusicPopup)Popup.Focused!;
        popup.OnSelect(0);
        // Choosing a song switches the mode at once, before OK, so closing the popup has to switch
        // it back.
        Assert.Equal((true, GameControl.LEAGUE_TYPE.Arena), (popup.BtnOkEnable, GameControl.LeagueMode));
        popup.OnX();
        StepUntil(() => question.IsDone);
        Assert.Equal(GameControl.LEAGUE_TYPE.Weekly, GameControl.LeagueMode);
    }

    [Fact]
    public void Whoever_answers_too_late_pays_nothing()
    {
        Flow<bool> flow = ArenaJoinAssist.Open(isAsked: true);
        StepUntil(static () => Popup.Focused is ArenaJoinPopup);
        // The clock moves while the question is already open, to 29 minutes before the end. Time
        // must therefore be checked again when the player answers, not just when the popup opens.
        TimeControl.Sync(Noon.AddDays(3).AddMinutes(-29).ToUnixTimeMilliseconds());
        Popup.Focused!.OnOk();
        // The join popup may keep the focus for some frames, so wait for another one that already
        // has its title.
        StepUntil(static () => Popup.Focused is { TitleString.Length: > 0 } and not ArenaJoinPopup);
        Assert.Equal((LocaleControl.GetString(90078201), false), (Popup.Focused!.TitleString, server.Calls.Contains("Arena.enterArena")));
        Popup.Focused.OnOk();
        StepUntil(() => flow.IsDone);
        Assert.False(flow.Answer);
    }

    [Theory]
    [InlineData("getDailyMic", ResponseCode.ARENA_NOT_ENTERED, 90078201)]
    [InlineData("getDailyMic", ResponseCode.ARENA_NOT_NOW, 90079201)]
    [InlineData("getDailyMic", ResponseCode.ARENA_MIC_TAKEN, 90080201)]
    [InlineData("getDailyMic", ResponseCode.ARENA_IS_NOT_PROGRESS, 90079201)]
    [InlineData("getDailyMic", ResponseCode.EXCEED_MAX_MIC, 90072201)]
    [InlineData("enterArena", ResponseCode.ARENA_CLOSED, 90083201)]
    [InlineData("enterArena", ResponseCode.ARENA_IS_NOT_PROGRESS, 90083201)]
    [InlineData("enterArena", ResponseCode.NOT_AVAILABLE_PRODUCT, 90083201)]
    [InlineData("getArenaReward", ResponseCode.ARENA_NOT_NOW, 60602001)]
    [InlineData("getArenaReward", ResponseCode.ARENA_IS_NOT_PROGRESS, 60602001)]
    public void A_refusal_ends_in_its_notice(string call, int code, int title)
    {
        server.Fail($"Arena.{call}", code);
        bool isEntry = call == "enterArena";
        // Only someone who is not a member can enter, while the free mic and the reward are asked
        // for as a member.
        UserControl.Me!.isArenaMember = !isEntry;
        IOperation flow = isEntry ? ArenaJoinAssist.Open(isAsked: true) : call == "getDailyMic" ? ArenaControl.RecieveFreeMIC() : ArenaRewardAssist.Open();
        if (isEntry)
        {
            StepUntil(static () => Popup.Focused is ArenaJoinPopup);
            Popup.Focused!.OnOk();
        }
        StepUntil(static () => Popup.Focused is { TitleString.Length: > 0 } and not ArenaJoinPopup);
        Assert.Equal(LocaleControl.GetString(title), Popup.Focused!.TitleString);
        Popup.Focused.OnOk();
        StepUntil(() => flow.IsDone);
        // A refusal leaves membership as it was: a failed entry makes no member, and a failed mic
        // or reward does not end a membership. No popup may stay open either.
        Assert.Equal((false, !isEntry), (Popup.Opened.Any(static it => it.IsOpened), UserControl.IsArenaEntered));
    }
}
