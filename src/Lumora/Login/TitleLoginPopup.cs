namespace Lumora;

/// <summary>Asks a player without an account how to begin.</summary>
public sealed class TitleLoginPopup : Popup
{
    /// <summary>What is chosen.</summary>
    public enum LOGIN_INDEX
    {
        Membership,
        Guest = 2,
        VexaAccount = 5,
    }

    public Toggle membership = null!, vexaAccount = null!;

    /// <summary>Called by the layout.</summary>
    public void OnWay() => SoundFx.Play(AssetControl.SOUND_SELECT);

    protected override void OnAnswer()
        => Answer.selectedButtonIndex = (int)(membership.IsOn ? LOGIN_INDEX.Membership : vexaAccount.IsOn ? LOGIN_INDEX.VexaAccount : LOGIN_INDEX.Guest);
}
