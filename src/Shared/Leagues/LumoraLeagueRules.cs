namespace Lumora;

/// <summary>
/// What the league of one song a day costs and adds. The first plays of a day are free, or cost tickets; later ones, and
/// other songs, cost more and more.
/// </summary>
/// <param name="value">Looks up a common value and one of its numbers.</param>
public sealed class LumoraLeagueRules(Func<CommonCodes, int, int> value)
{
    /// <summary>The fee is paid in rhythm points; any other is paid in diamonds.</summary>
    private const int RhythmPointFee = 3;

    /// <summary>Plays of a day before it gets dear.</summary>
    public int FreePlays => value(CommonCodes.LUMLEAGUE_PLAY_FREE_COUNT, 0);

    /// <param name="plays">That the day has seen already.</param>
    public Goods PlayFee(int plays) => plays < FreePlays
        ? new(PaymentCategory.HEADPHONE, value(CommonCodes.LUMLEAGUE_HEADPHONE_USE, 0))
        : new(
            value(CommonCodes.LUMLEAGUE_PLAY_FEE_TYPE, 0) == RhythmPointFee ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND,
            Step(CommonCodes.LUMLEAGUE_PLAY_FEE_COST, CommonCodes.LUMLEAGUE_PLAY_FEE_COST_NUMBER, plays - FreePlays));

    /// <param name="changes">That the day's song has seen already.</param>
    public Goods ChangeFee(int changes) => new(
        PaymentCategory.DIAMOND, Step(CommonCodes.LUMLEAGUE_MUSIC_CHANGE_COST, CommonCodes.LUMLEAGUE_MUSIC_CHANGE_COST_NUMBER, changes));

    /// <summary>Percent that a day adds to every score.</summary>
    /// <param name="day">0 for Monday.</param>
    public int ScoreBonus(int day) => value(CommonCodes.LUMLEAGUE_ADD_SCORE_DAY1 + day, 0);

    /// <summary>From the last step on it gets no dearer.</summary>
    private int Step(CommonCodes cost, CommonCodes steps, int step) => value(steps, 0) is > 0 and int count ? value(cost, Math.Min(step, count - 1)) : 0;
}
