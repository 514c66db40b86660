namespace Lumora;

/// <summary>The card by which a player presents themselves to others.</summary>
public sealed class PlayerInfo
{
    /// <summary>The colours at its upper and its lower edge.</summary>
    public string? uiColorTop, uiColorBottom;

    public CardInfo? repCardInfo;
    public int? repThemeCode;
    public List<CardInfo>? repThemeCardList;
    public short? repLobbyBgCode;
    public string? stateMsg;
}
