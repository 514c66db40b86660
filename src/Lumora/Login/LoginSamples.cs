/*
 * Builds parameters for the queue popup, ending 12.5 minutes from now.
 */
namespace Lumora;

internal static class LoginSamples
{
    [Sample("Custom/Popup_Sequential_Login")]
    private static Popup.Params Turn() => new SequentialLoginPopup.Params { endTime = TimeControl.CurrentTime.AddMinutes(12.5) };
}
