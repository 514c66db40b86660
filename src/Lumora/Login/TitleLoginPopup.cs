namespace Lumora;

/// <summary>Asks a player without an account how to begin.</summary>
public sealed class TitleLoginPopup : Popup
{
    /// <summary>What is chosen.</summary>
    public enum LOGIN_INDEX
    {
        Membership,
        Guest = 2,
    }

    public Toggle membership = null!;

    protected override void OnAnswer() => Answer.selectedButtonIndex = (int)(membership.IsOn ? LOGIN_INDEX.Membership : LOGIN_INDEX.Guest);
}
