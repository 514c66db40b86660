/*
 * Makes the sets with their cards, the material cards, the frames, and the numbers for grades,
 * levels and upgrades. Make builds each set, then a card for each artist of its group, so the
 * artists must be in the draft first. Frames come after the sets because they are made for the
 * frame numbers that the sets use. Balance and upgrade rows are worked out from the formulas in
 * the rules source, and both are numbered by Steps.
 */
using System.Text.Json;

namespace Lumora.Server;

/// <summary>Cards, their sets, and all numbers about them.</summary>
public static class CardTables
{
    /// <summary>A card's code begins with that of its set.</summary>
    private const int CodesOfSet = 100;

    /// <summary>The frame of limited sets, over whose cards light moves, and the seconds of its round.</summary>
    private const int WithStars = 2, SecondsOfLight = 6;

    /// <summary>What a card says below the first grade that may see its movie, or its stage.</summary>
    private const CardGrade FirstWithMore = CardGrade.A;
    private const int MovieIsLocked = 50404013, StageIsLocked = 50404014;

    /// <summary>The grades and levels in the order in which tables number them.</summary>
    private static readonly (CardGrade Grade, int Level)[] Steps =
    [
        .. from grade in (CardGrade[])[CardGrade.C, CardGrade.B, CardGrade.A, CardGrade.S, CardGrade.R]
           from level in Enumerable.Range(1, grade == CardGrade.R ? CardSteps.LevelsOfHighest : CardSteps.LevelsOfGrade)
           select (grade, level),
    ];

    public static void Make(WorldDraft world)
    {
        foreach (SourceRow set in SourceTable.Read("sets"))
        {
            ThemeData theme = Set(world, set);
            // Integer division cuts the set's own number off: set 1203 belongs to group 12.
            ArtistData[] members = [.. world.Rows<ArtistData>().Where(it => it.group == theme.code32 / CodesOfSet)];
            // A set with no artists would have no cards, so it is refused as an error in the
            // source.
            if (members.Length == 0)
                throw set.Wrong("code", "which begins with no group's code");
            world.Add(theme);
            // The movie belongs to the artist whose index the set names. The fallback of -1
            // matches no index, so without a movie no card moves.
            world.Add(members.Select(artist => Card(world, theme, artist, members.Length, isMoving: set.Number<short>("movie", -1) == artist.index)));
        }
        world.Add(SourceTable.Read("materials").Select(row => new CardData
        {
            code32 = row.Number<int>("code"),
            cardImageSmall = world.Addresses.Picture($"material-small/{row.Text("colour")}"),
            cardImageLarge = world.Addresses.Picture($"material/{row.Text("colour")}"),
            material = 1,
            intensifyPercentage = row.Number<short>("chance"),
        }));
        // Several sets may share a frame, and the frame number is the row's code, so each number
        // must be taken once.
        world.Add(world.Rows<ThemeData>().Select(static it => it.themeTypeCode).Distinct().Order().Select(frame => Frames(world, frame)));
        MakeGrades(world);
        MakeLevels(world);
        world.Add(SourceTable.Read("upgrades").Select(new RecordReader<GameEventInfo.GMEvent>(world).Read));
    }

    private static ThemeData Set(WorldDraft world, SourceRow row)
    {
        int code = row.Number<int>("code");
        // An empty kind is allowed and means an ordinary set: neither limited nor for rehearsal.
        string logo = row.Text("logo"), kind = row.OneOf("kind", "", "limited", "rehearsal");
        return new()
        {
            code32 = code,
            localeName = world.Texts.Add(row.Text("name")),
            nameImageSmall = world.Addresses.Picture($"set-small/{logo}"),
            nameImageLarge = world.Addresses.Picture($"set/{logo}"),
            nameImageZoom = world.Addresses.Picture($"set-large/{logo}"),
            analyticsData = $"set-{code}",
            themeTypeCode = row.Number<short>("frame"),
            rehearsalTheme = kind == "rehearsal",
            limitedType = (short)(kind == "limited" ? 1 : 0),
            themePercentage = row.Has("weight") ? row.Number<short>("weight") : null,
            specialType = row.Has("special") ? row.Number<short>("special") : null,
            cardbookMarkCode = Json.Write(Badges(row, kind)),
            index = (short)(code % CodesOfSet),
        };
    }

