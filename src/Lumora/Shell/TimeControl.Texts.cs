using System.Globalization;

namespace Lumora;

// Dates as the player reads them, in the order and with the names of the chosen language.
public static partial class TimeControl
{
    private const int DaysAndHours = 62503015, HoursAndMinutes = 62503016, MinutesAndSeconds = 62503017;
    private const int EndsAt = 40405006, EndsAtShort = 21705011;
    private const int Short = 200207003, Long = 100102005, FromTo = 100102004;

    private static readonly CultureInfo Korean = new("ko-KR"), Japanese = new("ja-JP"), Taiwanese = new("zh-TW"), English = new("en-US");

    /// <summary>The two largest units of what remains; empty below a minute.</summary>
    public static string GetTimeString(TimeSpan remainingTime)
    {
        if (remainingTime.TotalDays >= 1)
            return Fill(DaysAndHours, remainingTime.Days, remainingTime.Hours);
        if (remainingTime.TotalHours >= 1)
            return Fill(HoursAndMinutes, remainingTime.Hours, remainingTime.Minutes);
        return remainingTime.TotalMinutes >= 1 ? Fill(MinutesAndSeconds, remainingTime.Minutes, remainingTime.Seconds) : "";
    }

    /// <summary>Month and day.</summary>
    public static string ShortDate(DateTime day) => day.ToString(LocaleControl.GetString(Short), CultureInfo.InvariantCulture);

    /// <summary>The same with the year.</summary>
    public static string LongDate(DateTime day) => day.ToString(LocaleControl.GetString(Long), CultureInfo.InvariantCulture);

    public static string LongDateAndTime(DateTime time) => $"{LongDate(time)} {time:HH:mm}";

    /// <summary>From one date to another.</summary>
    public static string Period(string first, string last) => Fill(FromTo, first, last);

    /// <summary>A day and its hour.</summary>
    public static string TimeFormat(DateTime time) => LocaleControl.LanguageBuiltInType == Language.koKR
        ? time.ToString("M. d. (ddd) tt h", Korean) + "시"
        : time.ToString("MMM d (ddd) h tt", English);

    /// <summary>The end of an event. Midnight belongs to the day that it ends, as its 24th hour.</summary>
    /// <param name="time">The end.</param>
    /// <param name="notUseTextFormat">The date alone, without the words around it.</param>
    /// <param name="engTurmEnd">Other words around it.</param>
    public static string EndTimeFormat(DateTime time, bool notUseTextFormat, bool engTurmEnd)
    {
        Language language = LocaleControl.LanguageBuiltInType;
        if (language == Language.koKR)
            return Fill(EndsAt, time.ToString("M월 d일(ddd) HH:mm", Korean));
        DateTime day = time.Hour == 0 && time >= DateTime.MinValue.AddDays(1) ? time.AddDays(-1) : time;
        string hour = time.Hour == 0 ? "24" : "HH";
        string date = language switch
        {
            Language.jaJP => day.ToString($"M月d日(ddd) {hour}:mm", Japanese),
            Language.zhTW => day.ToString($"M月d日(ddd) {hour}:mm", Taiwanese).Replace("(週", "("),
            _ => day.ToString(time.Hour == 0 || time is { Hour: 23, Minute: >= 50 } ? "MMM d (ddd)" : "MMM d (ddd) h tt", English),
        };
        return notUseTextFormat ? date : Fill(engTurmEnd ? EndsAtShort : EndsAt, date);
    }

    /// <summary>The first day of a month written as 202305; no date when it is none.</summary>
    public static DateTime IntConvertToDate(int time) => StringConvertToDate(time.ToString(CultureInfo.InvariantCulture));

    public static DateTime StringConvertToDate(string? time) =>
        DateTime.TryParseExact(time, "yyyyMM", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime month) ? month : DateTime.MinValue;

    private static string Fill(int code, params object[] values)
    {
        string format = LocaleControl.GetString(code);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException)
        {
            DebugX.LogError($"Text {code} does not take {values.Length} values: {format}");
            return format;
        }
    }
}
