namespace Lumora;

/// <summary>Somebody's card book, as the server sends it.</summary>
public sealed class CardBookInfo
{
    public List<CardBookCardData> cardList = [];
    public List<CardBookThemePointData>? themePointList;

    /// <summary>The rungs of both ladders that come next; 0 when all are done.</summary>
    public short cardRewardCode, themeRewardCode;
    public int totalBuff;
}
