/*
 * Turns server pushes into changes of game state. Listeners builds a table from event name to
 * handler, and each handler reads its arguments by position through Text, Number and Record.
 * Simple events set a field of Client or another control directly, while tokens, messages, limited
 * products and missions go through methods of their own. No state is kept here, so an event's
 * whole effect lies in the controls it writes to.
 */
using System.Globalization;
using System.Text.Json;

namespace Lumora;

/// <summary>What the server can say besides its answers, and what the game makes of it.</summary>
internal static class PushCalls
{
    private sealed record SelectCardItem(int itemCode, int code);

    public static ClientObserver<string, object?[]> Listeners()
    {
        // The event names are matched as text, so "duplidateBg" and "duplidateProfile" must keep
        // this spelling.
        ClientObserver<string, object?[]> listeners = new();
        listeners.regist("refreshAccessToken", static p => OnToken(Text(p[0])));
        listeners.regist("sendCardPackInPostBox", static _ => OnMessage());
        listeners.regist("exceedMaxCardInventory", static _ => Client.exceedMaxCardInventory = true);
        listeners.regist("comebackAttendanceAvailable", static _ => Client.isComebackAttendance = true);
        // Both numbers are read before either field is set, so an unreadable second one leaves the
        // pair as it was.
        listeners.regist("diamondStatus", static p => (Client.diamondPaid, Client.diamondFree) = (Number(p[0]), Number(p[1])));
        listeners.regist("selectCardAvailable", static p => Client.selectCardCode = Record<SelectCardItem>(p[0]).code);
        // This event and the next write the same Context, so the later push replaces the earlier.
        listeners.regist("limitedSelectCard", static p => EventSelectCardControl.Context = Offer(Record<PointRewardSelectContext>(p[0])));
        listeners.regist("eventSelectCard", static p => EventSelectCardControl.Context = Record<EventCardSelectContext>(p[0]));
        listeners.regist("limitedRecommendStore", static p => OnLimitedProducts(p.Select(Record<LimitedBuyCount>)));
        // The array is filled before OnMissions starts, so an unreadable record throws before any
        // mission is handled.
        listeners.regist("updateMissionProgress", static p => OnMissions([.. p.OfType<JsonElement>().Select(static it => Record<MissionInfo>(it))]));
        listeners.regist("duplidateBg", static p => ProvideControl.DuplicateBgCodes.AddRange(p.Select(Number)));
        listeners.regist("duplidateProfile", static p => ProvideControl.DuplicateProfileCodes.AddRange(p.Select(Number)));
        return listeners;
    }

    /// <summary>
    /// With "A" in use, a push of "B" only puts B into accessTokenNext; with none in use, B goes
    /// into both.
    /// </summary>
    private static void OnToken(string token)
    {
        Client.accessTokenNext = token;
        if (Client.accessToken.Length == 0)
            Client.accessToken = token;
        Client.isRefreshAccessToken = true;
    }

    /// <summary>
    /// The flags are set before Notify, so a listener that reads them finds the new state.
    /// </summary>
    private static void OnMessage()
    {
        Client.isNewMessage = true;
        MessageControl.IsOpenMessagePopup = false;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.message", null);
    }

    private static void OnLimitedProducts(IEnumerable<LimitedBuyCount> products)
    {
        // Without a map the records are not even read, since the sequence is lazy.
        if (StoreControl.LimitedCountMap is not { } counts)
            return;
        StoreControl.LastCallTime = TimeControl.CurrentTime;
        // The push replaces the whole list: a product it leaves out loses its count.
        counts.Clear();
        foreach (LimitedBuyCount product in products)
            counts[product.code] = product.remainCount;
    }

    /// <summary>Tells of missions that are done, and then of those that have just opened.</summary>
    private static void OnMissions(MissionInfo[] missions)
    {
        // Openings wait here: a Newbie mission at progress 0 followed by a finished Daily one is
        // still announced second.
        List<(LocalNoticeControl.TitleType, string)> opened = [];
        foreach (MissionInfo mission in missions)
        {
            string? title = mission.category switch
            {
                MISSION_CATEGORY_TYPE.Daily or MISSION_CATEGORY_TYPE.Weekly => MissionControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.Event or MISSION_CATEGORY_TYPE.Newbie or MISSION_CATEGORY_TYPE.Comeback => EventMissionControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.StarPass_Daily or MISSION_CATEGORY_TYPE.StarPass_Weekly => StarPassControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.MusicContent => MusicContentsMissionControl.GetTitleAndRefreshMissionInfo(mission),
                _ => null,
            };
            if (title is null)
                continue;
            // The category's number is reused as the title type, so both enums must agree on it.
            if (mission.status == MISSION_RESULT_TPYE.ActiveReward)
                LocalNoticeControl.AddLocalNotice((LocalNoticeControl.TitleType)mission.category, title);
            else if (mission is { status: MISSION_RESULT_TPYE.Progress, progress: 0, category: MISSION_CATEGORY_TYPE.Newbie })
                opened.Add((LocalNoticeControl.TitleType.NewbiEventMissionOpen, title));
            else if (mission is { status: MISSION_RESULT_TPYE.Progress, progress: 0, category: MISSION_CATEGORY_TYPE.Comeback })
                opened.Add((LocalNoticeControl.TitleType.CombackEventMissionOpen, title));
        }
        foreach ((LocalNoticeControl.TitleType type, string title) in opened)
            LocalNoticeControl.AddLocalNotice(type, title);
    }

    /// <summary>It names its sets, limited ones too.</summary>
    private static EventCardSelectContext Offer(PointRewardSelectContext reward) => new() { grade = reward.grade, themeList = reward.themeList, groupLimited = true };

    private static string Text(object? value) => value?.ToString() ?? "";

    /// <summary>
    /// Fractions are cut off, so "12.9" gives 12, and the invariant culture keeps the point a
    /// decimal sign on every machine.
    /// </summary>
    private static int Number(object? value) => (int)double.Parse(Text(value), CultureInfo.InvariantCulture);

    /// <summary>A record comes as it is, or as a text that holds it.</summary>
    private static T Record<T>(object? value) => Json.Read<T>(Text(value)) ?? throw new FormatException($"There is no {typeof(T).Name}");
}
