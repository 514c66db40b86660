/*
 * Keeps the balances of the six currencies on the player object Me and tells listeners of changes.
 * Each currency has a paid and a free property, a total that is added up on reading, and a
 * Decrease method that hands both halves to Spend. Spend works out the new halves and writes them
 * back through the property setters, which store the value and call Announce. Without a player the
 * balances read as 0 and writes are dropped.
 */
namespace Lumora;

// The six currencies: a half that was paid for and a free one. The paid half is spent first.
public static partial class UserControl
{
    /// <summary>
    /// Listeners find these messages by the exact text, so a changed key no longer reaches those
    /// who wait for the old one.
    /// </summary>
    private const string DiamondKey = "com.vexmoor.account.user.diamond";
    private const string RhythmPointKey = "com.vexmoor.account.user.rhythmpoint";
    /// <summary>
    /// Headphones, arena coins and mics are announced under a second key for the store as well; the
    /// other three currencies have one key.
    /// </summary>
    private const string HeadphoneKey = "com.vexmoor.account.user.headphone", HeadphoneStoreKey = "com.vexmoor.store.user.headphone";
    private const string VexaCoinKey = "com.vexmoor.account.user.vexacoin";
    private const string ArenaCoinKey = "com.vexmoor.account.user.arenacoin", ArenaCoinStoreKey = "com.vexmoor.store.user.arenacoin";
    private const string MicKey = "com.vexmoor.account.user.mic", MicStoreKey = "com.vexmoor.store.user.mic";

    public static int Diamond => PaidDiamond + FreeDiamond;

    public static int PaidDiamond
    {
        get => Me?.diamond ?? 0;
        set
        {
            Me?.diamond = value;
            Announce(DiamondKey);
        }
    }

    public static int FreeDiamond
    {
        get => Me?.freeDiamond ?? 0;
        set
        {
            Me?.freeDiamond = value;
            Announce(DiamondKey);
        }
    }

    /// <summary>
    /// Properties cannot be passed by reference, so Spend gets the current halves as numbers and
    /// the setters as lambdas. The free setter comes first; both have the same type, so the
    /// compiler would not notice a swap.
    /// </summary>
    public static bool DecreaseDiamond(int amount) => Spend(amount, PaidDiamond, FreeDiamond, static it => FreeDiamond = it, static it => PaidDiamond = it);

    public static int RhythmPoint => PaidRhythmPoint + FreeRhythmPoint;

    public static int PaidRhythmPoint
    {
        get => Me?.rhythmPoint ?? 0;
        set
        {
            Me?.rhythmPoint = value;
            Announce(RhythmPointKey);
        }
    }

    public static int FreeRhythmPoint
    {
        get => Me?.freeRhythmPoint ?? 0;
        set
        {
            Me?.freeRhythmPoint = value;
            Announce(RhythmPointKey);
        }
    }

    public static bool DecreaseRhythmPoint(int amount) =>
        Spend(amount, PaidRhythmPoint, FreeRhythmPoint, static it => FreeRhythmPoint = it, static it => PaidRhythmPoint = it);

    /// <summary>
    /// The refill goes by this total, not by the free half: with a limit of 5, 4 paid and 1 free
    /// already stop it.
    /// </summary>
    public static int Headphone => PaidHeadphone + FreeHeadphone;

    public static int PaidHeadphone
    {
        get => Me?.headphone ?? 0;
        set
        {
            Me?.headphone = value;
            Announce(HeadphoneKey, HeadphoneStoreKey);
        }
    }

    /// <summary>
    /// UpdateHeadphone refills only this half. At a limit of 5 with 2 paid headphones it fills up
    /// to 3.
    /// </summary>
    public static int FreeHeadphone
    {
        get => Me?.freeHeadphone ?? 0;
        set
        {
            Me?.freeHeadphone = value;
            Announce(HeadphoneKey, HeadphoneStoreKey);
        }
    }

