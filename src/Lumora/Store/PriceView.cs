using System.Globalization;

namespace Lumora;

/// <summary>A price, or what the player has of its currency.</summary>
public sealed class PriceView : Component
{
    public Image costIcon = null!;

    /// <summary>The price itself; how much there is now, in a sentence or alone; how much will be left.</summary>
    public Text? price, balance, costNow, costThen;

    /// <summary>Seen where there is too little.</summary>
    public SceneObject? lack;

    /// <param name="shown">No amount hides it.</param>
    public void Show(StoreBuyPopup.Price? shown)
    {
        Object.SetActive(shown is not null);
        if (shown is not { } it)
            return;
        costIcon.Sprite = RewardLook.IconOf(it.Currency);
        int now = PaymentCategoryControl.PaymentCash.BalanceOf(it.Kind) ?? 0;
        price?.Value = Written(it.Amount);
        balance?.Markup = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(it.IsCovered ? 40103612 : 40103613), Written(now));
        costNow?.Value = Written(now);
        costThen?.Value = Written(now - it.Amount);
        lack?.SetActive(!it.IsCovered);
        if (!it.IsCovered)
            Object.Get<AnimationPlayer>()?.Play("Shake");
    }

    private static string Written(int amount) => amount.ToString("#,0", CultureInfo.InvariantCulture);
}
