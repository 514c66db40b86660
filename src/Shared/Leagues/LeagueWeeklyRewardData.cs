using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>
/// What a place in a class of the weekly league brings. Rows from <see cref="FirstPlaceCode"/> on tell each place, those before them the whole class.
/// </summary>
public sealed class LeagueWeeklyRewardData : IAsset, ITiming
{
    public const short FirstPlaceCode = 1000;

    public LeagueWeeklyClass leagueClass;

    /// <summary>0 for the first place.</summary>
    public int grade;
    [Goods(Kind = "paymentCategory", Item = "itemType", Quantity = "quantity")] public Goods? reward;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }

    /// <summary>It is what a place brings in a week that ends then: a row that is over before promises nothing.</summary>
    public bool IsFor(LeagueWeeklyClass league, int place, long weekEnd) =>
        leagueClass == league && grade == place && !(timeStartAt >= weekEnd) && !(timeEndAt < weekEnd);
}
