/*
 * Opens the page of another player from four server calls and checks what it shows, what happens
 * when one of them fails, and how the best song is found. The constructor registers a good answer
 * for each call, so a test only has to replace the one it is about. Answers to the caller are
 * gathered in a list, which also shows that there was just one.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Profile;

public sealed class PlayerPageTest : ServedTest
{
    private readonly List<bool> answers = [];

    public PlayerPageTest()
    {
        server.On("Game.getUserInfo", new UserLeagues { leagueInfo = new() { objectID = 7, nickname = "ミナト", songs = [new(1001, 500)] } });
        server.On("Account.getMyInfo", new PlayerInfo { stateMsg = "<b>潮</b>" });
        server.On("Account.getStatistics", Array.Empty<StatisticsInfo>());
        server.On("CardBook.getList", new CardBookInfo { cardList = [] });
    }

    [Fact]
    public void The_page_of_another_player_has_their_book_behind_it()
    {
        Open();
        LeagueUserInfoPopup page = Assert.IsType<LeagueUserInfoPopup>(Popup.Focused);
        Assert.Null(CardBookControl.SharedInfo);
        // The markup in the message stays as text, and another player's page offers no editing.
        Assert.Equal(("<b>潮</b>", false), (page.infoBasic.statusDesc.firstText.Value, page.infoBasic.EditVisible));
        Assert.Equal(500, page.infoTopScore.scoreText.Value);
        page.OnCardBook();
        Step(2);
        Assert.Equal("ミナト", CardBookControl.SharedInfo?.Person?.nickname);
        Assert.Equal([true], answers);
    }

    [Theory]
    [InlineData("Game.getUserInfo")]
    [InlineData("Account.getMyInfo")]
    [InlineData("Account.getStatistics")]
    [InlineData("CardBook.getList")]
    public void What_cannot_be_had_is_said_once_and_leads_back(string call)
    {
        server.Fail(call, ResponseCode.SERVER_EXCEPTION);
        Open();
        Assert.False(Popup.Focused is LeagueUserInfoPopup || LoadingIndicator.IsActive);
        // The focused popup is the notice of the failure; confirming it has to give the caller a
        // single false.
        Popup.Focused!.OnOk();
        Step(2);
        Assert.Equal([false], answers);
    }

    /// <summary>
    /// At 500 to 500 the weekly song 1001 wins, and one point more makes it 1002. A weekly score of
    /// 0 stands for no weekly entry at all.
    /// </summary>
    [Theory]
    [InlineData(500, 500, 1001)]
    [InlineData(500, 501, 1002)]
    [InlineData(0, 501, 1002)]
    public void The_better_song_of_both_leagues_is_the_best_one(int weekly, int arena, short best)
    {
        PlayerPage page = new()
        {
            User = new(),
            Info = new(),
            Statistics = new Dictionary<StatisticsInfoType, StatisticsInfo>(),
            Weekly = weekly == 0 ? null : new(new User()) { RecordList = [new(1001, weekly)] },
            Arena = new(new User()) { RecordList = [new(1002, arena)] },
        };
        Assert.Equal(best, page.BestSong?.MusicID);
    }

    private void Open()
    {
        LeagueUserInfoAssist.Open(7, LeagueUserInfoAssist.TYPE.Weekly, answers.Add);
        // Ends for a page as well as for an error notice, so both kinds of test can use it.
        StepUntil(static () => Popup.OpenCount > 0 && !LoadingIndicator.IsActive);
        Step(2);
    }
}
