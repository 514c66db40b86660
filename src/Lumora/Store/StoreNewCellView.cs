namespace Lumora;

/// <summary>A banner on the shop's first page; it leads to the menu that it speaks of.</summary>
public sealed class StoreNewCellView : Component
{
    public Image image = null!;

    public StoreNewsControl.Data Banner { get; private set; } = null!;

    public void Show(StoreNewsControl.Data item)
    {
        Banner = item;
        DeliveredPicture.On(image).Show(item.ProductImagePath);
    }
}
