namespace Lumora;

/// <summary>So much of something: what tables promise, what the server gives and what a view shows.</summary>
/// <param name="Kind">What it is.</param>
/// <param name="Quantity">How much of it; of a card pack its cards.</param>
/// <param name="Code">Which one of its kind, where there are several. Tables of the game don't tell it.</param>
public sealed record Goods(PaymentCategory Kind, int Quantity = 1, int Code = 0)
{
    /// <summary>The extra resource that pictures it; 0 for none.</summary>
    public short Picture { get; init; } = GoodsCodes.PictureOf(Kind, Quantity);

    /// <summary>The same thing twice is one of them.</summary>
    public static Goods[] Together(IEnumerable<Goods> goods) =>
        [.. goods.GroupBy(static it => (it.Kind, it.Code)).Select(static it => new Goods(it.Key.Kind, it.Sum(static part => part.Quantity), it.Key.Code))];
}
