namespace Lumora;

/// <summary>What each day of the year brings.</summary>
public abstract class AttendanceControl : Catalogue<short, AttendanceData, AttendanceControl.Data>
{
    public sealed class Data(AttendanceData model) : IEntry<AttendanceData, Data>
    {
        public static Data Of(AttendanceData row) => new(row);

        public short Code => model.code;

        public short Months => model.months;

        public short Days => model.days;

        public Goods[] Rewards => model.rewards;

        public bool IsBirthday => model.headerIconType == AttendanceData.Birthday;

        /// <summary>The player can look into it before the day has come.</summary>
        public bool IsBox => model.headerIconType is AttendanceData.GiftBox or AttendanceData.Birthday;

        /// <summary>Those whose birthday it is.</summary>
        public ArtistControl.Data[] Artists => [.. model.birthdayName.Select(ArtistControl.Find).OfType<ArtistControl.Data>()];

        public string Names => string.Join(", ", Artists.Select(static it => it.Name));
    }

    /// <summary>The picture of a present.</summary>
    public static short GiftBoxCode { get; set; } = 215;

    /// <summary>Null for a day that brings nothing.</summary>
    public static Data? Find(DateTime day) => Map.Values.FirstOrDefault(it => it.Months == day.Month && it.Days == day.Day);
}
