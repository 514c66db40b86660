/*
 * Turns what a player is given, spends and owns into events, all of which end in
 * TrackingControl.TrackEvent and reach the log only while tracking is on. Grants, spending and
 * balances share the Currencies table for their event names, and balances also take their ranges
 * from it. League changes are found by comparing the current class with the one kept in the
 * preferences by the previous SendPlayer.
 */
using Cash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>Makes events of what a player gets, spends and has.</summary>
public static partial class TrackingBusinessControl
{
    /// <summary>
    /// ClassKey names the preference that holds the last seen class; under a new key the next
    /// comparison would find nothing and report no change.
    /// </summary>
    private const string Economy = "01_economy", Connecting = "08_connecting", ClassKey = "tracked_class";

    /// <summary>The reasons of tags that don't tell them by themselves.</summary>
    private static readonly Dictionary<string, string> Reasons = new() { ["clearReward"] = "play", ["takeAttachment"] = "message", ["adminReward"] = "ads" };

    /// <summary>Where each range of a currency ends; the last one has no end.</summary>
    private static readonly Dictionary<Cash.TYPE, (string Name, int[] Ends)> Currencies = new()
    {
        [Cash.TYPE.Diamond] = ("Dia", [100, 300, 500, 1000, 2500, 5000, 10_000, 25_000, 50_000]),
        [Cash.TYPE.RhythmPoint] = ("RP", [5000, 10_000, 25_000, 50_000, 75_000, 100_000, 250_000, 500_000, 1_000_000, 2_500_000, 5_000_000]),
        [Cash.TYPE.Headphone] = ("HP", [10, 30, 50, 100, 250, 500, 1000]),
        [Cash.TYPE.VexaCoin] = ("VexaCoin", [1000, 3000, 5000, 10_000, 25_000, 50_000, 100_000]),
        [Cash.TYPE.ArenaCoin] = ("ArenaCoin", [100, 300, 500, 1000, 2500, 5000, 10_000, 25_000, 50_000]),
        [Cash.TYPE.Mic] = ("Mic", [10, 30, 50, 100, 250, 500, 1000]),
    };

    /// <summary>
    /// Each metal covers three classes, lowest first: class 4 gives 4 / 3 = 1 and 4 % 3 + 1 = 2, so
    /// "silver 02". From 12 on there is no metal left.
    /// </summary>
    private static readonly string[] Metals = ["bronze", "silver", "gold", "platinum"];

    /// <summary>What the server has given, by the reason and the currency.</summary>
    public static void SendProvideList(IEnumerable<ProvideControl.Data> list)
    {
        if (!TrackingControl.IsOn)
            return;
        // Copied because the list is walked twice, and a lazy sequence might not yield the same
        // again.
        ProvideControl.Data[] all = [.. list];
        Array.ForEach(all, SendDrawn);
        foreach (var given in all.GroupBy(static it => (it.Tag, Kind: Cash.GetPaymentCashType(it.PaymentCat)))
            .Where(static it => it.Key.Kind != Cash.TYPE.NONE))
        {
            // A null tag becomes "", since a dictionary lookup throws on a null key; an unlisted
            // tag is its own reason.
            string reason = Reasons.GetValueOrDefault(given.Key.Tag ?? "", given.Key.Tag ?? "");
            // Splits the total by the category's prefix: 30 free and 20 paid for "clearReward"
            // give quantity=50, FREE_play=30 and PAID_play=20. A half without entries is left out.
            // Summing as long keeps large grants from overflowing an int.
            IEnumerable<(string, long)> halves = given.GroupBy(static it => $"{it.PaymentCat}".StartsWith("FREE_", StringComparison.Ordinal) ? "FREE" : "PAID")
                .Select(half => ($"{half.Key}_{reason}", half.Sum(static it => (long)it.Quantity)));
            TrackingControl.TrackEvent(Economy, "earn" + Currencies[given.Key.Kind].Name, reason,
                [("quantity", given.Sum(static it => (long)it.Quantity)), .. halves]);
        }
    }

    public static void SendUse(Cash.TYPE kind, int quantity)
    {
        if (quantity > 0 && Currencies.TryGetValue(kind, out (string Name, int[] Ends) currency))
            TrackingControl.TrackEvent(Economy, "use" + currency.Name, "normal", ("quantity", quantity));
    }

    /// <summary>A background of the lobby was put up.</summary>
    public static void SendBackground(short code)
    {
        LobbyBgStoreDataControl.Data? offer = LobbyBgStoreDataControl.GetStoreData(code);
        // Only these two currencies count as paid; an offer in any other is reported as "freebg".
        bool isPaid = Cash.GetPaymentCashType(offer?.PaymentCategory ?? PaymentCategory.NONE) is Cash.TYPE.Diamond or Cash.TYPE.RhythmPoint;
        TrackingControl.TrackEvent(Connecting, "bgImageSetting", offer?.AnalyticsData ?? "Basic_BG", ("quantity", 1), (isPaid ? "paidbg" : "freebg", 1));
    }

    /// <summary>Who has come, and what the player has.</summary>
    public static void SendPlayer()
    {
        if (!TrackingControl.IsOn)
            return;
        TrackingControl.TrackEvent(Connecting, "SelectLoginType", LoginControl.IsGuest ? "guest" : "membership", ("total_quantity", 1));
        foreach ((Cash.TYPE kind, (string name, int[] ends)) in Currencies)
            TrackingControl.TrackEvent(Economy, "have" + name, "", (RangeOf(BalanceOf(kind), ends), 1));
        int now = (int)LeagueControl.LeagueClass;
        // With no class saved, the current one stands in for it, so the first run reports nothing.
        // The new class must be saved only after this comparison.
        SendLeagueResult(UserControl.Prefs.GetInt(ClassKey, now), now);
        UserControl.Prefs.SetInt(ClassKey, now);
        SendCollection();
    }

    /// <summary>"101~300" for all that lies between.</summary>
    internal static string RangeOf(int value, int[] ends)
    {
        // Finds the first end not below the value, so ends must ascend and each belongs to its own
        // range: with 100 and 300, 100 gives "0~100" and 101 gives "101~300". Past the last end
        // the index is -1.
        int range = Array.FindIndex(ends, end => value <= end);
        return range < 0 ? $"{ends[^1] + 1}~" : $"{(range == 0 ? 0 : ends[range - 1] + 1)}~{ends[range]}";
    }

    /// <summary>"silver 02"; nothing for the highest ones, which have no number.</summary>
    internal static string NameOfClass(int league) => league / 3 < Metals.Length ? $"{Metals[league / 3]} {league % 3 + 1:00}" : "";

    private static void SendLeagueResult(int before, int now)
    {
        if (before != now)
            TrackingControl.TrackEvent("05_league", "result", now > before ? "promotion" : "demotion", (NameOfClass(now), 1));
    }

    private static int BalanceOf(Cash.TYPE kind) => kind switch
    {
        Cash.TYPE.Headphone => UserControl.Headphone,
        Cash.TYPE.Mic => UserControl.Mic,
        _ => Cash.BalanceOf(kind) ?? 0,
    };
}
