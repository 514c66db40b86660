namespace Lumora;

/// <summary>A series of daily rewards as the server sends it; the numbers come as texts.</summary>
public sealed class MembershipReward
{
    /// <summary>Rewards received so far.</summary>
    public string code = "";
    public string product = "";
    public string totalCount = "";
    public long lastUpdate;
}
