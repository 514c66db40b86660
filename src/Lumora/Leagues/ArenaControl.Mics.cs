using System.Collections;

namespace Lumora;

// A play in the arena costs a mic, and each day brings one for nothing.
public static partial class ArenaControl
{
    private static long? lastMic;

    /// <summary>When the last free mic was taken, and when there are no more.</summary>
    public static DateTime MicLastChargedTime => TimeOf(lastMic).AddSeconds(correctionSecond);

    public static DateTime MicChargeEndTime => week is null ? DateTime.MinValue : TimeOf(week.micChargeEndAt).AddSeconds(-correctionSecond);

    public static bool HasTakenMic => MicLastChargedTime.Date >= TimeControl.CurrentTime.Date;

    /// <summary>The free mic of today waits.</summary>
    public static bool HasFreeMic => UserControl.IsArenaEntered && TimeControl.CurrentTime < MicChargeEndTime && !HasTakenMic;

    /// <summary>Takes the free mic of today, and says what came of it.</summary>
    public static Flow<int> RecieveFreeMIC() => Flow.Run<int>(TakeMic, otherwise: ResponseCode.ARENA_NOT_ENTERED);

    private static IEnumerator TakeMic(Flow<int> flow)
    {
        if (!UserControl.IsArenaEntered)
        {
            yield return Flow.Of(ViewControl.OpenNotATimeReceiveFreeMICPopup);
            yield break;
        }
        DailyMic? mics = null;
        NetworkHandler call = Arena.getDailyMic((_, answer) => mics = answer);
        yield return LoadingIndicator.While(call);
        if (mics is not null)
            (UserControl.PaidMic, UserControl.FreeMic) = (mics.mic, mics.freeMic);
        if (mics is not null || call.code == ResponseCode.ARENA_MIC_TAKEN)
            lastMic = TimeControl.CurrentTimeMs;
        yield return Flow.Of(mics is not null ? done => ViewControl.OpenSucceedRecieveFreeMicPopup(mics.count, done) : Explain(call.code));
        flow.End(call.code);
    }

    private static Func<Action?, Popup?> Explain(int refusal) => refusal switch
    {
        ResponseCode.ARENA_NOT_ENTERED => ViewControl.OpenNotEnteredArenaTimePopup,
        ResponseCode.ARENA_MIC_TAKEN => ViewControl.OpenAlreadyReceivedFreeDailyMICPopup,
        ResponseCode.EXCEED_MAX_MIC => ViewControl.OpenLimitMicPopup,
        _ => ViewControl.OpenNotATimeReceiveFreeMICPopup,
    };
}
