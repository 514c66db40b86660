namespace Lumora;

/// <summary>The weekly league. None runs yet.</summary>
public static class LeagueControl
{
    /// <summary>Players in a league.</summary>
    public static int MaxCount { get; set; } = 20;

    /// <summary>So many rise whatever their scores are.</summary>
    public static short ForcedPromote { get; set; } = 5;

    /// <summary>The class in which the player is.</summary>
    public static LeagueWeeklyClass LeagueClass => LeagueWeeklyClass.CLASS_B1;

    /// <summary>When the week of all leagues is over: Monday begins.</summary>
    public static DateTime EndTime => TimeControl.CurrentTime.Date.AddDays(7 - (((int)TimeControl.CurrentTime.DayOfWeek + 6) % 7));

    public static string ClassName => LeagueWeeklyRewardControl.GetClassName(LeagueClass);

    /// <summary>Fetches where the player stands.</summary>
    public static void GetRank(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
