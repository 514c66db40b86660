using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>How many tickets the player has, and how some of them go.</summary>
public sealed class TicketCounter : Component
{
    /// <summary>Says how many go.</summary>
    public Text minus = null!;

    private RollingNumber Number => Object.Get<RollingNumber>()!;

    public void Show(long count) => Number.Value = count;

    /// <summary>A task that lasts as long as there is something to see. The player's own state stays as it is.</summary>
    public IEnumerator Spend(int count, int spent)
    {
        AnimationPlayer player = Object.Get<AnimationPlayer>()!;
        Show(count);
        player.Play("Count");
        yield return Until.True(() => !player.IsPlaying);
        minus.Value = string.Create(CultureInfo.InvariantCulture, $"-{spent}");
        Show(count - spent);
        player.Play("Minus");
        yield return Until.True(() => !player.IsPlaying);
    }
}
