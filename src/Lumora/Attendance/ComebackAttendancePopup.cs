/*
 * Shows the presents of the status in Given and lets only today's be pressed. OnAwake wires the
 * cells once, and OnBuild looks up the presents and gives each cell its state. A press on the open
 * cell goes to OnOk.
 */
using System.Globalization;

namespace Lumora;

/// <summary>What greets a player who has come back: the presents of seven days, and today's to be collected.</summary>
public sealed class ComebackAttendancePopup : Popup<ComebackAttendancePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public ComebackStatus status = new();
    }

    private const int DayOfDays = 36013001, DayName = 36013101;

    public Text progress = null!;
    public PresentView[] days = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (PresentView day in days)
            day.Pressed = () =>
            {
                // The state is read at the press, not at the wiring, so it follows what OnBuild
                // showed last.
                if (day.State == PresentView.Look.Open)
                    OnOk();
            };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Goods[] presents = ComebackAttendanceControl.Find(Given.status.comebackAttendanceID)?.Item ?? [];
        // Today's counts as taken already.
        int today = Array.LastIndexOf(Given.status.taken, true);
        progress.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DayOfDays), today + 1, presents.Length);
        // With taken = true, true, false, today is 1: the first cell is taken, the second open,
        // the rest ahead. If nothing is taken, today is -1 and all are ahead. Cells beyond the
        // presents get an empty list.
        foreach ((int i, PresentView day) in days.Index())
            day.Show(string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DayName), i + 1), i < presents.Length ? [presents[i]] : [],
                i == today ? PresentView.Look.Open : i < today ? PresentView.Look.Taken : PresentView.Look.Ahead);
    }
}
