namespace Lumora.Server;

/// <summary>The first two weeks of the player who calls, and those after a long absence, bring more than others.</summary>
public sealed class SpecialDays(Call call)
{
    private const int Absence = 30;
    private const long Length = 14 * ServerTime.Day;

    private readonly Accounts accounts = new(call.Store, call.Time);

    /// <summary>Whom there is more for; none on ordinary days.</summary>
    public AttendanceType Type => call.Time.Now >= End || IsBeforeAll ? AttendanceType.NONE : Returned > 0 ? AttendanceType.COMEBACK : AttendanceType.NEWBIE;

    public long Start => Returned is var returned and > 0 ? returned : Created;

    public long End => Start + Length;

    private AccountState Account => call.Player.Account;

    private long Created => accounts.CreatedAt(call.Player.Id);

    private long Returned => Account.Returns.Select(call.Time.Past).DefaultIfEmpty().Max();

    /// <summary>The clock has gone back to before the first day of somebody who has been there on later ones.</summary>
    private bool IsBeforeAll => ServerTime.DayOf(Created) is var first && call.Time.Today < first && Account.Days.Exists(it => it > first);

    /// <summary>Looks how long the player was away, and remembers this visit.</summary>
    public void OnLogin()
    {
        Player me = call.Player.Me;
        DateOnly today = call.Time.Today;
        // An earlier version knew only the last login.
        if (Account.Days.Count == 0 && me.lastLogin > 0)
            Account.Days.Add(ServerTime.DayOf(me.lastLogin));
        if (Account.Days is [.., var last] && last != today)
            Correct(last < today ? (last, today) : (today, last));
        // What lies ahead tells of a clock that was wrong, and of no absence.
        if (Account.Days.FindAll(it => it <= today) is { Count: > 0 } passed && passed.Max().AddDays(Absence) <= today)
            Period.Remember(Account.Returns, call.Time.Now);
        Period.Turn(Account.Days, today, out _);
        me.lastLogin = call.Time.Now;
        me.userType = (int)Type;
    }

    /// <summary>The clock can be wrong for a start, but not on two days in a row: what began after both began while it was ahead.</summary>
    private void Correct((DateOnly First, DateOnly Second) days)
    {
        long end = ServerTime.Start(days.Second.AddDays(1));
        Account.Returns.RemoveAll(it => it >= end);
        if (Created >= end)
            accounts.CorrectBegin(call.Player.Id, ServerTime.Start(days.First));
    }
}
