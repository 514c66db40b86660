/*
 * Puts one RewardPopup.Line into its picture and two texts.
 */
using System.Globalization;

namespace Lumora;

/// <summary>A line below a reward.</summary>
public sealed class RewardLine : Component
{
    public Image picture = null!;
    public Text heading = null!, bonus = null!;

    public void Show(RewardPopup.Line line)
    {
        picture.Sprite = VectorArt.Get($"icons/{line.Icon}");
        heading.Value = line.Text;
        // Only a bonus above zero is written, so 1200 reads "+1,200".
        bonus.Value = line.Bonus > 0 ? line.Bonus.ToString("+#,0", CultureInfo.InvariantCulture) : "";
    }
}
