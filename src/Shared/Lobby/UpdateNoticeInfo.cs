namespace Lumora;

/// <summary>A page of what is new in the game.</summary>
public sealed class UpdateNoticeInfo : IAsset, ITiming
{
    public Language targetLanguage;
    public short index;
    public string image = "", title = "", description = "";
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
