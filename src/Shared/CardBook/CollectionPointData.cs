namespace Lumora;

/// <summary>The points of a set whose cards have all reached a grade.</summary>
public sealed class CollectionPointData : IAsset
{
    /// <summary>1 for the points of sets.</summary>
    public short collectionPointType;
    public short? cardGrade;
    public int pointValue;
}
