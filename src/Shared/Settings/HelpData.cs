namespace Lumora;

/// <summary>An entry of the guide.</summary>
public sealed class HelpData : IAsset, ISorted
{
    /// <summary>A <see cref="GuideGroup"/>.</summary>
    public short group;
    public long groupName;
    public long tabTitle;
    public long contentTitle;

    /// <summary>A list of <see cref="GuidePage"/> in JSON for each language.</summary>
    public string contentsKR = "[]", contentsTW = "[]", contentsJP = "[]";
    public short index { get; set; }
}
