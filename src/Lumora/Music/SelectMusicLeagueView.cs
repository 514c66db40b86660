using System.Globalization;

namespace Lumora;

/// <summary>Where the player stands in the league of the day, and how long the week still lasts.</summary>
public sealed class SelectMusicLeagueView : View
{
    public Text Ranking = null!, TotalScore = null!;
    public Countdown RemainingTime = null!;

    /// <param name="standing">Null when it is not known.</param>
    /// <param name="end">Of the week.</param>
    /// <param name="ended">Runs when it has come.</param>
    public void Refresh(LumoraLeagueControl.RankData? standing, DateTime end, Action ended)
    {
        Ranking.Markup = standing is { Rank: >= 0 }
            ? string.Create(CultureInfo.InvariantCulture, $"{standing.Rank + 1:#,0}<size=19> ({standing.Rate:F1}%)</size>")
            : "-";
        TotalScore.SetNumber((long)(standing?.TotalScore ?? 0), "#,0");
        RemainingTime.Run(end, ended);
    }
}
