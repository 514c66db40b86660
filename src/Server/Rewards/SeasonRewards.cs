namespace Lumora.Server;

/// <summary>
/// What a season of world records has brought for the songs in which the player was among the best. It is sent once, when the next one has begun.
/// </summary>
public sealed class SeasonRewards(Call call)
{
    private const int Subject = 100102036;

    /// <param name="season">The present one.</param>
    public void Send(int season)
    {
        if (!Period.Turn(call.Player.Records.SeenSeasons, season, out int over)
            || call.World.Rows<WorldRecordData>().FirstOrDefault(it => it.seasonCode == over) is not { reward: { } reward } ended)
            return;
        int songs = Math.Min(new SeasonRanking(call, (short)over).CountPlaces(call.Player), ended.rewardAchieveCount ?? int.MaxValue);
        if (songs > 0)
            new Letters(call).SendReward(Subject, reward with { Quantity = songs * reward.Quantity });
    }
}
