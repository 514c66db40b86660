using System.Collections.Immutable;

namespace Lumora.Server;

/// <summary>The season passes: their tiers, what these bring, and their missions.</summary>
public static class PassTables
{
    /// <param name="Name">In the sources.</param>
    /// <param name="Times">When it runs.</param>
    /// <param name="TierPrice">In diamonds.</param>
    private sealed record Season(string Name, Recurrence Times, short TierPrice);

    /// <summary>Tiers and missions of one pass have codes of one hundred.</summary>
    private const short CodesOfPass = 100;
    private const int ItemName = 181450001;

    private static readonly ImmutableArray<Season> Seasons = [new("main", Recurrence.MainSeason, 30), new("short", Recurrence.ShortSeason, 30)];

    /// <summary>By which players know a tier in all passes of its kind: its place can change.</summary>
    public static short CodeOf(FreePassRewardData tier) => (short)(tier.code % CodesOfPass);

    /// <summary>Everybody has the premium pass in the main season, and nobody in the short one.</summary>
    public static bool IsPremium(short pass) => pass >= Recurrence.MainSeason.First && pass < Recurrence.ShortSeason.First;

    public static void Make(WorldDraft world)
    {
        ILookup<string, SourceRow> tiers = SourceTable.Read("pass-tiers")
            .ToLookup(static row => row.OneOf("season", [.. Seasons.Select(static it => it.Name)]));
        List<SourceRow> missions = SourceTable.Read("pass-missions");
        foreach ((int place, Season season) in Seasons.Index())
            foreach (Recurrence.Round round in season.Times.Near(world.Today))
            {
                // The present one and the next never share a code.
                int first = (2 * place + round.Index % 2) * CodesOfPass;
                AddTiers(world, tiers[season.Name], round.Code, first);
                foreach ((int index, SourceRow row) in missions.Index())
                    AddMission(world, row, round.Code, season.Times.Length, first, (short)index);
                world.Add(new StarPassData
                {
                    code = round.Code,
                    passMaxTier = (short)tiers[season.Name].Count(),
                    tierPrice = season.TierPrice,
                    timeStartAt = round.Start,
                    timeEndAt = round.End,
                });
            }
    }

    private static void AddTiers(WorldDraft world, IEnumerable<SourceRow> rows, short pass, int first)
    {
        short tier = 0, points = 0;
        foreach (SourceRow row in rows)
        {
            FreePassRewardData free = new()
            {
                code = (short)(first + row.CodeBelow(CodesOfPass)),
                starPassID = pass,
                passTier = ++tier,
                passExperience = row.Number<short>("points"),
                passCumulativeExperience = points,
                reward = row.Has("free") ? row.Goods("free") : null,
            };
            points = checked((short)(points + free.passExperience));
            world.Add(free);
            world.Add(new PremiumPassRewardData
            {
                code = free.code,
                starPassID = pass,
                passTier = tier,
                reward = row.Goods("premium"),
                preview = row.Has("special"),
                previewImage = row.Has("special") ? world.Addresses.InAllLanguages(row.Text("special")) : [],
            });
        }
    }

    /// <param name="world">Gets a row for each day on which there is such a mission.</param>
    /// <param name="row">From the source.</param>
    /// <param name="pass">Whose mission it is.</param>
    /// <param name="weeks">So many the pass has; what comes later is left out.</param>
    /// <param name="first">Codes of this pass begin here.</param>
    /// <param name="index">Its place among all.</param>
    private static void AddMission(WorldDraft world, SourceRow row, short pass, int weeks, int first, short index)
    {
        short week = 0;
        DayOfWeek[] days = row.Text("when") == "daily" ? Enum.GetValues<DayOfWeek>() : short.TryParse(row.Text("when"), out week)
            ? [] : [row.Choice<DayOfWeek>("when")];
        if (week > weeks)
            return;
        foreach (DayOfWeek? day in week > 0 ? [null] : days.Select(static it => (DayOfWeek?)it))
            world.Add(new PassMissionData
            {
                code = (short)(first + row.CodeBelow(CodesOfPass) + (days.Length > 1 ? (int)day! : 0)),
                index = index,
                starPassID = pass,
                weeklymissionType = week,
                dailyMissionType = (short?)day,
                conditionCode = row.Number<short>("asks"),
                value = row.Number<int>("times"),
                titleLocale = world.Texts.Add(row.Text("name")),
                descLocale = world.Texts.Add(row.Text("task")),
                itemName = ItemName,
                reward = new(PaymentCategory.TIER_POINT, row.Number<int>("points")),
                uri = row.Text("link"),
            });
    }
}
