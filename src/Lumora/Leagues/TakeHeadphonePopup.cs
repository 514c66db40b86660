/*
 * Fills the popup with the sender's face and name and a localized sentence about them, then plays
 * the card sound; it reads everything from the Ranking in Params, which whoever opens the popup
 * sets beforehand.
 */
using System.Globalization;

namespace Lumora;

/// <summary>Brings a headphone from a rival who has passed the player.</summary>
public sealed class TakeHeadphonePopup : Popup<TakeHeadphonePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public Ranking sender = new();
    }

    private const int Message = 120403001;

    public Profile profile = null!;
    public Text nickname = null!, explanation = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(ViewControl.ToProfilePath(Given.sender.ProfileCode));
        nickname.Value = Given.sender.Name;
        explanation.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Message), Given.sender.Name);
        SoundFx.Play(AssetControl.SOUND_CARDRECIEVE);
    }
}
