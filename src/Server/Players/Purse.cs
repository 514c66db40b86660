namespace Lumora.Server;

/// <summary>The counted things of a player: six currencies, each with a half that was paid for and a free one, and the changers.</summary>
public sealed class Purse(Player me, GameWorld world, long now)
{
    private static readonly (PaymentCategory Paid, PaymentCategory? Free, int NotEnough)[] Kinds =
    [
        (PaymentCategory.DIAMOND, PaymentCategory.FREE_DIAMOND, ResponseCode.NOT_ENOUGH_DIAMOND),
        (PaymentCategory.RHYTHM_POINT, PaymentCategory.FREE_RHYTHM_POINT, ResponseCode.NOT_ENOUGH_RHYTHM_POINT),
        (PaymentCategory.HEADPHONE, PaymentCategory.FREE_HEADPHONE, ResponseCode.NOT_ENOUGH_HEADPHONE),
        (PaymentCategory.VEXACOIN, PaymentCategory.FREE_VEXACOIN, ResponseCode.NOT_ENOUGH_VEXACOIN),
        (PaymentCategory.MIC, PaymentCategory.FREE_MIC, ResponseCode.NOT_AVAILABLE_PRODUCT),
        (PaymentCategory.ARENACOIN, PaymentCategory.FREE_ARENACOIN, ResponseCode.NOT_AVAILABLE_PRODUCT),
        // These have no free half.
        (PaymentCategory.NICKNAME_CHANGER, null, ResponseCode.NOT_AVAILABLE_PRODUCT),
        (PaymentCategory.THEME_CHANGER, null, ResponseCode.NOT_ENOUGH_THEME_CHANGER),
    ];

    /// <summary>Takes a price, the paid half first.</summary>
    /// <param name="kind">Either half of a currency names both.</param>
    /// <param name="amount">0 is free.</param>
    /// <exception cref="Refusal">There is not enough; nothing was taken.</exception>
    public void Charge(PaymentCategory kind, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        (PaymentCategory paidKind, PaymentCategory? freeKind, int notEnough) = Kinds.First(it => it.Paid == kind || it.Free == kind);
        if (paidKind == PaymentCategory.HEADPHONE)
            Recharge();
        int none = 0;
        ref int paid = ref Count(paidKind);
        ref int free = ref (freeKind is { } half ? ref Count(half) : ref none);
        if ((long)paid + free < amount)
            throw new Refusal(notEnough);
        // The first one comes a whole period after the player has left the limit.
        if (paidKind == PaymentCategory.HEADPHONE && paid + free == world.Value(GameConfig.MAX_RECHARGABBLE_HEADPHONE))
            me.lastHeadphoneCharge = now;
        int fromPaid = Math.Min(paid, amount);
        paid -= fromPaid;
        free -= amount - fromPaid;
    }

    /// <summary>False for what is no counted thing.</summary>
    public bool Add(PaymentCategory kind, int quantity)
    {
        if (!Kinds.Any(it => it.Paid == kind || it.Free == kind))
            return false;
        // What the time has brought until now comes below the limit.
        if (kind is PaymentCategory.HEADPHONE or PaymentCategory.FREE_HEADPHONE)
            Recharge();
        ref int count = ref Count(kind);
        count = (int)Math.Min((long)count + quantity, int.MaxValue);
        return true;
    }

    /// <summary>Gives the free headphones that the time has brought.</summary>
    public void Recharge()
    {
        int most = world.Value(GameConfig.MAX_RECHARGABBLE_HEADPHONE), period = world.Value(GameConfig.HEADPHONE_RECHARGE_PERIOD);
        int held = me.headphone + me.freeHeadphone;
        // The clock has gone back.
        me.lastHeadphoneCharge = Math.Min(me.lastHeadphoneCharge, now);
        long earned = (now - me.lastHeadphoneCharge) / period;
        if (held >= most || earned < 1)
            return;
        bool isFull = held + earned >= most;
        me.freeHeadphone += isFull ? most - held : (int)earned;
        me.lastHeadphoneCharge = isFull ? now : me.lastHeadphoneCharge + (earned * period);
    }

    private ref int Count(PaymentCategory kind)
    {
        switch (kind)
        {
            case PaymentCategory.DIAMOND: return ref me.diamond;
            case PaymentCategory.FREE_DIAMOND: return ref me.freeDiamond;
            case PaymentCategory.RHYTHM_POINT: return ref me.rhythmPoint;
            case PaymentCategory.FREE_RHYTHM_POINT: return ref me.freeRhythmPoint;
            case PaymentCategory.HEADPHONE: return ref me.headphone;
            case PaymentCategory.FREE_HEADPHONE: return ref me.freeHeadphone;
            case PaymentCategory.VEXACOIN: return ref me.vexaCoin;
            case PaymentCategory.FREE_VEXACOIN: return ref me.freeVexaCoin;
            case PaymentCategory.MIC: return ref me.mic;
            case PaymentCategory.FREE_MIC: return ref me.freeMic;
            case PaymentCategory.ARENACOIN: return ref me.arenaCoin;
            case PaymentCategory.FREE_ARENACOIN: return ref me.freeArenaCoin;
            case PaymentCategory.NICKNAME_CHANGER: return ref me.nicknameChanger;
            case PaymentCategory.THEME_CHANGER: return ref me.themeChanger;
            default: throw new ArgumentOutOfRangeException(nameof(kind), kind, "Nothing costs this");
        }
    }
}
