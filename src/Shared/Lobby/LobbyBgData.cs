namespace Lumora;

/// <summary>A background of the lobby. Names are text codes, colours RRGGBBAA.</summary>
public sealed class LobbyBgData : IAsset
{
    public int groupID;
    public string bgImageSmall = "", bgImageLarge = "";
    public string productBgColor = "", productFontColor = "";
    public int bgName;
    public int itemName;
    public string analyticsData = "";
}
