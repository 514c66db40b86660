using System.Collections;

namespace Lumora;

/// <summary>Lets the player choose the colours of their card.</summary>
public static class ChangeInfoPopupColorAssist
{
    /// <summary>Says that a part of the card is changed by a text.</summary>
    internal const int NoNumber = -2;

    public static PopupAnswer Open() => ViewControl.Ask("Custom/Popup_Info_ChangeColor", new PlayerPagePopup.Params());

    /// <summary>Answers 1000, or why the first of them could not be saved.</summary>
    public static Flow<int> Save(string top, string bottom) => Flow.Run<int>(flow => Saving(flow, top, bottom));

    private static IEnumerator Saving(Flow<int> flow, string top, string bottom)
    {
        foreach ((PlayerInfoCategory part, string before, string color) in new[]
        {
            (PlayerInfoCategory.InfoPopupTopColor, UserControl.InfoPopupTopColor, top),
            (PlayerInfoCategory.InfoPopupBottomColor, UserControl.InfoPopupBottomColor, bottom),
        })
        {
            if (color == before)
                continue;
            Flow<int> change = Flow.Of<int>(done => UserControl.ChangeMyInfo(part, NoNumber, color, done));
            yield return change;
            if (change.Answer != GameControl.Succeeded)
            {
                flow.End(change.Answer);
                yield break;
            }
        }
        flow.End(GameControl.Succeeded);
    }
}
