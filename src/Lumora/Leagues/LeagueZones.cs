using System.Globalization;

namespace Lumora;

/// <summary>Tells which places of a class rise at the end of the week, and which fall.</summary>
public sealed class LeagueZones : Component
{
    private const int Promotion = 91000122, Relegation = 91000123;

    public SceneObject promotion = null!, relegation = null!;
    public Text promotionText = null!, relegationText = null!;

    /// <param name="rules">Of the class; null tells nothing.</param>
    /// <param name="places">Players in the group.</param>
    public void Show(LeagueWeeklyInfoControl.Data? rules, int places)
    {
        int promoted = rules?.Promote ?? 0, relegated = rules?.Degrade ?? 0;
        promotion.SetActive(promoted > 0);
        relegation.SetActive(relegated > 0);
        promotionText.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Promotion), promoted);
        relegationText.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Relegation), places - relegated + 1, places);
    }
}
