/*
 * Replaces a purchase by a question and a jump: Buy runs Lead, which asks with the product's name
 * and description and, on OK, opens the row's sku as a link.
 */
using System.Collections;

namespace Lumora;

/// <summary>What nobody pays for: it leads to a place where the player can win it.</summary>
public abstract class LinkedProduct(IOrderedStoreRealMoneyAsset row, string folder) : StoreProduct(row, folder)
{
    private const int Kind = 62503001, Go = 40103082, Cancel = 60204002;

    public override string CallText => LocaleControl.GetString(Go);

    public override StoreBuyPopup.Price[] Prices => [];

    protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.NONE;

    protected override Dictionary<short, long> Counts => StoreControl.DiamondCountMap;

    /// <summary>
    /// Buy is overridden without calling its base, so it does not come here; any other caller that
    /// tries to order gets the exception.
    /// </summary>
    protected override NetworkHandler Order() => throw new InvalidOperationException("It is not sold");

    /// <summary>Leads there, and answers when the player comes back.</summary>
    public override Flow<int> Buy() => Flow.Run<int>(_ => Lead());

    private IEnumerator Lead()
    {
        PopupAnswer sure = ViewControl.Ask("System/Popup_Notice_2Btn", new()
        {
            icon = LocaleControl.GetString(Kind),
            title = Name,
            message = Description,
            btnOkText = CallText,
            btnCancelText = LocaleControl.GetString(Cancel),
        });
        yield return sure;
        // A sku that is null or no absolute URI ends the flow with nothing opened. Otherwise the
        // flow waits until OpenUri calls back, and ignores what it answers.
        if (sure.IsOk && Uri.TryCreate(row.sku, UriKind.Absolute, out Uri? link))
            yield return Flow.Of(done => UriExecuteControl.OpenUri(link, external: false, _ => done()));
    }
}
