namespace Lumora;

/// <summary>The news that greet the player in the lobby. There are none yet.</summary>
public class EventBannersPopup : Popup;
