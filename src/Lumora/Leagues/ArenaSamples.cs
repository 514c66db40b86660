/*
 * Supplies invented data for the arena's layouts, one method per path named in Sample. Tab fills
 * the user and the arena state and shows the view itself, while the others return the parameters
 * of a popup. Tab and Help call OpenTables first, because what they show looks up arena and reward
 * rows.
 */
namespace Lumora;

internal static class ArenaSamples
{
    /// <summary>
    /// Serves as the user's objectID and as myRank. The rows in Tab use their place as objectID, so
    /// the two must agree for the player to be found at that place.
    /// </summary>
    private const int Me = 5;

    [Sample("Leagues/ArenaTab")]
    private static void Tab(SceneObject shown)
    {
        OpenTables();
        UserControl.Open(new() { objectID = Me, nickname = "ルミ", isArenaMember = true, freeMic = 3, language = (Language)LocaleControl.LanguageCode });
        // Each place scores 62,450 less per song, so the order is already the right one. Place 5
        // has 1,577,550 per song, or 11,042,850 over seven.
        ArenaWeeklyInfo.Ranking[] rows = [.. Enumerable.Range(0, 9).Select(static place => new ArenaWeeklyInfo.Ranking
        {
            objectID = place,
            nickname = "ねこじた",
            songs = [.. Enumerable.Repeat(new RecordInfo(-1, 1_889_800 - (place * 62_450)), 7)],
        })];
        // The leader goes in separately and is left out of the list of neighbours.
        ArenaControl.Open(new() { myRank = Me, rankingTop1 = rows[0], ranking = rows[1..] });
        shown.Get<ArenaView>()!.Show(isFirst: true);
    }

    [Sample("Custom/Popup_Arena_Help")]
    private static Popup.Params Help()
    {
        OpenTables();
        return new();
    }

    /// <summary>
    /// Two fees and two gifts bring out both plus signs, and place 2 picks the second of the podium
    /// texts.
    /// </summary>
    [Sample("Custom/Popup_Arena_Join")]
    private static Popup.Params Join() => new ArenaJoinPopup.Params
    {
        lastClass = LeagueWeeklyClass.CLASS_M3,
        myRankNum = 2,
        myScore = 9_412_640,
        fees = [new(PaymentCategory.FREE_RHYTHM_POINT, 20_000), new(PaymentCategory.FREE_DIAMOND, 20)],
        gifts = [new(PaymentCategory.FREE_DIAMOND, 10), new(PaymentCategory.FREE_ARENACOIN, 10)],
    };

    /// <summary>
    /// Ranks run from 0 to 22 and the last score is 8,046,560, still above zero.
    /// </summary>
    [Sample("Custom/Popup_Arena_League_Ranking")]
    private static Popup.Params Ranking() => new ArenaRankingPopup.Params
    {
        ranking =
        [
            .. from place in Enumerable.Range(0, 23)
               let player = new User { objectID = place + 1, nickname = "ねこじた" }
               select new ArenaRanking(player) { Rank = place, Score = 15_118_460 - (place * 321_450) },
        ],
    };

    [Sample("Custom/Popup_Arena_Ranking_Reversal")]
    private static Popup.Params Reversal()
    {
        // Needs six rows at least, since two neighbours, 4 and 5, are taken out.
        RankingItem.Params[] rows = [.. RankingSamples.Week(7)];
        return new RankingReversalPopup.Params
        {
            title = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3),
            highItemParams = rows[4],
            lowItemParams = rows[5],
            detail = "3人を追い抜きました",
        };
    }

    private static void OpenTables()
    {
        // Lower bounds from 0; each row ends before the next begins, and the last has no end.
        // Bounds 3 and 10 thus cover the fourth to the tenth place. Both arrays must stay equally
        // long, and rewards fall from 60 to 10.
        int[] places = [0, 1, 2, 3, 10, 20];
        string[] names = ["1位", "2位", "3位", "4〜10位", "11〜20位", "21位以下"];
        Storage<short, ArenaInfoData>.Open([new()
        {
            entryLeague = (short)LeagueWeeklyClass.CLASS_M3,
            entryHelp = 40103329,
            benefitHelp = Samples.Say("いちばん強い人たちと競います。"),
            basicHelp = 43003054,
            joinHelp = 40103329,
            playHelp = Samples.Say("1回のプレイにマイクを1本使います。"),
            rewardHelp = Samples.Say("アリーナコインは、ショップで使えます。"),
        }], static row => row.code);
        Storage<short, ArenaRewardData>.Open([.. places.Select((place, i) => new ArenaRewardData
        {
            code = (short)i,
            gradeMin = place,
            gradeMax = i + 1 < places.Length ? places[i + 1] : null,
            reward = new(PaymentCategory.FREE_ARENACOIN, 60 - (i * 10)),
            rankingLocale = Samples.Say(names[i]),
        })], static row => row.code);
        // The catalogues are opened after their rows are in Storage.
        ArenaInfoControl.Open();
        ArenaRewardControl.Open();
    }
}
