namespace Lumora;

internal static partial class Features
{
    private static Feature Help => new()
    {
        Tables =
        [
            new(HelpControl.Open, HelpControl.Close),
            new(PopupHelpControl.Open, PopupHelpControl.Close),
            new(GuideControl.Open, GuideControl.Close),
        ],
    };
}
