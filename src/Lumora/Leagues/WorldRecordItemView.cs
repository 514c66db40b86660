namespace Lumora;

/// <summary>A record of a season, the world's or the player's own, or why there is none.</summary>
public sealed class WorldRecordItemView : Component
{
    public enum RankType
    {
        World,
        My,
    }

    private const int NoSeason = 100102019, NoneOfMine = 100102022, NoneOfAll = 100102023;

    public NewWorldRecordItemView available = null!;
    public Text rank = null!, notAvailable = null!;

    /// <param name="type">Whose record it is.</param>
    /// <param name="place">Null for none.</param>
    /// <param name="hasSeason">False between two seasons.</param>
    /// <param name="press">Gets the number of the player who is pressed.</param>
    public void Show(RankType type, Ranking? place, bool hasSeason, Action<long>? press)
    {
        place = hasSeason && place is { Place: > 0 } ? place : null;
        available.Object.SetActive(place is not null);
        rank.Value = place is null ? "-" : $"{place.Place:#,0}";
        notAvailable.Value = place is not null ? "" : LocaleControl.GetString(!hasSeason ? NoSeason : type == RankType.My ? NoneOfMine : NoneOfAll);
        if (place is not null)
            available.Show(place, press);
    }
}
