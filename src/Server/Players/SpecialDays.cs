namespace Lumora.Server;

/// <summary>The first two weeks of the player who calls, and those after a long absence, bring more than others.</summary>
public sealed class SpecialDays(Call call)
{
    private const int Absence = 30;
    private const long Length = 14 * ServerTime.Day;

    private long Created => new Accounts(call.Store, call.Time).CreatedAt(call.Player.Id);

    /// <summary>Whom there is more for; none on ordinary days.</summary>
    public AttendanceType Type =>
        call.Time.Now >= End ? AttendanceType.NONE : call.Player.Account.ReturnedAt > 0 ? AttendanceType.COMEBACK : AttendanceType.NEWBIE;

    public long Start => call.Player.Account.ReturnedAt is var returned and > 0 ? returned : Created;

    public long End => Start + Length;

    /// <summary>Looks how long the player was away, and remembers this visit.</summary>
    public void OnLogin()
    {
        Player me = call.Player.Me;
        AccountState account = call.Player.Account;
        // What began while the clock was ahead would last until it is there again.
        new Accounts(call.Store, call.Time).CorrectBegin(me.objectID);
        account.ReturnedAt = call.Time.Past(account.ReturnedAt);
        // An earlier version knew only the last login.
        if (account.Days.Count == 0 && me.lastLogin > 0)
            account.Days.Add(ServerTime.DayOf(me.lastLogin));
        if (account.Days.Count > 0 && account.Days.TrueForAll(it => it > call.Time.Today || it.AddDays(Absence) <= call.Time.Today))
            account.ReturnedAt = call.Time.Now;
        Period.Turn(account.Days, call.Time.Today, out _);
        me.lastLogin = call.Time.Now;
        me.userType = (int)Type;
    }
}
