/*
 * Feeds made-up values to the reward popup and to reward views already built in a scene object.
 */
namespace Lumora;

internal static class RewardSamples
{
    /// <summary>
    /// The type is left at Diamond, the first of its enum, which selects the layout
    /// "Rewards/Diamond".
    /// </summary>
    [Sample("Custom/Popup_Reward")]
    private static Popup.Params Diamonds() => new RewardPopup.Params { icon = LocaleControl.GetString(30122001), value = 100 };

    [Sample("Show/Rewards")]
    private static void Kinds(SceneObject shown)
    {
        foreach (RewardView kind in shown.GetAllInChildren<RewardView>())
        {
            // All kinds get the same values, except that names with "RhythmPoint" get two bonus
            // lines.
            kind.Show(new()
            {
                value = 1200,
                detail = LocaleControl.GetString(186001007),
                lines = kind.Name.Contains("RhythmPoint") ? [new("fire", LocaleControl.GetString(100703017), 300, Counts: true),
                    new("trophy", LocaleControl.GetString(100703020), 100)] : [new("star", "a")],
                pictures = [null, null, null, null],
            });
            kind.StartTask(kind.Arrive());
        }
    }
}
