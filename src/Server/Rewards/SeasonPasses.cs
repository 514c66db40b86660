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
    public RecentProvide[] Take(int pass, int tier, bool isPremium) =>
        Take(pass, it => it.Tier == tier && it.IsPremium == isPremium) ?? throw new Refusal(ResponseCode.STARPASS_REWARD_IS_EMPTY);

    /// <summary>Gives all that waits.</summary>
    public RecentProvide[] TakeAll(int pass) => Take(pass, static _ => true) ?? [];

    /// <summary>Sells the way to a higher tier.</summary>
    public StarPassStateInfo Buy(int pass, int tier)
    {
        StarPassData row = Running(pass);
        PassState.Season season = SeasonOf(row.code);
        if (tier <= season.Tier || tier > row.passMaxTier)
            throw new Refusal(ResponseCode.TARGET_TIER_IS_WRONG);
        call.Charge(PaymentCategory.DIAMOND, (tier - season.Tier) * row.tierPrice);
        FreePassRewardData[] tiers = TiersOf(row.code);
        Climb(row.code, tiers[tier - 1].passCumulativeExperience - tiers[season.Tier - 1].passCumulativeExperience);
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

    /// <summary>The first tier is there from the beginning.</summary>
    private PassState.Season SeasonOf(short pass)
    {
        if (!Seasons.ContainsKey(pass))
        {
            Seasons[pass] = new() { Begun = call.Time.Now };
            Climb(pass, 0);
        }
        return Seasons[pass];
    }

    private void Climb(short pass, int points)
    {
        PassState.Season season = SeasonOf(pass);
        season.Points = Math.Min(season.Points + points, short.MaxValue);
        foreach (FreePassRewardData tier in TiersOf(pass).Where(it => it.passTier > season.Tier && it.passCumulativeExperience <= season.Points))
        {
            season.Tier = tier.passTier;
            if (tier.reward is { } free)
                season.Waiting.Add(new(tier.passTier, IsPremium: false, free));
            if (PassTables.IsPremium(pass) && call.World.Find<PremiumPassRewardData>(tier.code)?.reward is { } premium)
                season.Waiting.Add(new(tier.passTier, IsPremium: true, premium));
        }
    }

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
            new Letters(call).SendReward(Subject, waiting.GroupBy(static it => (it.Goods.Kind, it.Goods.Code))
                .Select(static it => new Goods(it.Key.Kind, it.Sum(static one => one.Goods.Quantity), it.Key.Code)));
            waiting.Clear();
        }
    }

    private StarPassStateInfo ToInfo(StarPassData pass)
    {
        PassState.Season season = SeasonOf(pass.code);
        bool isPremium = PassTables.IsPremium(pass.code);
        return new()
        {
            starPassID = pass.code,
            tier = season.Tier,
            experience = (short)season.Points,
            premium = isPremium,
            createdAt = season.Begun,
            tierRewards = [.. Enumerable.Range(1, pass.passMaxTier).Select(tier => new TierRewards
            {
                tier = (short)tier,
                freePassReward = IsTaken(tier, ofPremium: false),
                premiumPassReward = isPremium && IsTaken(tier, ofPremium: true),
            })],
        };

        bool IsTaken(int tier, bool ofPremium) => tier <= season.Tier && !season.Waiting.Exists(it => it.Tier == tier && it.IsPremium == ofPremium);
    }
}
