namespace Lumora.Server;

/// <summary>Counts what the caller does for all missions that ask for it, tells the game, and pays.</summary>
public sealed class Missions(Call call)
{
    private const string Tag = "missionReward";
    private const int KeptOver = 100;

    private static readonly Dictionary<Deed, MissionType[]> Asking = new()
    {
        [Deed.SongCleared] =
        [
            MissionType.ARTIST_CLEAR, MissionType.MUSIC_CLEAR, MissionType.ARTIST_CLEAR_NONE_DIFFICULT, MissionType.MUSIC_CLEAR_NONE_DIFFICULT,
            MissionType.MUSIC_PLAY, MissionType.EVENT_CLEAR_COUNT, MissionType.STARPASS_MUSIC_CLEAR,
        ],
        [Deed.CardUpgraded] = [MissionType.CARD_INTENSIFY, MissionType.CARD_INTENSIFY_FOR_WEEKLY],
        [Deed.UpgradeTried] = [MissionType.EVENT_CARD_INTENSIFY_TRY],
        [Deed.CardGained] = [MissionType.EVENT_GATHER_CARD, MissionType.STARPASS_CARD_GET],
        [Deed.PackOpened] = [MissionType.CARDPACK_BUY, MissionType.CARDPACK_BUY_FOR_WEEKLY],
        [Deed.LumoraLeaguePlayed] = [MissionType.LUMORA_LEAGUE_PLAY, MissionType.LUMORA_LEAGUE_PLAY_FOR_WEEKLY, MissionType.EVENT_LUM_LEAGUE],
        [Deed.GiftTaken] = [MissionType.AD_WATCH],
        [Deed.DailyMissionDone] = [MissionType.DAILY_MISSION_CLEAR, MissionType.DAILY_MISSION_CLEAR_FOR_WEEKLY],
        [Deed.WeeklyMissionDone] = [MissionType.WEEKLY_MISSION_CLEAR],
        [Deed.EventMissionDone] = [MissionType.EVENT_MISSION_CLEAR],
    };

    private readonly MissionBoard board = new(call);

    private Dictionary<int, MissionsState.Mission> Begun => call.Player.Missions.Begun;

    /// <summary>How far the player is.</summary>
    public MissionInfo[] List(params MISSION_CATEGORY_TYPE[] categories)
    {
        PayForgotten();
        // One that opens with its day counts what was done before.
        Count(Deed.EventMissionDone, 0, static _ => true, []);
        return [.. board.All.Where(it => categories.Contains(it.Info.category)).Select(Stand)];
    }

    /// <summary>Tells once a day which missions have opened with it.</summary>
    public void TellOpened()
    {
        if (Period.Turn(call.Player.Missions.Days, board.Day, out _))
            Tell([.. board.Opened.Select(Stand)]);
    }

    /// <summary>Counts a deed.</summary>
    /// <param name="deed">What was done.</param>
    /// <param name="count">How often.</param>
    /// <param name="song">Where it was done, for missions that ask for a song or a group.</param>
    /// <param name="difficulty">Of the song.</param>
    public void Did(Deed deed, int count, MusicData? song = null, Difficult difficulty = default)
    {
        List<MissionInfo> changed = [];
        Count(deed, count, it => IsAbout(it, song, difficulty), changed);
        Tell(changed);
    }

    /// <summary>Pays a mission that is done, also when its time has just ended.</summary>
    /// <returns>Null when there is no such mission, or it is not done.</returns>
    public RecentProvide[]? Claim(long number)
    {
        if (!Begun.TryGetValue((int)number, out MissionsState.Mission? mission) || mission.Info.status != MISSION_RESULT_TPYE.ActiveReward)
            return null;
        mission.Info.status = MISSION_RESULT_TPYE.Complete;
        if (mission.Info.category == MISSION_CATEGORY_TYPE.MusicContent)
            call.Player.Contents.Open.Add(mission.Info.code);
        Tell([mission.Info, .. board.All.Where(it => it.Prior == number).Select(Stand)]);
        return mission.Reward is { } reward ? call.Grant(Tag, reward) : [];
    }

    /// <summary>The game shows a mission that is over: it hears that nothing more comes of it.</summary>
    public RecentProvide[] End(long number)
    {
        short code = MissionBoard.CodeOf(number);
        Tell([new() { code = code, category = MissionBoard.CategoryOf(number), progressId = (int)number, status = MISSION_RESULT_TPYE.Complete,
            starPassID = call.World.Find<PassMissionData>(code)?.starPassID ?? 0 }]);
        return [];
    }

