namespace Lumora;

/// <summary>What cards of a grade are worth together; the code is a <see cref="CardGrade"/>.</summary>
public sealed class CardGradeBonusData : IAsset
{
    /// <summary>The weight of one card in the average of a deck.</summary>
    public float gradeValue;

    /// <summary>A deck with an average above the first and up to the second has this grade; -1 leaves a side open.</summary>
    public float? minGradeValue, maxGradeValue;
    public int abilityValue;

    /// <summary>Points of the card book.</summary>
    public int cardBookValue;
}