    /// <summary>What the card book says of a set: extra resources, of which the first two lead to the shop.</summary>
    private static IEnumerable<short> Badges(SourceRow set, string kind)
    {
        const short Limited = 901, InEveryPack = 902, Rehearsal = 903, Stage = 904, Movie = 905;
        // The order matters, since the first two have a meaning of their own. A rehearsal set with
        // a movie gives 902, 903, 905.
        yield return kind == "limited" ? Limited : InEveryPack;
        if (kind == "rehearsal")
            yield return Rehearsal;
        if (set.Has("special"))
            yield return Stage;
        if (set.Has("movie"))
            yield return Movie;
    }

    private static ThemeTypeData Frames(WorldDraft world, short frame)
    {
        // Each grade gets its four pictures in the same order of sizes, told apart by position
        // alone.
        string[] Of(CardGrade grade) =>
            Array.ConvertAll(["frame", "frame-small", "frame-book", "frame-large"], (string size) => world.Addresses.Picture($"{size}/{frame}/{(int)grade}"));
        ThemeTypeData frames = new() { code = frame, gradeC = Of(CardGrade.C), gradeB = Of(CardGrade.B), gradeA = Of(CardGrade.A), gradeS = Of(CardGrade.S),
            gradeR = Of(CardGrade.R) };
        // Picture 0 is the still background and those from 1 on are the animation. The count comes
        // from the same constant as the pictures, so the two must change together.
        if (frame == WithStars)
        {
            frames.backgroundImage = world.Addresses.Picture("card-light/0");
            frames.backgroundAnimation = [.. Enumerable.Range(1, CardLight.Moments).Select(moment => world.Addresses.Picture($"card-light/{moment}"))];
            (frames.animationCount, frames.animationTime) = ((short)CardLight.Moments, SecondsOfLight);
        }
        return frames;
    }

    private static CardData Card(WorldDraft world, ThemeData set, ArtistData artist, int members, bool isMoving)
    {
        // The artist's code and the set's index name one look, which the card's pictures in every
        // size share.
        string look = $"{artist.code32}/{set.index}", large = world.Addresses.Picture($"card-large/{look}");
        // Artist 4 of set 1203 gives card 120304. The artist's index must stay below 100, or the
        // code runs into the next set.
        int code = set.code32 * CodesOfSet + artist.index;
        // A card with both a movie and a stage shows the movie's text while locked. The percentage
        // is an equal share rounded to two places: seven members get 14.29 each, which adds up to
        // 100.03, so the sum need not be exactly 100.
        return new()
        {
            code32 = code,
            cardImageSmall = world.Addresses.Picture($"card-small/{look}"),
            cardImageLarge = world.Addresses.Picture($"card/{look}"),
            zoomUpCardImage = large,
            // Movies ship with the game.
            zoomUpCardVideo = isMoving ? $"video/card/{code}.webm{AddressBook.Shipped}" : "",
            zoomUpCardVideoPreview = isMoving ? large : "",
            cardImageLargeRemove = world.Addresses.Picture($"figure/{look}"),
            backdropImage = set.specialType is null ? "" : world.Addresses.Picture($"backdrop/{look}"),
            zoomUpCardVideoUnlock = isMoving || set.specialType is not null ? (short)FirstWithMore : null,
            zoomUpCardVideoDes = isMoving ? MovieIsLocked : set.specialType is not null ? StageIsLocked : null,
            theme = set.code32,
            group = artist.group,
            artist = artist.code32,
            percentage = Math.Round(100.0 / members, 2),
            isSelect = set.limitedType == 0,
        };
    }