    /// <summary>Reaching a goal is a deed, too.</summary>
    private void Count(Deed deed, int count, Func<OpenMission, bool> isAbout, List<MissionInfo> changed)
    {
        List<MissionInfo> done = [];
        foreach (OpenMission mission in board.All)
        {
            if (Stand(mission) is not { status: MISSION_RESULT_TPYE.Progress } info || !Asking[deed].Contains(mission.Asks.type)
                || !isAbout(mission with { Info = info }))
                continue;
            int progress = Math.Min(deed == Deed.EventMissionDone ? CountDone(info) : info.progress + count, mission.Goal);
            // The goal may have been lowered to where the player stood.
            if (progress == info.progress && progress < mission.Goal)
                continue;
            info.progress = progress;
            Begun[info.progressId] = new() { Info = info, Reward = mission.Reward };
            if (!changed.Contains(info))
                changed.Add(info);
            if (info.progress < mission.Goal)
                continue;
            info.status = MISSION_RESULT_TPYE.ActiveReward;
            done.Add(info);
        }
        foreach (MissionInfo info in done)
            switch (info.category)
            {
                case MISSION_CATEGORY_TYPE.Daily:
                    Count(Deed.DailyMissionDone, 1, static _ => true, changed);
                    break;
                case MISSION_CATEGORY_TYPE.Weekly:
                    Count(Deed.WeeklyMissionDone, 1, static _ => true, changed);
                    break;
                case MISSION_CATEGORY_TYPE.Event or MISSION_CATEGORY_TYPE.Newbie or MISSION_CATEGORY_TYPE.Comeback:
                    Count(Deed.EventMissionDone, 1, it => it.Info.eventCode == info.eventCode, changed);
                    break;
            }
    }

    /// <summary>How many goals of the same event were reached.</summary>
    private int CountDone(MissionInfo last) => Begun.Values.Count(it => (it.Info.eventCode, it.Info.startedAt) == (last.eventCode, last.startedAt)
        && it.Info.status is MISSION_RESULT_TPYE.ActiveReward or MISSION_RESULT_TPYE.Complete);

    private MissionInfo Stand(OpenMission mission)
    {
        if (Begun.TryGetValue(mission.Info.progressId, out MissionsState.Mission? begun))
        {
            // One of an earlier version does not say itself what it asks for.
            begun.Info.conditionScript ??= mission.Info.conditionScript;
            return begun.Info;
        }
        if (Begun.GetValueOrDefault(mission.Prior)?.Info.status == MISSION_RESULT_TPYE.Complete)
            mission.Info.status = MISSION_RESULT_TPYE.Progress;
        return mission.Info;
    }

    private static bool IsAbout(OpenMission mission, MusicData? song, Difficult difficulty) => mission.Conditions.All(it => it.Value == it.Key switch
    {
        "music" => song?.code,
        "group" => song?.group,
        "difficult" => (int)difficulty,
        _ => throw new InvalidDataException($"The mission {mission.Info.code} speaks of {it.Key}"),
    });

    private void Tell(List<MissionInfo> changed)
    {
        if (changed.Count > 0)
            call.Push("updateMissionProgress", [.. changed]);
    }

    /// <summary>The time of some has ended: what was done and never claimed comes by mail.</summary>
    private void PayForgotten()
    {
        HashSet<int> open = [.. board.All.Select(static it => it.Info.progressId)];
        List<int> over = call.Player.Missions.Over;
        // Where the clock was wrong, they are found again as they were.
        over.RemoveAll(open.Contains);
        foreach ((int number, MissionsState.Mission mission) in Begun
            .Where(it => !open.Contains(it.Key) && !over.Contains(it.Key) && it.Value.Info.createdAt <= call.Time.Now).ToArray())
        {
            over.Add(number);
            if (mission is not { Info.status: MISSION_RESULT_TPYE.ActiveReward, Reward: { } reward })
                continue;
            mission.Info.status = MISSION_RESULT_TPYE.Complete;
            // No letter can bring these.
            if (reward.Kind == PaymentCategory.TIER_POINT)
                call.Grant(Tag, reward);
            else
                new Letters(call).SendReward(TextCodes.MissionDone(mission.Info.category), reward);
        }
        foreach (int old in over.SkipLast(KeptOver))
            Begun.Remove(old);
        over.RemoveRange(0, Math.Max(over.Count - KeptOver, 0));
    }
}
