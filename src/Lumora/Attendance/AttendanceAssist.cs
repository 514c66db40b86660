using System.Collections;

namespace Lumora;

/// <summary>Shows the calendar of the month: by itself once a day, while today's reward is still to be taken.</summary>
public static class AttendanceAssist
{
    /// <param name="forceUpdate">The player has asked for it.</param>
    /// <param name="callback">Told whether a new day was handled.</param>
    public static Flow<bool> Open(bool forceUpdate, Action<bool>? callback = null) => Flow.Run<bool>(flow => Steps(flow, forceUpdate), callback);

    private static IEnumerator Steps(Flow<bool> flow, bool isAsked)
    {
        bool isNewDay = AttendanceSystemControl.IsNewDay;
        if (isNewDay)
        {
            NetworkHandler call = AttendanceSystemControl.GetAttendanceInfo();
            if (!isAsked)
                call.setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
            yield return LoadingIndicator.While(call);
            if (AttendanceSystemControl.IsNewDay)
            {
                if (isAsked)
                    yield return Flow.Of<bool>(static done => ViewControl.OpenNoticePopup(AttendancePopup.Failure, done));
                yield break;
            }
        }
        if (isAsked || (isNewDay && !AttendanceSystemControl.IsTakeReward))
        {
            if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Attendance))
                VoiceControl.PlayVoice(VoiceControl.VoiceType.Attendance);
            yield return ViewControl.Ask("Custom/Popup_Attendance");
        }
        flow.End(isNewDay);
    }
}
