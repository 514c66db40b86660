using System.Collections;

namespace Lumora;

/// <summary>Tells the player what a membership brings: when it begins, and on the second day that there is more each day.</summary>
public static class MembershipAssist
{
    /// <summary>As many gifts have come then.</summary>
    private const string SecondDay = "2";

    /// <param name="callback">Told whether there was something to tell.</param>
    public static Flow<bool> Open(Action<bool>? callback) => Flow.Run(Steps, callback);

    /// <summary>It was bought just now.</summary>
    /// <param name="product">Its row among the packs of the years.</param>
    public static IOperation? Welcome(int product) => CoroutineTaskManager.AddTask(WelcomeSteps(product));

    private static IEnumerator Steps(Flow<bool> flow)
    {
        DateTime now = TimeControl.CurrentTime;
        string[] products =
            [.. UserControl.LiveMemberships.Select(static it => it.membership).Where(static it => it.code == SecondDay).Select(static it => it.product)];
        if (Array.TrueForAll(products, it => new DateTime(UserControl.GetLastTimeMembership(it)).Date == now.Date))
            yield break;
        foreach (string product in products)
            UserControl.SetLastTimeMembership(product, now.Ticks);
        yield return CoroutineTaskManager.AddTask(LeadToMailbox(ViewControl.Ask(PopupCodes.MEMBERSHIP_GIFT)));
        flow.End(true);
    }

    /// <summary>The server sends the first gift when it is asked what runs.</summary>
    private static IEnumerator WelcomeSteps(int product)
    {
        yield return LoadingIndicator.While(Flow.Of<int>(StoreControl.GetMembership));
        string name = CardPackYearControl.Find(product)?.Name ?? "";
        yield return CoroutineTaskManager.AddTask(LeadToMailbox(ViewControl.Ask(PopupCodes.MEMBERSHIP_BEGUN, name)));
    }

    private static IEnumerator LeadToMailbox(PopupAnswer notice)
    {
        yield return notice;
        if (notice.IsOk)
            yield return Flow.Of(static done => MessageAssist.Open((_, _) => done()));
    }
}
