/*
 * Supplies made-up parameters for the popups that come at the end of a league week. A method
 * builds those of one popup, under the path in its Sample attribute. Where the class tables or the
 * group may be read, LeagueHubSamples.OpenWeek has to run first, and it replaces the state of
 * LeagueControl; the rest draw on Mine, RankingSamples or SampleCards alone.
 */
namespace Lumora;

internal static class LeagueEndSamples
{
    private const LeagueWeeklyClass Before = LeagueWeeklyClass.CLASS_S3, After = LeagueWeeklyClass.CLASS_P1, Higher = LeagueWeeklyClass.CLASS_P2;

    /// <summary>
    /// Made anew at each read, so no two popups share it. Rank counts from 0, so LeagueResultPopup
    /// shows this one as 2nd.
    /// </summary>
    private static Ranking Mine => new(new User { objectID = 5, nickname = "そらまめ" }) { Rank = 1, Score = 4_690_215 };

    [Sample("Custom/Popup_League_Ranking")]
    private static Popup.Params Ranking()
    {
        LeagueHubSamples.OpenWeek();
        string[] names =
        [
            "ねこじた", "そらまめ", "星のピアノ", "みかん大福",
            "よるのバス", "밤하늘별", "カゼヨミ", "檸檬貓咪",
        ];
        // Builds new rows, since those of RankingList still belong to LeagueControl. The eight
        // names repeat, so rank 9 gets names[1]; rank 19, the last of twenty places, gets a score
        // of 0.
        return new LeagueRankingPopup.Params
        {
            leagueClass = Before,
            ranking =
            [
                .. from place in LeagueControl.RankingList
                   let player = new User { objectID = place.ObjectID, nickname = names[place.Rank % names.Length] }
                   select new Ranking(player) { Rank = place.Rank, Score = place.Rank == 19 ? 0 : place.Score },
            ],
        };
    }

    [Sample("Custom/Popup_League_Result")]
    private static Popup.Params Result()
    {
        LeagueHubSamples.OpenWeek();
        return new LeagueResultPopup.Params { ranking = Mine, leagueClass = Before, updateClass = After };
    }

    [Sample("Custom/Popup_League_JumpUp")]
    private static Popup.Params JumpUp()
    {
        LeagueHubSamples.OpenWeek();
        return new LeagueJumpUpPopup.Params { ticketCount = 2, lastClass = Before, updateClass = After, jumpUpClass = Higher };
    }

    [Sample("Custom/Popup_League_JumpUp_Use")]
    private static Popup.Params Use()
    {
        LeagueHubSamples.OpenWeek();
        return new LeagueJumpUpUsePopup.Params { ticketCount = 2, jumpUpClass = Higher };
    }

    [Sample("Custom/Popup_League_Ranking_Reversal")]
    private static Popup.Params Reversal()
    {
        // Neighbours in the ranking; index 5 needs at least six rows.
        RankingItem.Params[] rows = [.. RankingSamples.Week(7)];
        return new RankingReversalPopup.Params { highItemParams = rows[4], lowItemParams = rows[5], detail = "3人を追い抜きました" };
    }

    [Sample("Custom/Popup_League_LeaderCard")]
    private static Popup.Params LeaderCard()
    {
        SampleCards.Open(60);
        InventoryControl.CardItem[] cards = [.. InventoryControl.CardMap.Values];
        // Picked by position, not by code; index 30 needs at least 31 cards.
        return new LeagueLeaderCardPopup.Params { score = 1_047_780, prevCard = cards[6], nextCard = cards[30] };
    }

    [Sample("Custom/Popup_Give_Headphone")]
    private static Popup.Params Passed()
    {
        LeagueHubSamples.OpenWeek();
        return new GiveHeadphonePopup.Params { itemParams = GiveHeadphonePopup.ToRows(LeagueControl.RankingList, mine: 4, count: 2) };
    }

    [Sample("Custom/Popup_Take_Headphone")]
    private static Popup.Params Gift() => new TakeHeadphonePopup.Params { sender = Mine };
}
