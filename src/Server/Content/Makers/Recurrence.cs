namespace Lumora.Server;

/// <summary>
/// What comes again every few weeks, always on a Monday. Each time has a number of its own, so that what players did then never counts for the next.
/// </summary>
/// <param name="First">Numbers of this kind begin here; there is room for five thousand.</param>
/// <param name="Every">The weeks from one to the next.</param>
/// <param name="Length">So many weeks it lasts.</param>
/// <param name="Delay">The weeks by which it begins later than others.</param>
public sealed record Recurrence(short First, int Every, int Length, int Delay = 0)
{
    private const int Week = 7;

    public static readonly Recurrence StarFestival = new(1000, 1, 1), MissionEvent = new(6000, 2, 2);

    /// <summary>The short season of the pass begins with the last week of the main one: one of them always has more than a week to go.</summary>
    public static readonly Recurrence MainSeason = new(11000, 4, 4), ShortSeason = new(16000, 4, 2, 3);

    public static readonly Recurrence CalendarOfWeek = new(21000, 1, 1);

    private static readonly DateOnly Begin = new(2000, 1, 24);

    /// <summary>One time of it.</summary>
    /// <param name="Code">Names it in every table.</param>
    /// <param name="Index">Counts them.</param>
    /// <param name="Start">In milliseconds since 1970, as is the end.</param>
    public readonly record struct Round(short Code, int Index, long Start, long End);

    /// <summary>The present one, or else the next, and the one after it: a game that runs past the end of one has no newer tables.</summary>
    public Round[] Near(DateOnly today)
    {
        int weeks = (today.DayNumber - Begin.DayNumber) / Week - Delay, index = (weeks - Length + Every) / Every;
        return [At(index), At(index + 1)];
    }

    /// <summary>The line whose turn a round is. One that was added with the day in "from" takes part in later rounds alone, so that what runs stays.</summary>
    public static SourceRow InTurn(IEnumerable<SourceRow> lines, Round round, WorldDraft world)
    {
        SourceRow[] all = [.. lines], known = Array.FindAll(all, it => it.Time("from", world) is not { } added || added < round.Start);
        SourceRow[] choice = known.Length > 0 ? known : all;
        return choice[round.Index % choice.Length];
    }

    private Round At(int index)
    {
        DateOnly start = Begin.AddDays(Week * (index * Every + Delay));
        return new((short)(First + index), index, ServerTime.Start(start), ServerTime.Start(start.AddDays(Week * Length)));
    }
}
