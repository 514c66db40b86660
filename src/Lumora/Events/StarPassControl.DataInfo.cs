namespace Lumora;

public abstract partial class StarPassControl
{
    /// <summary>A pass of now, and how far the player is.</summary>
    public sealed class DataInfo
    {
        private const int DailyTab = 0;

        public DataInfo(StarPassStateInfo info, Data row)
        {
            (this.info, Row) = (info, row);
            Dictionary<short, PremiumPassRewardControl.Data> premium = PremiumPassRewardControl.Map.Values.Where(it => it.StarPassID == row.Code)
                .ToDictionary(static it => it.PassTier);
            Tiers = [.. FreePassRewardControl.Map.Values.Where(it => it.StarPassID == row.Code).OrderBy(static it => it.PassTier)
                .Select(it => new PassTier(this, it, premium.GetValueOrDefault(it.PassTier)))];
        }

        public StarPassStateInfo info { get; private set; }

        public Data Row { get; }

        public IReadOnlyList<PassTier> Tiers { get; }

        /// <summary>Page by page: those of the day, then week by week; a week that has not come yet is empty.</summary>
        public List<PlayerMission>[] Missions { get; private set; } = [];

        public PassTier? Tier => Tiers.FirstOrDefault(static it => it.IsCurrent);

        public bool IsAtTop => info.tier >= Row.PassMaxTier;

        /// <summary>Points within the tier, of which the last one is never left.</summary>
        public int CurrentPoint => Tier is { } tier ? Math.Clamp(info.experience - tier.FirstPoint, 0, tier.Points) : 0;

        /// <summary>
        /// The tier whose special reward is to be shown next; those who lack the premium pass see the best one. Null when all have been reached.
        /// </summary>
        public PassTier? Highlight => info.premium
            ? Tiers.FirstOrDefault(static it => !it.IsReached && it.Preview is not null) : LastSpecial;

        /// <summary>The highest tier with a special reward; null for a pass without any.</summary>
        public PassTier? LastSpecial => Tiers.LastOrDefault(static it => it.Preview is not null);

        public bool HasReward => Tiers.Any(static it => it.CanTake(isPremium: true) || it.CanTake(isPremium: false));

        /// <summary>There is something to claim.</summary>
        public bool IsNew => HasReward || HasMissionReward;

        public bool HasMissionReward => Missions.Any(HasReceipt);

        public short CurrentStarPassTier() => info.tier;

        /// <summary>A page of missions has something to claim.</summary>
        public static bool HasReceipt(List<PlayerMission> missions) => missions.Exists(static it => it.Status == MISSION_RESULT_TPYE.ActiveReward);

        /// <returns>The tier before the points came.</returns>
        public short AddTierPointLevel(int experience)
        {
            short before = info.tier;
            info.experience = (short)Math.Min(info.experience + experience, short.MaxValue);
            info.tier = Tiers.Where(it => it.FirstPoint <= info.experience).Select(static it => it.Number).Append(before).Max();
            return before;
        }

        /// <summary>The server's state takes the place of what was known.</summary>
        public void ChangeStarPassInfoTier(StarPassStateInfo state)
        {
            state.tierRewards ??= info.tierRewards;
            info = state;
        }

        internal void TakeMissions(IEnumerable<MissionInfo> list)
        {
            short last = PassMissionControl.Map.Values.Where(it => it.StarPassID == Row.Code).Select(static it => it.WeeklymissionType)
                .DefaultIfEmpty((short)DailyTab).Max();
            ILookup<short, PlayerMission> pages = (from mission in list
                                                   where mission.starPassID == Row.Code
                                                   let row = PassMissionControl.Find(mission.code)
                                                   where row is not null
                                                   select (row.WeeklymissionType, new PlayerMission(mission, row)))
                                                       .ToLookup(static it => it.WeeklymissionType, static it => it.Item2);
            Missions = [.. Enumerable.Range(DailyTab, last + 1).Select(page => Sort(pages[(short)page]))];
        }

        internal void ChangeMissionInfo(MissionInfo info)
        {
            for (int page = 0; page < Missions.Length; page++)
                if (Missions[page].Find(it => it.info.progressId == info.progressId) is { } mission)
                {
                    mission.info = info;
                    Missions[page] = Sort(Missions[page]);
                }
        }

        /// <summary>Those that are paid out stand last.</summary>
        private static List<PlayerMission> Sort(IEnumerable<PlayerMission> missions) =>
            [.. missions.OrderBy(static it => it.Status == MISSION_RESULT_TPYE.Complete).ThenBy(static it => it.assetData.Index)];
    }
}
