using System.Globalization;

namespace Lumora;

/// <summary>A notice with the time that is left.</summary>
public sealed class RemainTimePopup : Popup
{
    public class Param : Params
    {
        public string? remainTimeTitle;

        /// <summary>With places for hours, minutes and seconds.</summary>
        public string timeFormat = "{0}:{1:00}:{2:00}";

        /// <summary>By the server's clock.</summary>
        public DateTime EndTime;
    }

    public SceneObject? timeObj;
    public Text? remainTimeTitle;
    public Text remainTime = null!;

    private int shownSeconds;

    public TimeSpan GetItemRefreshRemainTime() => GetParam() is Param p ? p.EndTime - TimeControl.CurrentTime : TimeSpan.Zero;

    public string GetItemRefreshRemainTimeTxt() => GetItemRefreshRemainTime() is { Ticks: > 0 } left && GetParam() is Param p
        ? string.Format(CultureInfo.CurrentCulture, p.timeFormat, (int)left.TotalHours, left.Minutes, left.Seconds)
        : "";

    protected override void OnBuild()
    {
        base.OnBuild();
        WordsFor(remainTimeTitle, (GetParam() as Param)?.remainTimeTitle);
        shownSeconds = -1;
        ShowTime();
    }

    protected override void Update() => ShowTime();

    private void ShowTime()
    {
        int seconds = (int)GetItemRefreshRemainTime().TotalSeconds;
        if (!IsOpened || seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        remainTime.Value = GetItemRefreshRemainTimeTxt();
        timeObj?.SetActive(seconds > 0);
    }
}
