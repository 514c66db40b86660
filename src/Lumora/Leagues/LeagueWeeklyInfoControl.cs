namespace Lumora;

/// <summary>The classes of the weekly league. Only their codes are read yet.</summary>
public abstract class LeagueWeeklyInfoControl : Catalogue<short, LeagueWeeklyInfoData, LeagueWeeklyInfoControl.Data>
{
    public sealed class Data(LeagueWeeklyInfoData model) : IEntry<LeagueWeeklyInfoData, Data>
    {
        public static Data Of(LeagueWeeklyInfoData row) => new(row);

        public short Code => model.code;
    }
}
