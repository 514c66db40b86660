namespace Lumora.Server;

/// <summary>The first two weeks of the player who calls, and those after a long absence, bring more than others.</summary>
public sealed class SpecialDays(Call call)
{
    private static readonly long Length = (long)TimeSpan.FromDays(14).TotalMilliseconds, Absence = (long)TimeSpan.FromDays(30).TotalMilliseconds;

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
        if (me.lastLogin > 0 && call.Time.Now >= me.lastLogin + Absence)
            call.Player.Account.ReturnedAt = call.Time.Now;
        me.lastLogin = call.Time.Now;
        me.userType = (int)Type;
    }
}
