/*
 * Builds the weekly league from the source "leagues": a row for each class, a reward for each
 * place in it, and one for the class as a whole. It also invents as many players as a class has
 * places, with names from "nicknames" and faces from the profiles. The number of places comes from
 * the game's configuration, so GameConfigData and ProfileData have to be in the world before Make
 * runs.
 */
namespace Lumora.Server;

/// <summary>The classes of the weekly league, what each place in them brings, and who fills empty places.</summary>
public static class LeagueTables
{
    private const int FirstClassName = 10600216;

    /// <summary>From the fourth place on each brings less, by this part of the fourth.</summary>
    private const double Step = 0.05;

    private static readonly string[] Podium = ["first", "second", "third"];

    public static void Make(WorldDraft world)
    {
        List<SourceRow> classes = SourceTable.Read("leagues");
        // The codes of the rewards count in blocks of this size: with 30 places, class 2 begins 61
        // after FirstPlaceCode.
        int places = world.Find<GameConfigData>((int)GameConfig.LEAGUE_WEEKLY_MAX_MEMBER_COUNT)!.integerValue!.Value;
        world.Add(classes.Select(row => ToClass(world, row)));
        // The first row that fits a place is taken: that of the whole class fits the first place, too.
        world.Add(classes.SelectMany(row => Enumerable.Range(0, places)
            .Select(place => ToReward(row, place, LeagueWeeklyRewardData.FirstPlaceCode + 1 + (row.Number<int>("class") * places) + place))));
        // The place 0 gives these rows the goods of the column "first"; their code is the number
        // of the class itself.
        world.Add(classes.Select(static row => ToReward(row, place: 0, row.Number<int>("class"))));
        world.Add(Strangers(world, places));
    }

    private static LeagueWeeklyInfoData ToClass(WorldDraft world, SourceRow row)
    {
        short code = row.Number<short>("class");
        // A fraction: 0.15 is shown as "+15%", and 0 as "-".
        double bonus = row.Number<double>("bonus");
        return new()
        {
            code = code,
            className = FirstClassName + code,
            classColor = row.Text("color"),
            promote = row.Number<short>("promoted"),
            degrade = row.Number<short>("relegated"),
            scoreRate = bonus,
            rateLocale = world.Texts.Add(bonus > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{bonus * 100:0}%") : "-"),
            bonusLocale = world.Texts.Add("リーグボーナス | 聯賽加成 | 리그 보너스"),
        };
    }

    private static LeagueWeeklyRewardData ToReward(SourceRow row, int place, int code)
    {
        // Places count from 0, so index 3 is the fourth and gets its column in full. If that holds
        // 1000, index 4 gets 950 and index 13 gets 500.
        Goods reward = row.Goods(place < Podium.Length ? Podium[place] : "fourth");
        return new()
        {
            code = (short)code,
            leagueClass = (LeagueWeeklyClass)row.Number<int>("class"),
            grade = place,
            reward = reward with { Quantity = (int)Math.Round(reward.Quantity * (1 - (Step * Math.Max(0, place - Podium.Length)))) },
        };
    }

    private static IEnumerable<NpcData> Strangers(WorldDraft world, int count)
    {
        SourceRow[] names = [.. SourceTable.Read("nicknames")];
        IReadOnlyList<ProfileData> faces = world.Rows<ProfileData>();
        for (int i = 0; i < count; i++)
        {
            // Multiplying before dividing spreads the picks over the whole list: with 200 names
            // for 50 players, player 3 takes name 12. With fewer names than players, neighbours
            // share one.
            SourceRow name = names[i * names.Length / count];
            yield return new() { code = (short)i, nickname = world.Texts.Add(name.Text("begin") + name.Text("end")),
                profileCode = faces[i * faces.Count / count].code32 };
        }
    }
}
