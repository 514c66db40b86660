/*
 * Gives out reached rewards in a loop: fetch the points, announce the first reward that has
 * enough, give it, then fetch again. The loop ends when no reward is reached or a direct request
 * brings no list. A reward with an offer goes through SelectCardAssist first, which sends the
 * request itself once a card is chosen.
 */
using System.Collections;

namespace Lumora;

/// <summary>Gives the player what saved points have come to.</summary>
public static class PointRewardAssist
{
    private const int Reached = 2002, Later = 181470007;

    /// <summary>Fetches the points, and gives one reward after the other; nothing more happens while there are too few.</summary>
    public static Flow<bool> Open() => Flow.Run<bool>(static _ => Steps());

    private static IEnumerator Steps()
    {
        while (true)
        {
            yield return LoadingIndicator.While(StoreControl.GetPointRewardInfo(null, loginState: false));
            if (PointRewardControl.DisplayList.Find(static it => it.IsReached) is not { } reward)
                yield break;
            yield return ViewControl.Ask(Reached, reward.RewardName);
            if (reward.Offer is { } offer)
            {
                Flow<bool> choice = SelectCardAssist.Open(EventSelectCardControl.OfferOf(offer),
                    (answer, card) => Store.getPointReward(answer, reward.Code, card));
                yield return choice;
                // The card has been given and shown by now; going on below would request the same
                // reward twice.
                if (choice.Answer)
                    continue;
            }
            List<RecentProvide>? given = null;
            yield return LoadingIndicator.While(Store.getPointReward((_, list) => given = list, reward.Code, null));
            if (given is null)
            {
                yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
                yield break;
            }
            // With an offer this point is reached only if no card was taken, and the request went
            // out with null as the card.
            if (reward.Offer is not null)
                Toast.Show(Later);
            yield return RewardRoad.Show(given);
        }
    }
}
