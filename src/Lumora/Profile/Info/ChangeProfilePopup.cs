/*
 * Keeps the player's choice among the given artists as an index. Each change goes through
 * SelectedIndex, which also sets the OK button and refreshes the list, whose items ask IsSelected
 * for their mark.
 */
namespace Lumora;

/// <summary>Portraits of artists, of which the player takes one.</summary>
public sealed class ChangeProfilePopup : Popup<ChangeProfilePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public ArtistControl.Data[] artists = [];

        /// <summary>-1 for none.</summary>
        public int selectedIndex = -1;
    }

    public RecyclingList items = null!;

    /// <summary>-1 for none, which cannot be confirmed.</summary>
    public int SelectedIndex
    {
        get;
        set
        {
            // With five artists 9 becomes 4 and -7 becomes -1; without artists the result is -1.
            field = Math.Clamp(value, -1, Given.artists.Length - 1);
            BtnOkEnable = field >= 0;
            items.Refresh();
        }
    } = -1;

    public bool IsSelected(ArtistControl.Data artist) => Given.artists.ElementAtOrDefault(SelectedIndex) == artist;

    public void Select(ArtistControl.Data artist)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SelectedIndex = Array.IndexOf(Given.artists, artist);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        items.Show(Given.artists, toStart: true);
        // Comes after the list has its artists, and sets the OK button even when the index is -1.
        SelectedIndex = Given.selectedIndex;
    }
}
