namespace Lumora;

/// <summary>The arenas, and who may enter them.</summary>
public abstract class ArenaInfoControl : Catalogue<short, ArenaInfoData, ArenaInfoControl.Data>
{
    public sealed class Data(ArenaInfoData model) : IEntry<ArenaInfoData, Data>
    {
        public static Data Of(ArenaInfoData row) => new(row);

        public short Code => model.code;

        public LeagueWeeklyClass EntryLeagueClass => (LeagueWeeklyClass)model.entryLeague;

        public Goods[] Fees => model.fees;

        public Goods[] EntryRewards => model.entryRewards;

        /// <summary>Who may enter, what it is good for, what it is, how to enter, how to play, and what the reward is for.</summary>
        public string[] Help => Array.ConvertAll([model.entryHelp, model.benefitHelp, model.basicHelp, model.joinHelp, model.playHelp, model.rewardHelp],
            LocaleControl.GetString);

        public DateTime ArenaStartTime => model.arenaStartTime?.MsToDateTime() ?? DateTime.MinValue;

        public DateTime ArenaEndTime => model.arenaEndTime?.MsToDateTime() ?? DateTime.MinValue;
    }

    /// <summary>The one that is open for a class.</summary>
    public static Data? FindArenaDataOpen(LeagueWeeklyClass? entryLeague) => Map.Values.FirstOrDefault(it =>
        it.EntryLeagueClass == entryLeague && it.ArenaStartTime <= TimeControl.CurrentTime && TimeControl.CurrentTime < it.ArenaEndTime);

    /// <summary>The last one of a class, open or not.</summary>
    public static Data? FindArenaData(LeagueWeeklyClass? league) => Map.Values.LastOrDefault(it => it.EntryLeagueClass == league);

    /// <summary>When the next one of a class begins; <see cref="DateTime.MaxValue"/> for never.</summary>
    public static DateTime FindNextArenaTime(LeagueWeeklyClass league) =>
        Map.Values.Where(it => it.EntryLeagueClass == league && it.ArenaStartTime > TimeControl.CurrentTime).Select(static it => it.ArenaStartTime)
            .DefaultIfEmpty(DateTime.MaxValue).Min();
}
