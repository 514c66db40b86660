using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Shows who another player is, and what they have reached.</summary>
public static class LeagueUserInfoAssist
{
    /// <summary>The records that are shown first.</summary>
    public enum TYPE
    {
        Weekly,
        Arena,
    }

    private const int Title = 40103040;

    /// <param name="userObjectID">The player.</param>
    /// <param name="viewType">What is shown first.</param>
    /// <param name="callback">Told whether the game has moved on to another scene.</param>
    public static Flow<bool> Open(long userObjectID, TYPE viewType, Action<bool>? callback = null) =>
        Flow.Run(flow => Steps(flow, userObjectID, viewType), callback);

    private static IEnumerator Steps(Flow<bool> flow, long user, TYPE type)
    {
        Flow<UserLeagues?> leagues = Flow.Of<UserLeagues?>(done => UserControl.GetUserInfo(user, (_, answer) => done(answer)));
        yield return LoadingIndicator.While(leagues);
        Flow<PlayerInfo?> info = Flow.Of<PlayerInfo?>(done => UserControl.GetOtherPlayerInfo(user, (_, answer) => done(answer)));
        yield return LoadingIndicator.While(info);
        Flow<List<StatisticsInfo>?> statistics = Flow.Of<List<StatisticsInfo>?>(done => UserControl.GetOtherStatistics(user, (_, answer) => done(answer)));
        yield return LoadingIndicator.While(statistics);
        if (leagues.Answer?.leagueInfo is not { } weekly || info.Answer is null || statistics.Answer is null)
        {
            yield return Flow.Of(ViewControl.GetUserInfoFailedPopup);
            yield break;
        }

        Flow<CardBookControl.Info?> bookCall = Flow.Of<CardBookControl.Info?>(done =>
            CardBookControl.GetList(isMe: false, user, (_, answer) => done(answer)));
        yield return LoadingIndicator.While(bookCall);
        if (bookCall.Answer is not { } book)
        {
            yield return Flow.Of(ViewControl.GetUserCardbookInfoFailedPopup);
            yield break;
        }
        book.Person = weekly;

        PlayerPage page = new()
        {
            User = weekly,
            Info = info.Answer,
            Statistics = UserControl.ToMap(statistics.Answer),
            League = weekly.leagueClass,
            Weekly = LeagueControl.ToRanking(weekly),
            Arena = leagues.Answer.arenaInfo is { } arena ? ArenaControl.ToRanking(arena) : null,
            IsArena = leagues.Answer.arenaInfo is not null,
            Book = book,
        };
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(page.Pictures, done)));
        PopupAnswer visit = ViewControl.Ask("Custom/Popup_League_UserInfo", new PlayerPagePopup.Params
        {
            title = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Title), weekly.nickname),
            page = () => page,
            type = type,
        });
        yield return visit;
        flow.End(visit.Popup is LeagueUserInfoPopup { IsChangeScene: true });
    }
}
