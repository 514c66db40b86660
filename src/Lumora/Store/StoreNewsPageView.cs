/*
 * Fills its cells from one chunk of banners, which StorePopup cuts to the length of Banners; a
 * chunk of one leaves the second cell hidden.
 */
namespace Lumora;

/// <summary>Banners that are seen together.</summary>
public sealed class StoreNewsPageView : Component, ICell<StoreNewsControl.Data[]>
{
    public const int Banners = 2;

    public StoreNewCellView[] banners = [];

    public void Show(StoreNewsControl.Data[] item)
    {
        for (int i = 0; i < banners.Length; i++)
        {
            banners[i].Object.SetActive(i < item.Length);
            if (i < item.Length)
                banners[i].Show(item[i]);
        }
    }
}
