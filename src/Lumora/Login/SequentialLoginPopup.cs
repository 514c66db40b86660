using System.Globalization;

namespace Lumora;

/// <summary>Shows how long the player still waits for the login, and closes when it is their turn.</summary>
public sealed class SequentialLoginPopup : Popup<SequentialLoginPopup.Params>
{
    public new class Params : Popup.Params
    {
        /// <summary>By the server's clock.</summary>
        public DateTime endTime;
    }

    private const int Minutes = 114004502, Seconds = 114004503;

    public Countdown remainingTime = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        remainingTime.Wording = static left => left.TotalMinutes >= 1 ? Tell(Minutes, left.Minutes) : Tell(Seconds, left.Seconds);
        remainingTime.Run(Given.endTime, OnOk);
    }

    private static string Tell(int code, int number) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(code), number);
}
