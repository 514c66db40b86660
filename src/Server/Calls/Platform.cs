namespace Lumora.Server.Calls;

/// <summary>What the game asks before anybody is logged in.</summary>
public sealed class Platform(Call call)
{
    [OpenCall]
    public long getTimestamp() => call.Time.Now;

    [OpenCall]
    public string getClientIP() => "127.0.0.1";

    [OpenCall]
    public object getRegion() => new { region = "KR", isStreaming = false };

    /// <summary>The list of all data tables; the game compares their versions itself.</summary>
    [OpenCall]
    public object checkAssetBundle(int version) => call.World.Manifest;
}
