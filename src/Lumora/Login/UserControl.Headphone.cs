namespace Lumora;

// Headphones are the tickets of ordinary plays and refill with time; mics are those of the arena and never do.
public static partial class UserControl
{
    private static long headphoneRemainingTimeMs = -1;

    /// <summary>Time in which one free headphone comes.</summary>
    public static long HeadphoneChargeTermMs { get; set; } = 300_000;

    /// <summary>Whoever has this many gets no more for free.</summary>
    public static int MaxRechagableHeadphone { get; set; } = 5;

    public static long LastHeadphoneChargeMs
    {
        get => Me?.lastHeadphoneCharge ?? 0;
        set => Me?.lastHeadphoneCharge = value;
    }

    /// <summary>Until the next free headphone, as of the last check.</summary>
    public static long HeadphoneRemainingTimeMs
    {
        get => IsOpened ? headphoneRemainingTimeMs : 0;
        set
        {
            if (!IsOpened)
                return;
            headphoneRemainingTimeMs = value;
            Announce("com.vexmoor.account.user.remainingtime");
        }
    }

    public static DateTime HeadphoneRemainingTime => IsOpened ? headphoneRemainingTimeMs.MsToDateTime() : DateTime.MinValue;

    /// <summary>Lets the headphones refill with the time that has passed.</summary>
    /// <param name="force">Also in the scenes in which nobody looks at them.</param>
    public static void UpdateHeadphone(bool force)
    {
        bool isSeen = SceneControl.SceneId is not (SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading
            or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title);
        if (!IsOpened || !(force || isSeen) || Headphone >= MaxRechagableHeadphone)
            return;

        long now = TimeControl.CurrentTimeMs, next = LastHeadphoneChargeMs + HeadphoneChargeTermMs;
        HeadphoneRemainingTimeMs = next - now;
        if (next > now)
            return;
        long earned = (now - LastHeadphoneChargeMs) / HeadphoneChargeTermMs;
        if (Headphone + earned < MaxRechagableHeadphone)
        {
            FreeHeadphone += (int)earned;
            LastHeadphoneChargeMs += earned * HeadphoneChargeTermMs;
        }
        else
        {
            FreeHeadphone = MaxRechagableHeadphone - PaidHeadphone;
            LastHeadphoneChargeMs = now;
        }
    }

    /// <exception cref="InvalidOperationException">There is none; nothing was taken.</exception>
    public static void UseHeadphone(int count)
    {
        DemandTicket(Headphone);
        // The first one comes a whole period after the player has left the limit.
        if (Headphone == MaxRechagableHeadphone)
            LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
        DecreaseHeadphone(count);
    }

    /// <exception cref="InvalidOperationException">There is none; nothing was taken.</exception>
    public static void UseMic(int count)
    {
        DemandTicket(Mic);
        DecreaseMic(count);
    }

    private static void DemandTicket(int held)
    {
        if (held <= 0)
            throw new InvalidOperationException($"BAD LOGIC: UserControl.UseMyTicket = {held}");
    }
}
