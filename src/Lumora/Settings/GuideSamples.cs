namespace Lumora;

internal static class GuideSamples
{
    private const int Title = 31015009, Words = 31016011;

    [Sample("Custom/Popup_Full_Help")]
    private static Popup.Params FirstVisit() => new FullHelpPopup.Params { pages = [new() { description = Words }, new() { description = Words }] };

    [Sample("Custom/Popup_Help")]
    private static Popup.Params Help() => new HelpPopup.Params
    {
        help = new(new() { titleLocale = Title, description = [Words, Words] }),
    };
}
