using System.Globalization;
using PaymentCash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>Writes into the text on its object when the next free headphone comes, and that there is no room for more.</summary>
public sealed class BalanceLimit : Component
{
    private const int Full = 43003034;

    /// <summary>Headphones or microphones; other currencies know no limit.</summary>
    public PaymentCash.TYPE Currency;

    private bool IsFull => Currency == PaymentCash.TYPE.Mic ? UserControl.Mic >= UserControl.MaxMicCount
        : UserControl.Headphone >= UserControl.MaxRechagableHeadphone;

    protected override void Awake()
    {
        foreach (string what in new[] { "mic", "headphone", "remainingtime" })
            this.Listen<string, object[]>($"com.vexmoor.account.user.{what}", _ => Show());
        Show();
    }

    private void Show() => Object.Get<Text>()!.Value = IsFull ? LocaleControl.GetString(Full)
        : Currency == PaymentCash.TYPE.Mic ? ""
        : UserControl.HeadphoneRemainingTime.ToString("mm:ss", CultureInfo.InvariantCulture);
}
