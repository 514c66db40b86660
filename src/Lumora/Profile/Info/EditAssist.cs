using System.Collections;

namespace Lumora;

/// <summary>Lets the player change what others see of them.</summary>
public static class EditAssist
{
    /// <returns>Answers where the player wants to go on, as backgrounds and cards are chosen elsewhere.</returns>
    public static Flow<EditPopup.WAY> Open() => Flow.Run<EditPopup.WAY>(Steps);

    private static IEnumerator Steps(Flow<EditPopup.WAY> flow)
    {
        PopupAnswer menu = ViewControl.Ask("Custom/Popup_Info_Edit");
        yield return menu;
        flow.End((menu.Popup as EditPopup)?.Way ?? EditPopup.WAY.Back);
    }
}
