namespace Lumora.Server.Calls;

/// <summary>Plays and what came of them.</summary>
public sealed class Game(Call call)
{
    public object getStageStatus() => new { musicList = call.Player.Records.Songs, challenge = (Challenge?)null, yearMonth = $"{call.Time.Today:yyyyMM}" };
}
