/*
 * Shows one artist in the list of ChangeProfilePopup and passes a press on to that popup, which
 * alone keeps the choice.
 */
namespace Lumora;

/// <summary>The portrait of an artist to choose.</summary>
public sealed class ChangeProfileItem : Component, ICell<ArtistControl.Data>
{
    public Profile profile = null!;
    public Text artistName = null!;

    private ArtistControl.Data? artist;

    private ChangeProfilePopup? List => Object.GetInParents<ChangeProfilePopup>();

    public void Show(ArtistControl.Data item)
    {
        artist = item;
        artistName.Value = item.Name;
        profile.UpdateFace(item.ProfileImagePath);
        // Asks the popup each time it is shown, so the mark follows the present choice.
        profile.UpdateTier(List?.IsSelected(item) == true ? 1 : 0);
    }

    // Called by the layout.
    private void OnPress()
    {
        if (artist is not null)
            List?.Select(artist);
    }
}
