namespace Lumora;

/// <summary>The missions. There are none yet.</summary>
public class MissionPopup : Popup
{
    public enum TAP
    {
        Daily,
        Weekly,
        Event,
        SpecialEvent,
    }
}
