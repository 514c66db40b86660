namespace Lumora;

/// <summary>The shop. It has nothing to sell yet.</summary>
public class StorePopup : Popup;
