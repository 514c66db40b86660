/*
 * Gives the popup with the remaining time localized texts and an end 30 hours from now, so its
 * countdown starts at more than a day.
 */
namespace Lumora;

internal static class RemainTimeSample
{
    [Sample("System/Popup_RemainTime_Notice_1Btn")]
    private static Popup.Params Offer() => new RemainTimePopup.Param
    {
        title = LocaleControl.GetString(40105001),
        messageList = [LocaleControl.GetString(37003001), LocaleControl.GetString(40803001)],
        btnOkText = LocaleControl.GetString(100604001),
        remainTimeTitle = LocaleControl.GetString(70003003),
        EndTime = TimeControl.CurrentTime.AddHours(30),
    };
}
