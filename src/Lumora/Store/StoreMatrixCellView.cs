namespace Lumora;

/// <summary>A cell of a page: one large product, or two small ones.</summary>
public sealed class StoreMatrixCellView : Component, ICell<StoreMatrixCellView.Cell>
{
    public sealed record Cell(StoreProduct First, StoreProduct? Second);

    public StoreItem large = null!;
    public StoreItem[] small = [];

    /// <summary>The cells for products of which the large ones come first.</summary>
    public static List<Cell> CellsOf(List<StoreProduct> products)
        => [.. products.Where(static it => it.IsLarge).Select(static it => new Cell(it, null)),
            .. products.Where(static it => !it.IsLarge).Chunk(2).Select(static it => new Cell(it[0], it.ElementAtOrDefault(1)))];

    public void Show(Cell item)
    {
        Show(large, item.First.IsLarge ? item.First : null);
        Show(small[0], item.First.IsLarge ? null : item.First);
        Show(small[1], item.Second);
    }

    private static void Show(StoreItem place, StoreProduct? product)
    {
        place.Object.SetActive(product is not null);
        if (product is not null)
            place.Show(product);
    }
}
