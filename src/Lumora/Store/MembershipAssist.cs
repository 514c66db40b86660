using System.Collections;

namespace Lumora;

/// <summary>Tells the player once a day what a membership has brought.</summary>
public static class MembershipAssist
{
    /// <param name="callback">Told whether there was something to tell.</param>
    public static Flow<bool> Open(Action<bool>? callback) => Flow.Run(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        DateTime now = TimeControl.CurrentTime;
        string[] products = [.. UserControl.LiveMemberships.Select(static it => it.membership.product)];
        if (Array.TrueForAll(products, it => new DateTime(UserControl.GetLastTimeMembership(it)).Date == now.Date))
            yield break;
        foreach (string product in products)
            UserControl.SetLastTimeMembership(product, now.Ticks);
        PopupAnswer answer = ViewControl.Ask(PopupCodes.MEMBERSHIP_GIFT);
        yield return answer;
        if (answer.IsOk)
            yield return Flow.Of(static done => MessageAssist.Open((_, _) => done()));
        flow.End(true);
    }
}
