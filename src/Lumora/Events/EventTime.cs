using System.Globalization;

namespace Lumora;

/// <summary>How long an event still lasts, wherever it is told.</summary>
public static class EventTime
{
    private const int DaysAndClock = 40405001, Clock = 40405003, Unlimited = 40405009;

    /// <param name="running">The event.</param>
    /// <param name="left">Counts down.</param>
    /// <param name="end">Says when it is over; empty for one without an end.</param>
    /// <param name="ended">Runs when it is over.</param>
    public static void Show(EventManagementControl.Data running, Countdown left, Text end, Action ended)
    {
        DateTime last = running.DisplayPeriodTerm?.EndAt ?? DateTime.MinValue;
        if (last == DateTime.MaxValue)
        {
            left.Stop();
            left.Object.Get<Text>()!.Value = LocaleControl.GetString(Unlimited);
            end.Value = "";
            return;
        }
        left.Wording = static it => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(it.Days > 0 ? DaysAndClock : Clock), it.Days,
            it.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));
        left.Run(last, ended);
        end.Value = TimeControl.EndTimeFormat(last, false, false);
    }
}
