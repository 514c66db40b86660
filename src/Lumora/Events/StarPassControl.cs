namespace Lumora;

/// <summary>The season passes, and how far the player is in those of now.</summary>
public abstract partial class StarPassControl : Catalogue<short, StarPassData, StarPassControl.Data>
{
    public sealed class Data(StarPassData model) : IEntry<StarPassData, Data>
    {
        public static Data Of(StarPassData row) => new(row);

        public short Code => model.code;

        public short PassMaxTier => model.passMaxTier;

        /// <summary>In diamonds.</summary>
        public int TierPrice => model.tierPrice;

        /// <summary>What the list of events says of it, under the same code.</summary>
        public EventManagementControl.Data? Event => EventManagementControl.Find(Code);

        public DateTime EndAt => model.timeEndAt?.MsToDateTime() ?? DateTime.MaxValue;
    }

    /// <summary>The server's clock may be a little behind.</summary>
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(5);

    /// <summary>Those that run, as the server told last.</summary>
    public static IReadOnlyList<DataInfo> DisplayDatas { get; private set; } = [];

    /// <summary>When another pass or other missions come.</summary>
    public static DateTime RefreshTime { get; private set; }

    public static bool IsOver => IsOpened && TimeControl.CurrentTime - RefreshTime >= Delay;

    /// <summary>A pass has something to claim.</summary>
    public static bool IsTotalNewMark => DisplayDatas.Any(static it => it.IsNew);

    /// <summary>Null for a pass that is not open.</summary>
    public static DataInfo? GetDisplayData(int starPassID) => DisplayDatas.FirstOrDefault(it => it.Row.Code == starPassID);

    public static void ForgetPlayer() => (DisplayDatas, RefreshTime) = ([], default);

    /// <summary>Fetches how far the player is, and the missions.</summary>
    public static void GetStarPassState(Action<int>? callback) => Load(callback, option: 0);

    /// <summary>The same without a word when the server does not answer: everything stays as it was.</summary>
    public static void Renew(Action<int>? callback) => Load(callback, ApiExceptControl.FLAG_OPTIONAL);

    /// <summary>Takes a mission's progress, and gives its name.</summary>
    public static Func<string>? GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        foreach (DataInfo pass in DisplayDatas)
            pass.ChangeMissionInfo(info);
        EventManagementAssist.Announce();
        return PassMissionControl.Find(info.code) is { } row ? () => row.Name : null;
    }

    internal static void Take(IEnumerable<StarPassStateInfo> states, IReadOnlyCollection<MissionInfo> missions)
    {
        DateTime now = TimeControl.CurrentTime, day = now.Date.AddDays(1), next = NextChange(now);
        RefreshTime = next < day ? next : day;
        DisplayDatas = [.. from state in states let row = Find(state.starPassID) where row is not null select new DataInfo(state, row)];
        foreach (DataInfo pass in DisplayDatas)
            pass.TakeMissions(missions);
        EventManagementAssist.Announce();
    }

    private static void Load(Action<int>? callback, int option)
    {
        DateTime now = TimeControl.CurrentTime;
        if (!Current(now).Any())
        {
            (DisplayDatas, RefreshTime) = ([], NextChange(now));
            EventManagementAssist.Announce();
            callback?.Invoke(ResponseCode.NOT_STARPASS_PERIOD);
            return;
        }
        StarPass.getPassStatus((handle, states) =>
        {
            if (handle.isSucceed)
                LoadMissions(states ?? [], callback, option);
            else
                callback?.Invoke(handle.code);
        }).setExternalOption(option);
    }

    private static void LoadMissions(List<StarPassStateInfo> states, Action<int>? callback, int option) => StarPass.getMissionList((handle, missions) =>
    {
        if (handle.isSucceed || handle.code == ResponseCode.NOT_EXISTS_MISSION)
            Take(states, missions ?? []);
        callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : handle.code);
    }).setExternalOption(option);
}