    private static void MakeGrades(WorldDraft world)
    {
        // The rows must stand by rising weight, because each one takes its bounds from its
        // neighbours.
        List<SourceRow> grades = SourceTable.Read("grades");
        foreach ((int i, SourceRow row) in grades.Index())
        {
            short code = (short)row.Choice<CardGrade>("grade");
            float weight = row.Number<float>("weight");
            // Each bound lies halfway to the neighbour's weight: with weights 1, 2 and 4, the
            // middle grade reaches from 1.5 to 3. At either end -1 stands for no bound.
            world.Add(new CardGradeBonusData
            {
                code = code,
                gradeValue = weight,
                // The average of a deck belongs to the nearest grade.
                minGradeValue = i == 0 ? -1 : (weight + grades[i - 1].Number<float>("weight")) / 2,
                maxGradeValue = i == grades.Count - 1 ? -1 : (weight + grades[i + 1].Number<float>("weight")) / 2,
                cardBookValue = row.Number<int>("book"),
            });
            world.Add(new CardSellData { code = code, price = row.Number<int>("sale") });
        }
    }

    private static void MakeLevels(WorldDraft world)
    {
        Dictionary<string, Formula> rules = SourceTable.ReadBy<string>("rules", "name").ToDictionary(
            static it => it.Key, static it => it.Value.Formula("formula"));
        // The step is the code of both the balance and the upgrade row, so a change to the order
        // or length of Steps renumbers both.
        foreach ((int step, (CardGrade grade, int level)) in Steps.Index())
        {
            // The cast drops any fraction. Score and energy use the same two rules, so their
            // ranges are equal.
            short Value(string rule) => (short)Find(rules, rule).Of(("step", step), ("grade", (int)grade), ("level", level));
            world.Add(new CardBalanceData { code = (short)step, minScore = Value("lowest"), maxScore = Value("highest"), minEnergy = Value("lowest"),
                maxEnergy = Value("highest") });
        }
        world.Add(Steps.Index().Select(it => new CardIntensifyData { code = (short)it.Index, columns = Upgrades(rules, it.Item) }));
    }

    private static Formula Find(Dictionary<string, Formula> rules, string name) =>
        rules.GetValueOrDefault(name) ?? throw SourceTable.Lacks("rules", "name", name);

    /// <summary>
    /// Makes one upgrade row as named columns: for each possible material, such as C1, its chance
    /// under "C1" and its price under "C1Price".
    /// </summary>
    private static Dictionary<string, JsonElement> Upgrades(Dictionary<string, Formula> rules, (CardGrade Grade, int Level) card)
    {
        Dictionary<string, double> columns = [];
        // Worked out once, with the card as its own material, so the price is the same in all
        // columns.
        double price = Of("price", card);
        foreach ((CardGrade Grade, int Level) material in Steps)
        {
            // Two equal cards at the top level of their grade always succeed. R is left to the
            // formula, as no grade follows it.
            bool isGradeUp = card == material && card.Level == CardSteps.LevelsOfGrade && card.Grade < CardGrade.R;
            columns[$"{material.Grade}{material.Level}"] = isGradeUp ? 100 : Of("chance", material);
            columns[$"{material.Grade}{material.Level}Price"] = price;
        }
        // The columns are written to JSON and taken apart again, because the row holds its values
        // as JSON elements.
        return JsonSerializer.SerializeToElement(columns).EnumerateObject().ToDictionary(static it => it.Name, static it => it.Value);

        // These four names are what the price and chance formulas can refer to: the card's grade
        // and level, and those of the material.
        double Of(string rule, (CardGrade Grade, int Level) material) =>
            Find(rules, rule).Of(("grade", (int)card.Grade), ("level", card.Level), ("with", (int)material.Grade), ("withLevel", material.Level));
    }
}
