using System.Globalization;

namespace Lumora;

/// <summary>A membership: its picture, its name and how long it lasts.</summary>
public sealed class MembershipItem : Component, ICell<MembershipInfo>
{
    private const int DaysLeft = 70001005;

    public Text textName = null!, textRemainDays = null!;
    public Image imageIcon = null!;

    public void Show(MembershipInfo item)
    {
        CardPackYearControl.Data? product = CardPackYearControl.Find(item.Product);
        textName.Value = product?.Name ?? "";
        // The day that has just brought its gift counts too.
        textRemainDays.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DaysLeft), item.Remaining + 1);
        DeliveredPicture.On(imageIcon).Show(product?.Icons.FirstOrDefault());
    }
}
