namespace Lumora;

/// <summary>The classes of the weekly league.</summary>
public abstract class LeagueWeeklyInfoControl : Catalogue<short, LeagueWeeklyInfoData, LeagueWeeklyInfoControl.Data>
{
    public sealed class Data(LeagueWeeklyInfoData model) : IEntry<LeagueWeeklyInfoData, Data>
    {
        public static Data Of(LeagueWeeklyInfoData row) => new(row);

        public short Code => model.code;

        public Color ClassColor => KilnExtension.ToColor32(model.classColor);

        /// <summary>So many fall from the end of a group, and so many rise from its top.</summary>
        public short Degrade => model.degrade;

        public short Promote => model.promote;

        /// <summary>What comes on top of each play, and how much of it.</summary>
        public string BonusText => LocaleControl.GetString(model.bonusLocale);

        public string BonusReward => LocaleControl.GetString(model.rateLocale);
    }

    public static Data? Find(LeagueWeeklyClass leagueClass) => Find((short)leagueClass);
}
