/*
 * Counts down to Given.end by the server's clock and then closes through OnX; an end already
 * reached starts no countdown at all.
 */
namespace Lumora;

public sealed class AdTimePopup : Popup<AdTimePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>By the server's clock.</summary>
        public DateTime end;
    }

    public Countdown timeLeft = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        timeLeft.Format = LocaleControl.GetString(90150302);
        if (Given.end > TimeControl.CurrentTime)
            timeLeft.Run(Given.end, OnX);
    }
}
