namespace Lumora;

/// <summary>What a table says of a mission, whichever table it is.</summary>
public abstract class MissionRow(MissionAsset model)
{
    public short Code => model.code;

    public short Index => model.index;

    public string Name => LocaleControl.GetString(model.titleLocale);

    /// <summary>With places for what it asks for.</summary>
    public string Description => model.descLocale is { } text ? LocaleControl.GetString(text) : "";

    /// <summary>How often it has to be done.</summary>
    public int CompleteCount => model.value;

    public Goods? Reward => model.reward;

    public string ItemName => LocaleControl.GetString(model.itemName);

    /// <summary>Where it can be done, with places as above; null for none.</summary>
    public string? UriString => model.uri;

    public MissionDetailControl.Data? detailData { get; } = MissionDetailControl.Find(model.conditionCode);
}
