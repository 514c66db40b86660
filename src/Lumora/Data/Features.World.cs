namespace Lumora;

internal static partial class Features
{
    /// <summary>Settings, addresses, texts, and who makes the songs.</summary>
    private static Feature World => new()
    {
        Tables =
        [
            new(ConfiguredSettings.Open, null),
            new(URLsControl.Open, URLsControl.Close),
            new(LocalePopupControl.Open, LocalePopupControl.Close),
            new(ExtraResourceControl.Open, ExtraResourceControl.Close),
            new(CommonControl.Open, CommonControl.Close),
            new(InputControl.Open, InputControl.Close),
            new(ArtistControl.Open, ArtistControl.Close),
            new(MajorGroupControl.Open, MajorGroupControl.Close),
            new(GroupControl.Open, GroupControl.Close),
            new(MusicControl.Open, MusicControl.Close),
        ],
        Logout = [MusicControl.ForgetPlayer, GroupControl.ForgetPlayer],
    };
}
