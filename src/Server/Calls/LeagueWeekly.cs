namespace Lumora.Server.Calls;

/// <summary>The league of the week. Until it is played, everybody is alone in the lowest class.</summary>
public sealed class LeagueWeekly(Call call)
{
    private const int Classes = 15;

    public object getRank() => new
    {
        leagueClass = 0,
        lastWeekAverage = new int[Classes],
        endAt = ServerTime.Start(call.Time.Week.AddDays(7)),
        ranking = new[] { Row(call.Player.Me) },
    };

    private static object Row(Player player) => new
    {
        player.objectID,
        player.specialUserCode,
        player.nickname,
        player.profileCode,
        player.leaderCard,
        updatedAt = player.lastLogin,
        music1ID = -1,
        music2ID = -1,
        music3ID = -1,
        music4ID = -1,
        music5ID = -1,
        player.isArenaMember,
    };
}
