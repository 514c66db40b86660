namespace Lumora;

/// <summary>What the player has reached in the league this week, and how long it still lasts.</summary>
public sealed class SelectMusicLeagueView : View
{
    public Text TotalScore = null!;
    public Countdown RemainingTime = null!;

    /// <param name="score">Of all days together.</param>
    /// <param name="end">Of the week.</param>
    public void Refresh(long score, DateTime end)
    {
        TotalScore.Value = $"{score:#,0}";
        RemainingTime.Run(end);
    }
}
