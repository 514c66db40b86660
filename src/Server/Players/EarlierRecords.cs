using System.Text.Json;

namespace Lumora.Server;

// Players have records that an earlier version wrote. Of what is a list now it knew only the last one, or how many there were, under these names:
// they are read and never written.

public sealed partial class AccountState
{
    public long ReturnedAt { set => Returns = value == 0 ? [] : [value]; }
}

public sealed partial class MailState
{
    public int LastDay { set => Days = [DateOnly.FromDayNumber(value)]; }

    public int Following { set => Followed = [.. Enumerable.Range(1, value)]; }
}

public sealed partial class RecordsState
{
    public string? Month { set => SeenMonths = value is null ? [] : [value]; }

    public int Season { set => SeenSeasons = [value]; }
}

public sealed partial class AttendanceState
{
    public sealed partial class Visits
    {
        public DateOnly Last { set => Seen = [value]; }
    }
}

public sealed partial class BookState
{
    // The second ladder begins with 11. The reader passes over lists, too, that can only be set.
    public JsonElement Claimed
    {
        set => Paid = [.. Enumerable.Range(1, value[0].GetInt32()).Concat(Enumerable.Range(11, value[1].GetInt32())).Select(static it => (short)it)];
    }
}

public sealed partial class PassState
{
    public sealed partial class Season
    {
        public short Tier { set => Reached = [.. Enumerable.Range(1, value).Select(static it => (short)it)]; }
    }
}

public sealed partial class StageState
{
    public DateOnly ChallengeDay { set => ChallengeDays = [value]; }
}

public sealed partial class ArenaState
{
    public long LastMic { set => Mics.Add(value); }
}

public sealed partial class ThingsState
{
    // The reader passes over a dictionary that can only be set.
    public JsonElement GiftsTaken
    {
        set => Gifts = Json.Read<Dictionary<ADType, long>>(value)!.ToDictionary(static it => it.Key, static it => new Moments { Times = [it.Value] });
    }
}
