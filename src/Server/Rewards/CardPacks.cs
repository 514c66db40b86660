namespace Lumora.Server;

/// <summary>Makes cards: which ones a pack holds, and how strong each is.</summary>
public sealed class CardPacks(Call call)
{
    /// <summary>The cards of a pack. Limited sets come out only while they are on sale, and never out of normal packs.</summary>
    /// <param name="kind">Decides the chances of the grades.</param>
    /// <param name="count">How many.</param>
    /// <param name="set">The one that names the pack, and comes more often; 0 for none.</param>
    public Card[] Draw(PaymentCategory kind, int count, int set)
    {
        CardData[] choice = [.. Choice(kind, ofGroup: 0)];
        SourceRow odds = SourceTable.Read("packs").First(row => kind.ToString().Contains(row.Text("kind"), StringComparison.Ordinal));
        int sure = odds.Number("sure", int.MaxValue);
        // The set has its share as a whole, and all others what is left, however many cards they are.
        int share = odds.Number<int>("named"), named = choice.Count(it => it.theme == set), others = choice.Length - named;
        int Weight(CardData card) => named == 0 ? 1 : card.theme == set ? share * others : (100 - share) * named;
        return [.. Enumerable.Range(1, count).Select(i => Make(call.Dice.Draw(choice, Weight).code32, Grade(odds, i % sure == 0)))];
    }

    /// <summary>
    /// The first pack: a card for every member of the group, one of each higher grade, and what else there is. The best ones
    /// are equipped: whoever closes the game before seeing them can play with them all the same.
    /// </summary>
    /// <param name="group">While it has no song to begin with, another one has the higher grades and a full deck, too.</param>
    public Card[] DrawFirst(int group)
    {
        const int Count = 30;
        CardData[] choice = [.. Choice(PaymentCategory.CARD_PACK_NORMAL, ofGroup: 0)];
        int[] playable = [.. choice.Select(static it => it.@group).Intersect(call.World.OpenSongs.Select(static it => it.@group))];
        int playing = playable.Contains(group) ? group : call.Dice.Pick(playable);
        CardData[] own = [.. choice.Where(it => it.@group == playing)];
        // Who sings alone would have the best deck of all with the best card.
        CardData[] best = own.DistinctBy(static it => it.artist).Count() > 1 ? own : [.. choice.Except(own)];
        Card Any(CardData[] of, CardGrade grade) => Make(call.Dice.Pick(of).code32, grade);
        Card[] first =
        [
            .. choice.Where(it => it.@group == group || it.@group == playing).GroupBy(static it => it.artist).Select(it => Any([.. it], CardGrade.C)),
            Any(own, CardGrade.A), Any(choice, CardGrade.A), Any(choice, CardGrade.S), Any(best, CardGrade.R),
        ];
        Card[] all = [.. first, .. Enumerable.Range(first.Length, Count - first.Length).Select(i => Any(choice, i % 3 == 0 ? CardGrade.B : CardGrade.C))];
        Dictionary<int, int> artists = choice.ToDictionary(static it => it.code32, static it => it.artist);
        foreach (IGrouping<int, Card> ofArtist in all.GroupBy(it => artists[it.cardID]))
            ofArtist.MaxBy(static it => it.score + it.energy)!.isEquip = true;
        return all;
    }

    /// <summary>One card for every member of a group.</summary>
    public Card[] DrawMembers(int ofGroup, CardGrade grade, short level) =>
        [.. Choice(PaymentCategory.CARD_PACK_NORMAL, ofGroup).GroupBy(static it => it.artist)
            .Select(it => Make(call.Dice.Pick([.. it]).code32, grade, level))];

    /// <summary>Cards that only strengthen others.</summary>
    /// <param name="count">How many.</param>
    /// <param name="code">Which one; 0 for a different one each time.</param>
    public Card[] DrawMaterials(int count, int code = 0)
    {
        int[] codes = code != 0 ? [code] : [.. call.World.Rows<CardData>().Where(static it => it.material != 0).Select(static it => it.code32)];
        return [.. Enumerable.Range(0, count).Select(_ => new Card { cardID = call.Dice.Pick(codes), level = 1 })];
    }

    /// <summary>A new card with values of its grade and level.</summary>
    /// <param name="code">The card's code in the tables.</param>
    /// <param name="grade">How rare.</param>
    /// <param name="level">From 1 on, within the grade.</param>
    public Card Make(int code, CardGrade grade, short level = 1)
    {
        CardBalanceData range = call.World.Find<CardBalanceData>(CardSteps.CodeOf(grade, level))!;
        return new()
        {
            cardID = code,
            grade = grade,
            level = level,
            score = Between(range.minScore, range.maxScore),
            energy = Between(range.minEnergy, range.maxEnergy),
        };

        int Between(int least, int most) => least + call.Dice.ThrowFreely(most - least + 1);
    }

    private IEnumerable<CardData> Choice(PaymentCategory kind, int ofGroup)
    {
        Dictionary<int, ThemeData> sets = call.World.Rows<ThemeData>().ToDictionary(static it => it.code32);
        // A year's pack holds its own sets alone, as long as one of them is there.
        int[] ofYear = call.World.Rows<CardPackYearData>().FirstOrDefault(it => it.category == kind) is { } year
            ? [.. Json.Read<int[]>(year.themeList)!.Where(sets.ContainsKey)] : [];
        bool isNormal = kind.ToString().Contains("NORMAL", StringComparison.Ordinal);
        return from card in call.World.Rows<CardData>()
               where card.material == 0 && (ofGroup == 0 || card.@group == ofGroup) && call.Time.IsWithin(card)
               let set = sets[card.theme]
               where !(isNormal && set.limitedType != 0) && (ofYear.Length == 0 || ofYear.Contains(card.theme))
               select card;
    }

    private CardGrade Grade(SourceRow odds, bool isHigh)
    {
        CardGrade grade = call.Dice.Draw([CardGrade.C, CardGrade.B, CardGrade.A, CardGrade.S, CardGrade.R], it => odds.Number($"{it}", 0));
        return isHigh && grade < CardGrade.S ? CardGrade.S : grade;
    }
}
