namespace Lumora;

/// <summary>The player's place in the league of the day, as a badge.</summary>
public sealed class LeagueLumClassView : Component
{
    public Text ranking = null!;

    public string Ranking
    {
        get => ranking.Value;
        set => ranking.Value = value;
    }
}
