using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>How a call goes wrong: it is answered with a code and not done, or done and its answer late or lost.</summary>
public sealed partial class PlannedFault
{
    private readonly string call;
    private int left;

    private PlannedFault(Match words)
    {
        call = words.Groups["call"].Value;
        Code = words.Groups["code"] is { Success: true } code ? int.Parse(code.Value, CultureInfo.InvariantCulture) : null;
        Seconds = words.Groups["wait"] is { Success: true } wait ? int.Parse(wait.Value, CultureInfo.InvariantCulture) : 0;
        IsLost = words.Groups["drop"].Success;
        left = !words.Groups["again"].Success ? 1
            : words.Groups["times"] is { Length: > 0 } times ? int.Parse(times.Value, CultureInfo.InvariantCulture)
            : int.MaxValue;
    }

    public int? Code { get; }

    public int Seconds { get; }

    public bool IsLost { get; }

    /// <param name="plan">Such as "LeagueWeekly.getRank=-11001*3,Store.buyHeadphone=drop".</param>
    /// <exception cref="FormatException">It is no such plan.</exception>
    public static PlannedFault[] Parse(string plan) =>
        [.. plan.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static it =>
            Fault().Match(it) is { Success: true } words ? new PlannedFault(words) : throw new FormatException($"--fail can't do '{it}'"))];

    /// <summary>True when it is this call's turn.</summary>
    public bool Strikes(string name)
    {
        if (name != call || left == 0)
            return false;
        if (left != int.MaxValue)
            left--;
        return true;
    }

    [GeneratedRegex(@"^(?<call>\w+\.\w+)=((?<code>-\d{1,6})|(?<drop>drop)|wait(?<wait>\d{1,3}))(?<again>\*(?<times>\d{0,4}))?$")]
    private static partial Regex Fault();
}
