namespace Lumora;

/// <summary>A row of which the game reads nothing but the code yet.</summary>
public sealed class Coded<Row>(Row model) : IEntry<Row, Coded<Row>> where Row : IAsset
{
    public static Coded<Row> Of(Row row) => new(row);

    public short Code => model.code;
}
