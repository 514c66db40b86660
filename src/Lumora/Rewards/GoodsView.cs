namespace Lumora;

/// <summary>So much of something: its sign, and how many.</summary>
public sealed class GoodsView : Component
{
    public Image sign = null!;
    public Text amount = null!;

    /// <param name="goods">Nothing hides it.</param>
    public void Show(Goods? goods)
    {
        Object.SetActive(goods is not null);
        if (goods is null)
            return;
        sign.Sprite = RewardLook.IconOf(goods.Kind);
        amount.SetNumber(goods.Quantity, "#,0");
    }
}
