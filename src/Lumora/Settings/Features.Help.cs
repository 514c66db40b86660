/*
 * Pairs opening with closing for the popup help and guide tables.
 */
namespace Lumora;

internal static partial class Features
{
    private static Feature Help => new()
    {
        Tables =
        [
            new(PopupHelpControl.Open, PopupHelpControl.Close),
            new(GuideControl.Open, GuideControl.Close),
        ],
    };
}
