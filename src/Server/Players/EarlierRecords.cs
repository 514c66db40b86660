using System.Text.Json;

namespace Lumora.Server;

// Players have records that an earlier version wrote. Of what is a list now it knew only the last one, under these names:
// they are read and never written.

public sealed partial class AccountState
{
    public long ReturnedAt { set => Returns = value == 0 ? [] : [value]; }
}

public sealed partial class MailState
{
    public int LastDay { set => Days = [DateOnly.FromDayNumber(value)]; }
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
