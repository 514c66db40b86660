/*
 * Caps one currency's amount and hands it to the rolling counter on the same object, once on
 * waking and again after each message about that currency.
 */
using PaymentCash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>Keeps the counter that it lies on at what the player has of one currency.</summary>
public sealed class Balance : Component
{
    private const int MostCoins = 9_999_999, MostRhythmPoints = 999_999_999;

    public PaymentCash.TYPE Currency;

    protected override void Awake()
    {
        // The topic takes the enum member's name in lower case, so Headphone listens to a topic
        // ending in user.headphone; Currency must be set before this runs.
        this.Listen<string, object[]>($"com.vexmoor.account.user.{Currency}".ToLowerInvariant(), _ => Show());
        Show();
    }

    private void Show() =>
        Object.Get<RollingNumber>()!.Value = Math.Min(Amount, Currency == PaymentCash.TYPE.RhythmPoint ? MostRhythmPoints : MostCoins);

    private int Amount => Currency switch
    {
        PaymentCash.TYPE.Headphone => UserControl.Headphone,
        PaymentCash.TYPE.Mic => Math.Min(UserControl.Mic, UserControl.MaxMicCount),
        _ => PaymentCash.BalanceOf(Currency) ?? 0,
    };
}
