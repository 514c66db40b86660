namespace Lumora;

internal static partial class Features
{
    /// <summary>Pictures, names and messages.</summary>
    private static Feature Profile => new()
    {
        Tables =
        [
            new(ProfileControl.Open, ProfileControl.Close),
            new(SpecialUserControl.Open, SpecialUserControl.Close),
            new(ShareHashtagControl.Open, ShareHashtagControl.Close),
        ],
        Login =
        [
            new("profile pictures", UserControl.GetBuyProfileImage),
            new("own card", UserControl.GetMyInfo),
        ],
        Logout = [MessageControl.Close, InfoAssist.Close],
        Pushes =
        {
            ["sendCardPackInPostBox"] = static _ => MessageControl.OnNewMessage(),
        },
    };
}
