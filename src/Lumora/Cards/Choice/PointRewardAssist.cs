using System.Collections;

namespace Lumora;

/// <summary>Gives the player what saved points have come to.</summary>
public static class PointRewardAssist
{
    private const int Reached = 2002;

    /// <summary>One reward after the other; nothing happens while there are too few points.</summary>
    public static Flow<bool> Open() => Flow.Run<bool>(static _ => Steps());

    private static IEnumerator Steps()
    {
        foreach (PointRewardControl.Data reward in PointRewardControl.DisplayList.Where(static it => it.Point >= it.PointMaximum))
        {
            yield return ViewControl.Ask(Reached, reward.RewardName);
            if (reward.Offer is { } offer)
            {
                Flow<bool> choice = SelectCardAssist.Open(EventSelectCardControl.OfferOf(offer),
                    (answer, card) => Store.getPointReward(answer, reward.Code, card));
                yield return choice;
                if (choice.Answer)
                    continue;
            }
            // A card that nobody has chosen waits in the mailbox.
            List<RecentProvide>? given = null;
            yield return LoadingIndicator.While(Store.getPointReward((_, list) => given = list, reward.Code, null));
            yield return RewardRoad.Show(given);
        }
        yield return LoadingIndicator.While(StoreControl.GetPointRewardInfo(null, loginState: false));
    }
}
