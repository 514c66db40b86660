using System.Globalization;

namespace Lumora;

/// <summary>How many cards of a set a deck needs for each of the set's levels, and which one it has reached.</summary>
public sealed class CardThemeInfoView : View
{
    private const int StepText = 50303005;

    public Box[] slots = [];
    public Text[] texts = [];

    /// <summary>Of a step, and of the one that is reached.</summary>
    public Color fill, reachedFill, text, reachedText;

    public void Refresh(int memberCount, int themeLevel)
    {
        for (int i = 0; i < slots.Length; i++)
        {
            int cards = CardsOf(i);
            // Fewer than three members skip levels.
            slots[i].Object.SetActive(i == slots.Length - 1 || cards < CardsOf(i + 1));
            texts[i].Value = string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(StepText), cards, i + 1);
            bool isReached = i == themeLevel - 1;
            slots[i].Color = isReached ? reachedFill : fill;
            texts[i].Color = isReached ? reachedText : text;
        }

        int CardsOf(int step) => (int)MathF.Ceiling(memberCount / (float)slots.Length * (step + 1));
    }
}
