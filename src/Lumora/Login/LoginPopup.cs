namespace Lumora;

/// <summary>Asks for a name or an address, and the password.</summary>
public sealed class LoginPopup : InputPopup
{
    public string Email => GetInputString(0);

    public string Password { get => GetInputString(1); set => SetInputString(1, value); }

    /// <summary>Called by the layout.</summary>
    /// <param name="hasName">There is a name besides the address, which can be forgotten too.</param>
    public void OnForgotten(bool hasName)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(ForgottenAssist.Open(hasName));
    }
}
