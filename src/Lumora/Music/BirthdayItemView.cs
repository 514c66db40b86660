/*
 * Fills one list cell with a singer's face, name, birthday with its bonus, and period, all taken
 * from the item given to Show.
 */
using System.Globalization;

namespace Lumora;

/// <summary>A singer whose birthday is celebrated.</summary>
public sealed class BirthdayItemView : Component, ICell<ArtistControl.Data>
{
    private const int Bonus = 120806003;

    public Profile profile = null!;
    public Text heading = null!, detail = null!, period = null!;

    public void Show(ArtistControl.Data item)
    {
        profile.UpdateFace(item.ProfileImagePath);
        // The position's number is added to TextCodes.Positions to find its word; without a
        // position the name stands alone, with no brackets.
        heading.Value = item.Position is { } position ? $"{item.Name} ({LocaleControl.GetString(TextCodes.Positions + (int)position)})" : item.Name;
        detail.Value = $"{item.BirthdayInWords}  {string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Bonus), GameControl.BirthdayBonusValue)}";
        period.Value = item.AnniversaryPeriod;
    }
}
