namespace Lumora.Server;

/// <summary>The season passes of the player who calls. Points lead from tier to tier, and what a tier brings waits there until it is taken.</summary>
public sealed class SeasonPasses(Call call)
{
    private const string Tag = "starPassReward";
    private const int Subject = 181412004;

    private Dictionary<short, PassState.Season> Seasons => call.Player.Pass.Seasons;

    /// <summary>Those of now, as the game has them.</summary>
    public StarPassStateInfo[] Current
    {
        get
        {
            SendForgotten();
            return [.. call.World.Current<StarPassData>().Select(ToInfo)];
        }
    }

    /// <summary>Those that were earned in time still count when the season is over: what they reach comes by mail.</summary>
    public void AddPoints(int pass, int points)
    {
        if (Seasons.ContainsKey((short)pass) || (call.World.Find<StarPassData>(pass) is { } row && call.Time.IsWithin(row)))
            Climb((short)pass, points);
    }

    /// <summary>Gives what waits at a tier.</summary>
    /// <exception cref="Refusal">There is nothing.</exception>
    public RecentProvide[] Take(int pass, int tier, bool isPremium)
    {
        FreePassRewardData? row = TiersOf(Running(pass).code).ElementAtOrDefault(tier - 1);
        return Take(pass, it => row is not null && it.Tier == PassTables.CodeOf(row) && it.IsPremium == isPremium)
            ?? throw new Refusal(ResponseCode.STARPASS_REWARD_IS_EMPTY);
    }

    /// <summary>Gives all that waits.</summary>
    public RecentProvide[] TakeAll(int pass) => Take(pass, static _ => true) ?? [];

    /// <summary>Sells the way to a higher tier.</summary>
    public StarPassStateInfo Buy(int pass, int tier)
    {
        StarPassData row = Running(pass);
        FreePassRewardData[] tiers = TiersOf(row.code);
        int now = HighestOf(SeasonOf(row.code), tiers);
        if (tier <= now || tier > row.passMaxTier)
            throw new Refusal(ResponseCode.TARGET_TIER_IS_WRONG);
        call.Charge(PaymentCategory.DIAMOND, (tier - now) * row.tierPrice);
        Climb(row.code, tiers[tier - 1].passCumulativeExperience - tiers[now - 1].passCumulativeExperience);
        return ToInfo(row);
    }

    private StarPassData Running(int pass) =>
        call.World.Find<StarPassData>(pass) is { } row && call.Time.IsWithin(row) ? row : throw new Refusal(ResponseCode.NOT_STARPASS_PERIOD);

    /// <summary>By their numbers. The world knows only the seasons of now; one that is over had the same tiers as the others of its kind.</summary>
    private FreePassRewardData[] TiersOf(short pass)
    {
        short known = (call.World.Find<StarPassData>(pass)
            ?? call.World.Rows<StarPassData>().First(it => PassTables.IsPremium(it.code) == PassTables.IsPremium(pass))).code;
        return [.. call.World.Rows<FreePassRewardData>().Where(it => it.starPassID == known).OrderBy(static it => it.passTier)];
    }

    /// <summary>The first tier is there from the beginning, and more may have come since.</summary>
    private PassState.Season SeasonOf(short pass) => Climb(pass, 0);

    private PassState.Season Climb(short pass, int points)
    {
        Seasons.TryAdd(pass, new() { Begun = call.Time.Now });
        PassState.Season season = Seasons[pass];
        FreePassRewardData[] tiers = TiersOf(pass);
        // Where a tier has come below, nobody falls back from a higher one.
        int reached = tiers.ElementAtOrDefault(HighestOf(season, tiers) - 1)?.passCumulativeExperience ?? 0;
        season.Points = Math.Min(Math.Max(season.Points, reached) + points, short.MaxValue);
        foreach (FreePassRewardData tier in tiers.Where(it => it.passCumulativeExperience <= season.Points))
        {
            short code = PassTables.CodeOf(tier);
            if (!season.Reached.Add(code))
                continue;
            if (tier.reward is { } free)
                season.Waiting.Add(new(code, IsPremium: false, free));
            if (PassTables.IsPremium(pass) && call.World.Find<PremiumPassRewardData>(tier.code)?.reward is { } premium)
                season.Waiting.Add(new(code, IsPremium: true, premium));
        }
        return season;
    }

    /// <summary>The place of the highest tier that was reached; 0 for none.</summary>
    private static int HighestOf(PassState.Season season, FreePassRewardData[] tiers) =>
        tiers.Where(it => season.Reached.Contains(PassTables.CodeOf(it))).Select(static it => (int)it.passTier).DefaultIfEmpty().Max();

    /// <returns>Null when nothing of that kind waits. Cards that find no room go to the mailbox, and nothing is left to show.</returns>
    private RecentProvide[]? Take(int pass, Predicate<PassState.Reward> isMeant)
    {
        List<PassState.Reward> waiting = SeasonOf(Running(pass).code).Waiting, taken = waiting.FindAll(isMeant);
        waiting.RemoveAll(isMeant);
        return taken.Count > 0 ? call.Grant(Tag, taken.Select(static it => it.Goods)) : null;
    }

    /// <summary>What was reached and not taken comes by mail when the season is over, as much of a kind as there is in one letter.</summary>
    private void SendForgotten()
    {
        IEnumerable<short> over = Seasons.Keys.Except(call.World.Current<StarPassData>().Select(static it => it.code));
        foreach (short pass in over.Where(it => Seasons[it].Begun <= call.Time.Now))
        {
            List<PassState.Reward> waiting = Seasons[pass].Waiting;
            new Letters(call).SendReward(Subject, Goods.Together(waiting.Select(static it => it.Goods)));
            waiting.Clear();
        }
    }

    private StarPassStateInfo ToInfo(StarPassData pass)
    {
        PassState.Season season = SeasonOf(pass.code);
        FreePassRewardData[] tiers = TiersOf(pass.code);
        bool isPremium = PassTables.IsPremium(pass.code);
        return new()
        {
            starPassID = pass.code,
            tier = (short)HighestOf(season, tiers),
            experience = (short)season.Points,
            premium = isPremium,
            createdAt = season.Begun,
            tierRewards = [.. tiers.Select(tier => new TierRewards
            {
                tier = tier.passTier,
                freePassReward = IsTaken(PassTables.CodeOf(tier), ofPremium: false),
                premiumPassReward = isPremium && IsTaken(PassTables.CodeOf(tier), ofPremium: true),
            })],
        };

        bool IsTaken(short tier, bool ofPremium) =>
            season.Reached.Contains(tier) && !season.Waiting.Exists(it => it.Tier == tier && it.IsPremium == ofPremium);
    }
}
