/*
 * Wraps each catalogue row in a read-only entry that turns its raw values into a date and a
 * localized text. MyRecordInfoPopup lists the entries as tiers, and RecordControl.GetYears takes
 * the start of entry 1 as a bound.
 */
using System.Globalization;

namespace Lumora;

/// <summary>What a month brings to whoever reaches the goals of many songs.</summary>
public abstract class MyRecordControl : Catalogue<short, MyRecordData, MyRecordControl.Data>
{
    public sealed class Data(MyRecordData model) : IEntry<MyRecordData, Data>
    {
        private const int Range = 100102003;

        public static Data Of(MyRecordData row) => new(row);

        public short Code => model.code;

        /// <summary>
        /// A row without a start gives year 1, which never wins the Math.Max in
        /// RecordControl.GetYears.
        /// </summary>
        public DateTime StartAt => model.timeStartAt?.MsToDateTime() ?? DateTime.MinValue;

        public short ClearMusicMin => model.clearMusicMin;

        /// <summary>For how many songs, in words.</summary>
        public string QualifyingText => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Range), model.clearMusicMin,
            model.clearMusicMax == MyRecordData.Endless ? "" : model.clearMusicMax);

        public Goods[] Rewards => model.rewards;

        public bool Holds(int count) => model.Holds(count);
    }
}
