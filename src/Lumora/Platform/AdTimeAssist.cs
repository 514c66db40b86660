namespace Lumora;

/// <summary>Says how long it takes until there is a free gift again, and closes when it is there.</summary>
public static class AdTimeAssist
{
    /// <returns>Confirmed by a player who would rather go to the shop.</returns>
    public static PopupAnswer Open(ADType type) => ViewControl.Ask("Custom/Popup_AdTime", new AdTimePopup.Params { end = ADControl.RemainingTime(type) });

    [Sample("Custom/Popup_AdTime")]
    private static Popup.Params Sample() => new AdTimePopup.Params { end = TimeControl.CurrentTime.AddHours(5.3) };
}