    /// <summary>
    /// UseHeadphone compares the total with the limit before it calls this, since afterwards the
    /// player would already be below it and the refill period would not start anew.
    /// </summary>
    public static bool DecreaseHeadphone(int amount) =>
        Spend(amount, PaidHeadphone, FreeHeadphone, static it => FreeHeadphone = it, static it => PaidHeadphone = it);

    public static int VexaCoin => PaidVexaCoin + FreeVexaCoin;

    public static int PaidVexaCoin
    {
        get => Me?.vexaCoin ?? 0;
        set
        {
            Me?.vexaCoin = value;
            Announce(VexaCoinKey);
        }
    }

    public static int FreeVexaCoin
    {
        get => Me?.freeVexaCoin ?? 0;
        set
        {
            Me?.freeVexaCoin = value;
            Announce(VexaCoinKey);
        }
    }

    public static bool DecreaseVexaCoin(int amount) =>
        Spend(amount, PaidVexaCoin, FreeVexaCoin, static it => FreeVexaCoin = it, static it => PaidVexaCoin = it);

    public static int ArenaCoin => PaidArenaCoin + FreeArenaCoin;

    public static int PaidArenaCoin
    {
        get => Me?.arenaCoin ?? 0;
        set
        {
            Me?.arenaCoin = value;
            Announce(ArenaCoinKey, ArenaCoinStoreKey);
        }
    }

    public static int FreeArenaCoin
    {
        get => Me?.freeArenaCoin ?? 0;
        set
        {
            Me?.freeArenaCoin = value;
            Announce(ArenaCoinKey, ArenaCoinStoreKey);
        }
    }

    public static bool DecreaseArenaConin(int amount) =>
        Spend(amount, PaidArenaCoin, FreeArenaCoin, static it => FreeArenaCoin = it, static it => PaidArenaCoin = it);

    /// <summary>
    /// UseMic demands that this total is above zero before it spends.
    /// </summary>
    public static int Mic => PaidMic + FreeMic;

    public static int PaidMic
    {
        get => Me?.mic ?? 0;
        set
        {
            Me?.mic = value;
            Announce(MicKey, MicStoreKey);
        }
    }

    public static int FreeMic
    {
        get => Me?.freeMic ?? 0;
        set
        {
            Me?.freeMic = value;
            Announce(MicKey, MicStoreKey);
        }
    }

    public static bool DecreaseMic(int amount) => Spend(amount, PaidMic, FreeMic, static it => FreeMic = it, static it => PaidMic = it);

    /// <summary>False when it was not enough; both halves are empty then.</summary>
    private static bool Spend(int amount, int paid, int free, Action<int> setFree, Action<int> setPaid)
    {
        int remaining = amount;
        // A half at zero or below gives nothing and is left as it is.
        if (paid > 0)
        {
            int part = Math.Min(paid, remaining);
            paid -= part;
            remaining -= part;
        }
        // Reached with what the paid half could not cover. Spending 40 from 30 paid and 50 free
        // leaves 10 to take here, and so 0 paid and 40 free.
        if (free > 0 && remaining != 0)
        {
            int part = Math.Min(free, remaining);
            free -= part;
            remaining -= part;
        }
        // Both setters run even when nothing changed, and each announces, so one spending is heard
        // twice. At the first message the paid half still has its old value: in a spending of 40
        // from 30 and 50 the total reads 70, then 40.
        setFree(free);
        setPaid(paid);
        // Spending 10 from 5 paid and 3 free leaves 2 uncovered and gives false, with the 8
        // already gone. Whoever needs all or nothing must compare the total first.
        return remaining == 0;
    }

    /// <summary>Told also when the value stays the same, but never without a player.</summary>
    private static void Announce(params ReadOnlySpan<string> keys)
    {
        // The message carries no value, so listeners read the property themselves. That is why
        // setters store first and announce afterwards.
        if (!IsOpened)
            return;
        foreach (string key in keys)
            BroadcastTunnel<string, object[]>.Notify(key, null);
    }
}
