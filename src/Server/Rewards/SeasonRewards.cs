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
        if (!Period.Turn(call.Player.Records.SeenSeasons, season, out int over))
            return;
        SeasonRanking ended = new(call, (short)over);
        new Letters(call).SendReward(Subject, ended.RewardsFor(ended.PlacesOf(call.Player)));
    }
}
