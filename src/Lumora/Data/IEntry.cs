namespace Lumora;

/// <summary>What a <see cref="Catalogue{K, Row, Data}"/> makes of a row.</summary>
public interface IEntry<Row, Data>
{
    static abstract Data Of(Row row);
}
