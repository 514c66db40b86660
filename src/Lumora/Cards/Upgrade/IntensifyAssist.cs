using System.Collections;

namespace Lumora;

/// <summary>Leads through the upgrade of a card, and on to the groups of the card book that rise with it.</summary>
public static class IntensifyAssist
{
    public enum RESULT
    {
        /// <summary>The player has left it, or it could not be done.</summary>
        None,
        Refresh,

        /// <summary>The card has reached its highest level.</summary>
        MaxLevel,

        /// <summary>It costs more rhythm points than there are, and the player wants some.</summary>
        NotEnough = 4,
    }

    public static Flow<RESULT> Open(IntensifyOffer offer, Action<RESULT>? callback = null) => Flow.Run<RESULT>(flow => Steps(flow, offer), callback);

    private static IEnumerator Steps(Flow<RESULT> flow, IntensifyOffer offer)
    {
        if (offer.Card is not { } card || offer.Materials.Count == 0)
            yield break;
        if (UserControl.RhythmPoint < offer.Price)
        {
            Flow<bool> told = Flow.Of(ViewControl.OpenRhythmPointShortagePopup);
            yield return told;
            flow.End(told.Answer ? RESULT.NotEnough : RESULT.None);
            yield break;
        }

        List<WWWFile.DownloadPath> paths = [];
        card.ExtractLargeImagePath(paths);
        foreach (InventoryControl.CardItem material in offer.Materials)
            material.ExtractSmallImagePath(paths);
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(paths, done)));

        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Card_Intensify", new CardIntensifyPopup.Params
        {
            offer = offer,
            onEventTry = done => InventoryControl.Intensify(card, [.. offer.Materials], offer.Prices, offer.Rates, done),
        });
        yield return answer;
        if (!answer.IsOk)
            yield break;
        yield return Flow.Of(done => ViewControl.OpenCardBookGradeupPopup(done, showGradeUp: true));
        flow.End(card.IsMaxLevel ? RESULT.MaxLevel : RESULT.Refresh);
    }
}
