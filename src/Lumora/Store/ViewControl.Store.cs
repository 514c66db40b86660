namespace com.vexmoor.project.app.control;

public static partial class ViewControl
{
    /// <summary>Asks before something is bought. Who confirms although there is too little wants to get more.</summary>
    public static PopupAnswer OpenStoreBuyPopup(StoreBuyPopup.Params p) => Ask(p.IsPayShortage ? "Custom/Popup_Store_Buy_Short" : "Custom/Popup_Store_Buy", p);
}
