/*
 * Takes the player from the wish to enter the arena to the welcome, as one coroutine behind Open.
 * Steps loads the arena data, lets FindObstacle name a reason against entry, then repeats
 * question, fee check and purchase until the entry succeeds or the player gives up. FindObstacle
 * runs again after the question, because time passes while it is open. Every early way out leaves
 * without End(true), which is called once, after the welcome.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Leads the player into the arena.</summary>
public static class ArenaJoinAssist
{
    private const int Entered = 43003023;

    /// <summary>
    /// True while at least LastEntryMinutes are left, so entry is still possible; FindObstacle
    /// negates it. Were the limit 10 minutes and the end 12:00, 11:50 would still pass and 11:51
    /// would not.
    /// </summary>
    public static bool IsEndEnterTime => TimeControl.CurrentTime.AddMinutes(ArenaInfoData.LastEntryMinutes) <= ArenaControl.EndTime;

    /// <summary>Answers whether the player has entered.</summary>
    /// <param name="isAsked">The player wants to enter, and hears why that cannot be.</param>
    /// <param name="callback">Gets the answer.</param>
    public static Flow<bool> Open(bool isAsked, Action<bool>? callback = null) => Flow.Run<bool>(flow => Steps(flow, isAsked), callback);

    private static IEnumerator Steps(Flow<bool> flow, bool isAsked)
    {
        yield return LoadingIndicator.While(Flow.Of<int>(ArenaControl.GetArenaData));
        if (FindObstacle() is { } notice)
        {
            // Without isAsked the flow ends here in silence.
            if (isAsked)
                yield return Flow.Of(notice);
            yield break;
        }
        // The first test in FindObstacle is this same lookup, and it has just found an arena. The
        // result is kept for all rounds, so fees, code and rewards belong to the same one.
        ArenaInfoControl.Data arena = ArenaInfoControl.FindArenaDataOpen(LeagueWeeklyClass.CLASS_M3)!;
        StoreBuyPopup.Price[] fees = [.. arena.Fees.Select(static it => new StoreBuyPopup.Price(it.Kind, it.Quantity))];
        bool hasEntered = false;
        while (!hasEntered)
        {
            PopupAnswer sure = ViewControl.Ask("Custom/Popup_Arena_Join", ArenaJoinPopup.Params.Of(arena));
            yield return sure;
            if (!sure.IsOk)
                yield break;
            // The question may have stood there for long.
            if (FindObstacle() is { } tooLate)
            {
                // Shown whatever isAsked says, since the player has just agreed to enter.
                yield return Flow.Of(tooLate);
                yield break;
            }
            // After a visit of the shop the question comes again.
            if (Array.Find(fees, static it => !it.IsCovered) is { Amount: > 0 } missing)
            {
                // Find yields the first uncovered fee, so a player short of two kinds is sent for
                // one per round. With none missing it yields the default, which the pattern on
                // Amount rejects.
                PopupAnswer more = ViewControl.Ask(PopupCodes.ARENA_FEE, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3));
                yield return more;
                if (more.IsOk)
                    yield return StoreAssist.GetMore(missing.Kind);
                // Declining the shop leads here too: back to the question, not out of the flow.
                continue;
            }
            Flow<int> entry = new Purchase
            {
                Prices = fees,
                Call = () => Arena.enterArena(null, arena.Code),
                // What comes of it, comes by mail.
                Show = static _ => null,
                Refused = Explain,
            }.Make();
            yield return entry;
            // Both shortages keep the loop going: hasEntered stays false and the question returns.
            // Any other refusal ends the flow.
            if (entry.Answer is not (GameControl.Succeeded or ResponseCode.NOT_ENOUGH_DIAMOND or ResponseCode.NOT_ENOUGH_RHYTHM_POINT))
                yield break;
            hasEntered = entry.Answer == GameControl.Succeeded;
        }
        yield return LoadingIndicator.While(Flow.Of<int>(ArenaControl.GetRank));
        // Not waited for: nothing is yielded and no callback is given.
        MessageControl.GetMessageList(isForce: true, null);
        // Placeholder 0 of the text is the arena's name, and 1 onwards are the quantities in the
        // order of EntryRewards. A placeholder beyond them would make Format throw.
        object[] news = [ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3), .. arena.EntryRewards.Select(static it => it.Quantity)];
        string welcome = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Entered), news);
        yield return Flow.Of<bool>(done => ViewControl.OpenLocalePopup(PopupCodes.ARENA_ENTERED, welcome, done));
        flow.End(true);
    }

    /// <summary>The notice for whoever cannot enter now; null for nobody.</summary>
    private static Func<Action?, Popup?>? FindObstacle() =>
        ArenaInfoControl.FindArenaDataOpen(LeagueWeeklyClass.CLASS_M3) is null ? static done => ViewControl.OpenArenaIsNotProgress(NextArena, done)
        : ArenaControl.LastLeagueWeeklyClass is null ? ViewControl.OpenArenaCanNotEnterTime
        : !ArenaControl.UseEnterArena ? static done => ViewControl.OpenFailedEntryArenaConditionPopup(ArenaWeeklyClass.CLASS_M, done)
        : !IsEndEnterTime ? ViewControl.OpenNotEnteredArenaTimePopup
        : null;

    private static string NextArena
    {
        get
        {
            LocalePopupControl.Data? words = LocalePopupControl.Find(PopupCodes.ARENA_IS_NOT_PROGRESS);
            DateTime next = ArenaInfoControl.FindNextArenaTime(LeagueWeeklyClass.CLASS_M3);
            // MaxValue means that no later arena is known, so message 0, which takes no date, is
            // used instead of message 1.
            if (next == DateTime.MaxValue)
                return words?.GetMessage(0) ?? "";
            return string.Format(CultureInfo.CurrentCulture, words?.GetMessage(1) ?? "", TimeControl.ShortDate(next));
        }
    }

    /// <summary>Says why the server has let nobody in.</summary>
    private static IOperation Explain(int refusal) => refusal switch
    {
        ResponseCode.NOT_ENOUGH_DIAMOND => StoreAssist.Visit(StorePopup.TYPE.Diamond),
        ResponseCode.NOT_ENOUGH_RHYTHM_POINT => StoreAssist.Visit(StorePopup.TYPE.Recommend),
        _ => Flow.Of(ViewControl.OpenArenaCanNotEnterTime),
    };
}
