/*
 * Shows the background picture, the artist's name and the theme's name of the card in Given.
 * OnBuild opens the movie only if StageOf finds its file, Update hands the player's current
 * texture to the movie image, and OnClose closes the player.
 */
namespace Lumora;

/// <summary>A card's stage over the whole screen, as it is seen behind a song.</summary>
public sealed class LiveThemeBackgroundPopup : Popup<LiveThemeBackgroundPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public LiveThemeCardDataControl.Data? card;
    }

    public RawImage background = null!, movie = null!;
    public Text artistName = null!, liveThemeName = null!;

    private MovieTexture player = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        player = movie.Object.Get<MovieTexture>()!;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(background).Show(Given.card?.ArtistBgImage);
        artistName.Value = Given.card?.ArtistData?.Name ?? "";
        liveThemeName.Value = Given.card?.LiveTheme?.LocaleName ?? "";
        if (LiveThemeMedia.StageOf(Given.card) is { } file)
            player.Open(file);
    }

    protected override void OnClose()
    {
        base.OnClose();
        player.Close();
    }

    /// <summary>
    /// Without a texture the movie image is switched off, so a card with no movie file shows its
    /// picture alone.
    /// </summary>
    protected override void Update() => (movie.Texture, movie.Enabled) = (player.Texture, player.Texture is not null);
}
