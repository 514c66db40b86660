/*
 * Offers the card book and the live theme book, with marks read once at building; both buttons go
 * through Leave.
 */
namespace Lumora;

/// <summary>Asks which of the player's collections to open.</summary>
public sealed class SelectMyCollectionPopup : Popup
{
    public SceneObject cardBookNewMark = null!, liveThemeNewMark = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        cardBookNewMark.SetActive(CardBookControl.HasNewMark);
        liveThemeNewMark.SetActive(LiveThemeControl.IsNew);
    }

    // Called by the layout.
    private void OnCardBook() => Leave(ViewControl.OpenCardBook);

    private void OnLiveThemeBook() => Leave(ViewControl.OpenLiveThemeBook);

    private void Leave(Action open)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The popup closes first, because either way then leaves the current scene.
        Close();
        open();
    }
}
