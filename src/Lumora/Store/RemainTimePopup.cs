namespace Lumora;

/// <summary>A notice with the time that is left.</summary>
public sealed class RemainTimePopup : Popup<RemainTimePopup.Param>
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
    public Countdown remainTime = null!;

    public TimeSpan GetItemRefreshRemainTime() => remainTime.Left;

    public string GetItemRefreshRemainTimeTxt() => remainTime.Object.Get<Text>()!.Value;

    protected override void OnBuild()
    {
        base.OnBuild();
        WordsFor(remainTimeTitle, Given.remainTimeTitle);
        timeObj?.SetActive(true);
        remainTime.Format = Given.timeFormat;
        remainTime.Run(Given.EndTime, () => timeObj?.SetActive(false));
    }
}
