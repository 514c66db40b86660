/*
 * Runs Steps as a coroutine behind the Flow that Open returns. Steps gets a plan and settles the
 * network first, and ends with true when nothing is missing. Each round after that asks the
 * question, checks the connection and runs the download beside a gauge popup; the two share
 * progress, hasFailed and the popup's Params through closures. A round ends with the bar's answer
 * or, after a failure, leads to another if the player agrees. A refusal in any popup but the bar
 * leaves Steps without a call to flow.End.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>
/// Leads the player through the download of what a feature needs: network, question, bar, and another try when it fails.
/// It answers whether everything is there.
/// </summary>
internal static class InstallFlow
{
    private const int Kind = 120701001, DoneKind = 120801001;

    /// <summary>The screen stays locked for a moment after a download, so that no finger hits what comes next.</summary>
    private const float PauseSeconds = 1;

    /// <param name="plan">Asked again at each start; null when nothing is missing.</param>
    /// <param name="callback">Gets the answer; at once when nothing is missing.</param>
    public static Flow<bool> Open(Func<InstallPlan?> plan, Action<bool>? callback) => Flow.Run(flow => Steps(flow, plan), callback);

    private static IEnumerator Steps(Flow<bool> flow, Func<InstallPlan?> makePlan)
    {
        InstallPlan? plan = makePlan();
        // Wi-Fi skips the loop. On mobile data one OK is enough and breaks out; without a
        // connection, OK makes the plan anew and looks again, until there is a network or the
        // player gives up.
        while (plan is not null && NetworkStatusCheck.GetNetworkType() is var network and not NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI)
        {
            bool isMobile = network == NetworkStatusCheck.NETWORK_STATUS_TYPE.MOBILE;
            PopupAnswer goesOn = new(isMobile ? ViewControl.OpenDownloadByDataWarningPopup : ViewControl.OpenNetworkNotConnectedPopup);
            yield return goesOn;
            if (!goesOn.IsOk)
                yield break;
            if (isMobile)
                break;
            plan = makePlan();
        }
        if (plan is null)
        {
            flow.End(true);
            yield break;
        }

        while (true)
        {
            PopupAnswer isWanted = plan.Ask(URLsControl.GetFileSize(plan.Files));
            yield return isWanted;
            if (!isWanted.IsOk)
                yield break;
            while (!NetworkStatusCheck.CheckStatus())
            {
                PopupAnswer again = new(ViewControl.OpenNetworkNotConnectedPopup);
                yield return again;
                if (!again.IsOk)
                    yield break;
            }

            // Declared inside the loop, so each try has its own pair, and a late report from a
            // failed download cannot move the bar of the next one.
            float progress = 0;
            bool hasFailed = false;
            GaugePopup.Params p = MakeBar(plan, () => progress);
            // Needs p to exist already: on success the callback writes the finished texts into it
            // and lets the back button count as OK.
            CancellableSignal download = AssetControl.Download(plan.Files, plan.Type, (share, isDone, isFailed) =>
            {
                (progress, hasFailed) = (share, isFailed);
                if (isDone && !isFailed)
                    (p.icon, p.title, p.message, p.backBtnIsOk) =
                        (LocaleControl.GetString(DoneKind), LocaleControl.GetString(plan.Words.Done), Tell(1, "P0"), true);
            });
            PopupAnswer bar = ViewControl.Ask("System/Popup_Gauge", p);
            yield return Until.True(() => hasFailed || bar.IsDone || bar.IsCancelled);
            if (!hasFailed)
            {
                // The bar may have been closed while files were still coming, so the download is
                // cancelled before the flow ends; a finished one passes here too.
                CancellableSignal.Cancel(download);
                if (bar.IsOk)
                    yield return Pause();
                flow.End(bar.IsOk);
                yield break;
            }
            // Its bar is full now, and its button would say that all is well.
            bar.Popup?.Abort();
            PopupAnswer retry = ViewControl.Ask("System/Popup_Gauge_Failed", new()
            {
                icon = LocaleControl.GetString(120901001),
                title = LocaleControl.GetString(120902001),
                message = LocaleControl.GetString(120903001),
                btnOkText = LocaleControl.GetString(120904001),
                btnCancelText = LocaleControl.GetString(120904002),
            });
            yield return retry;
            if (!retry.IsOk)
                yield break;
            // The next round starts with the question again, for the same plan; makePlan is not
            // asked a second time.
            yield return Pause();
        }
    }

    private static GaugePopup.Params MakeBar(InstallPlan plan, Func<float> progress) => new()
    {
        icon = LocaleControl.GetString(Kind),
        title = LocaleControl.GetString(plan.Words.Running),
        message = Tell(0, "P"),
        btnOkText = LocaleControl.GetString(plan.Words.Ok),
        btnCancelText = LocaleControl.GetString(plan.Words.Cancel),
        progressCallback = popup =>
        {
            popup.MessageString = Tell(progress(), "P");
            return progress();
        },
        delayTime = 0.1f,
        displayTerm = ViewControl.LoadingTipTerm,
        delegateTipMessage = plan.Tip,
    };

    /// <summary>
    /// With the invariant culture 0.425 reads "42.50 %" in the format "P", and 1 reads "100 %" in
    /// "P0", whatever the player's language.
    /// </summary>
    private static string Tell(float share, string format) => share.ToString(format, CultureInfo.InvariantCulture);

    private static IOperation Pause() => LoadingIndicator.While(Flow.Of(static done => Wait.Active(PauseSeconds, isUsingLock: true, _ => done())));
}
