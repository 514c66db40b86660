namespace Lumora;

/// <summary>The server's commands about plays. A stage begins before its song and is completed after it, in the way of its mode.</summary>
public sealed class Game : ICommand<Game>
{
    public static NetworkHandler getStageStatus(Action<NetworkHandler, StageStatusResponse?>? callback) => Call(callback);

    /// <param name="callback">Gets the answer; null when the server refused.</param>
    /// <param name="musicCode">The song.</param>
    /// <param name="difficult">How hard.</param>
    /// <param name="isFree">No ticket is due: it is a free gift, or a bonus play.</param>
    public static NetworkHandler stageStart(Action<NetworkHandler, StageStartResponse?>? callback, short musicCode, Difficult difficult, bool isFree)
        => Call(Begin(callback), [musicCode, (short)difficult, NoticeVersion, isFree]);

    public static NetworkHandler rehearsalStageStart(Action<NetworkHandler, StageStartResponse?>? callback, short musicCode, Difficult difficult)
        => Call(Begin(callback), [musicCode, (short)difficult, NoticeVersion]);

    public static NetworkHandler arenaLeagueStart(Action<NetworkHandler, StageStartResponse?>? callback, short musicCode, Difficult difficult)
        => Call(Begin(callback), [musicCode, (short)difficult, NoticeVersion], "Arena.stageStart");

    /// <param name="callback">Gets the call.</param>
    /// <param name="today">Day of the league's week, 1 to 7; the server knows its song.</param>
    /// <param name="difficult">How hard.</param>
    public static NetworkHandler lumoraLeagueStart(Action<NetworkHandler>? callback, int today, Difficult difficult) =>
        Call<LumoraLeagueStartResponse>((handle, answer) =>
    {
        if (answer is not null)
            (Client.sessionID, Client.lumNoteCount) = (answer.musicID, answer.vexaCoinAppear);
        callback?.Invoke(handle);
    }, [today, (short)difficult, NoticeVersion], "LumLeague.vexaStageStart");

    public static NetworkHandler stageComplete(Action<NetworkHandler, StageCompleteResponse?>? callback, GameControl.Results results)
        => Call(callback, Report(results, results.LeaderCard), ignoreAsset: true);

    public static NetworkHandler rehearsalStageComplete(Action<NetworkHandler, StageCompleteResponse?>? callback, GameControl.Results results)
        => Call(callback, Report(results, leader: null), ignoreAsset: true);

    public static NetworkHandler arenaStageComplete(Action<NetworkHandler, StageCompleteResponse?>? callback, GameControl.Results results)
        => Call(callback, Report(results, results.LeaderCard), "Arena.stageComplete", ignoreAsset: true);

    /// <summary>The answer of this league is the list of its rewards.</summary>
    public static NetworkHandler lumoraLeagueComplete(Action<NetworkHandler, StageCompleteResponse?>? callback, GameControl.Results results) =>
        Call<RecentProvide[]>(
        (handle, rewards) => callback?.Invoke(handle, rewards is null ? null : new() { reward = rewards }),
        [
            .. Counts(results, results.LeaderCard),
            (short)results.LumMissCount, (short)results.LumGoodCount, (short)results.LumPerfectCount, (short)results.LumSPerfectCount,
            .. MissionCounts(results),
        ],
        "LumLeague.vexaStageComplete", ignoreAsset: true);

    /// <summary>Asks for what the last play has brought once more.</summary>
    public static NetworkHandler provideRewardAgain(Action<NetworkHandler, List<RecentProvide>?>? callback) => Call(callback, [Client.sessionID]);

    /// <summary>A step of the first run is done.</summary>
    public static NetworkHandler tutorialStepComplete(Action<NetworkHandler, RecentProvide[]?>? callback, TutorialStep step) => Call(callback, [(short)step]);

    public static NetworkHandler giveUpChallenge(Action<NetworkHandler>? callback) => Call(callback);

    /// <param name="callback">Gets the best of each month; null when there is no answer.</param>
    /// <param name="musicCode">The song.</param>
    /// <param name="year">Such as "2026".</param>
    public static NetworkHandler getMyRecords(Action<NetworkHandler, MyRecordList?>? callback, short musicCode, string year)
        => Call(callback, [musicCode, year]).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    /// <param name="callback">Gets the player's best of a season and its place; null when there is no answer.</param>
    /// <param name="musicCode">The song.</param>
    /// <param name="worldRecordCode">The season.</param>
    public static NetworkHandler getMyWorldRecords(Action<NetworkHandler, MyWorldRecordList?>? callback, short musicCode, short worldRecordCode)
        => Call(callback, [musicCode, worldRecordCode]).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    public static NetworkHandler getFavorites(Action<NetworkHandler, FavoriteInfo?>? callback) =>
        Call(callback, ignoreAsset: true).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    /// <summary>Each list travels as a text.</summary>
    public static NetworkHandler setFavorites(Action<NetworkHandler>? callback, int[] musicsAdded, int[] groupsAdded, int[] musicsRemoved, int[] groupsRemoved)
        => Call(callback, [Json.Write(musicsAdded), Json.Write(groupsAdded), Json.Write(musicsRemoved), Json.Write(groupsRemoved)], ignoreAsset: true)
            .setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    /// <summary>Counts the download of a song.</summary>
    public static NetworkHandler createMusicDownload(Action<NetworkHandler>? callback, short musicCode) =>
        Call(callback, [musicCode], "TervikCmd.createMusicDownload");

    /// <summary>How anybody stands in the leagues.</summary>
    public static NetworkHandler getUserInfo(Action<NetworkHandler, UserLeagues?>? callback, long player) => Call(callback, [player]);

    private static short NoticeVersion => (short)ServerNoticeControl.ServerNoticeVersion;

    /// <summary>The coming completion belongs to this stage.</summary>
    private static Action<NetworkHandler, StageStartResponse?> Begin(Action<NetworkHandler, StageStartResponse?>? callback) => (handle, answer) =>
    {
        if (answer is not null)
            (Client.sessionID, Client.lumNoteCount) = ((int)answer.musicID, 0);
        callback?.Invoke(handle, answer);
    };

    private static object?[] Report(GameControl.Results results, InventoryControl.CardItem? leader)
        => [.. Counts(results, leader), results.IsChallengeMode, results.CollectCount, .. MissionCounts(results)];

    private static object?[] Counts(GameControl.Results results, InventoryControl.CardItem? leader) =>
    [
        Client.sessionID, results.TotalScore,
        (short)results.MissCount, (short)results.GoodCount, (short)results.PerfectCount, (short)results.SPerfectCount, (short)results.MaxCombo,
        leader?.ObjectID ?? 0,
    ];

    private static object?[] MissionCounts(GameControl.Results results) =>
        [(short)results.GoodCount, (short)results.PerfectCount, (short)results.SPerfectCount];
}
