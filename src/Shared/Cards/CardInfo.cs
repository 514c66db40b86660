namespace Lumora;

/// <summary>An owned card as others see it; -1 where there is none.</summary>
public sealed class CardInfo
{
    public long cardObejctID = -1;
    public int cardID = -1;
    public int cardGrade = -1;
    public int cardLevel = -1;
}
