namespace Lumora;

/// <summary>What a set of cards has earned.</summary>
public sealed class CardBookThemePointData
{
    public int groupID, themeID;
    public int themePoint;
}
