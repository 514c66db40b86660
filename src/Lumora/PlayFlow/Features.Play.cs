/*
 * Bundles the open and close pairs of the play's tables with its stage status step at login.
 */
namespace Lumora;

internal static partial class Features
{
    /// <summary>
    /// Each read builds a new Feature.
    /// </summary>
    private static Feature Play => new()
    {
        Tables =
        [
            new(HiddenGameControl.Open, HiddenGameControl.Close),
            new(GameControl.Open, GameControl.Close),
        ],
        Login =
        [
            new("records", GameControl.GetStageStatus),
        ],
    };
}
