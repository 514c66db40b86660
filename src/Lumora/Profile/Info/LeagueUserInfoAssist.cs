/*
 * Gathers what is known of another player and opens their page with it. Steps asks for leagues,
 * profile, statistics and card book one after another, and ends with a message at the first that
 * fails. Only then is the PlayerPage built, its pictures loaded and the popup opened. The flow's
 * answer comes from the popup: true if it has led to another scene.
 */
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

    /// <summary>
    /// Number of the localized title, a format into which the nickname is put.
    /// </summary>
    private const int Title = 40103040;

    /// <param name="userObjectID">The player.</param>
    /// <param name="viewType">What is shown first.</param>
    /// <param name="callback">Told whether the game has moved on to another scene.</param>
    public static Flow<bool> Open(long userObjectID, TYPE viewType, Action<bool>? callback = null) =>
        Flow.Run(flow => Steps(flow, userObjectID, viewType), callback);

    private static IEnumerator Steps(Flow<bool> flow, long user, TYPE type)
    {
        // The callbacks below write into these three; after the loop none of them is null.
        UserLeagues? leagues = null;
        PlayerInfo? info = null;
        List<StatisticsInfo>? statistics = null;
        // The next request is made only after the one before has succeeded. An answer without
        // leagueInfo counts as a failure, which is why leagueInfo can be read unchecked after the
        // loop.
        foreach (Action<Action<bool>> ask in new Action<Action<bool>>[]
        {
            done => UserControl.GetUserInfo(user, (_, answer) => done((leagues = answer)?.leagueInfo is not null)),
            done => UserControl.GetOtherPlayerInfo(user, (_, answer) => done((info = answer) is not null)),
            done => UserControl.GetOtherStatistics(user, (_, answer) => done((statistics = answer) is not null)),
        })
        {
            Flow<bool> part = Flow.Of(ask);
            yield return LoadingIndicator.While(part);
            if (part.Answer)
                continue;
            // Waits for the message before the steps end.
            yield return Flow.Of(ViewControl.GetUserInfoFailedPopup);
            yield break;
        }
        UserLeagues.Weekly weekly = leagues!.leagueInfo!;

        Flow<CardBookControl.Info?> bookCall = Flow.Of<CardBookControl.Info?>(done =>
            CardBookControl.GetList(isMe: false, user, (_, answer) => done(answer)));
        yield return LoadingIndicator.While(bookCall);
        // A missing book has a message of its own, and the page is not opened without it.
        if (bookCall.Answer is not { } book)
        {
            yield return Flow.Of(ViewControl.GetUserCardbookInfoFailedPopup);
            yield break;
        }
        book.Person = weekly;

        // IsMe stays false, which hides the user ID, the edit button and the defaults for things
        // not chosen.
        PlayerPage page = new()
        {
            User = weekly,
            Info = info!,
            Statistics = UserControl.ToMap(statistics!),
            League = weekly.leagueClass,
            Weekly = LeagueControl.ToRanking(weekly),
            Arena = leagues.arenaInfo is { } arena ? ArenaControl.ToRanking(arena) : null,
            IsArena = leagues.arenaInfo is not null,
            Book = book,
        };
        // Comes before the popup so that its pictures are at hand when it opens.
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(page.Pictures, done)));
        // The function returns the same page each time, so a refresh of the popup asks the server
        // nothing.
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
