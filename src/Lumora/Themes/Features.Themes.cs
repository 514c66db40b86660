namespace Lumora;

internal static partial class Features
{
    /// <summary>Live themes and artist packs.</summary>
    private static Feature Themes => new()
    {
        Tables =
        [
            new(LiveThemeDataControl.Open, LiveThemeDataControl.Close),
            new(LiveThemeGifDataControl.Open, LiveThemeGifDataControl.Close),
            new(LiveThemeCardDataControl.Open, LiveThemeCardDataControl.Close),
            new(LiveThemeSoundDataControl.Open, LiveThemeSoundDataControl.Close),
            new(LiveThemePackageDataControl.Open, LiveThemePackageDataControl.Close),
            new(ArtistPackDataControl.Open, ArtistPackDataControl.Close),
            new(ArtistStoreDataControl.Open, ArtistStoreDataControl.Close),
        ],
        Login =
        [
            new("live themes", LiveThemeControl.GetList),
            new("artist packs", ArtistPackDataControl.GetMyArtistPack),
        ],
        Logout = [LiveThemeControl.Close],
    };
}
