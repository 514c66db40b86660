namespace Lumora.Server.Calls;

/// <summary>What reaches the game from outside, and what it tells of itself.</summary>
public sealed class TervikCmd(Call call)
{
    /// <param name="host">The first word of the link that opened the game.</param>
    public void takeURLSchemeReward(string host) => new Letters(call).SendFor(host);

    /// <summary>To the terms, in milliseconds since 1970.</summary>
    public void storeUserAgreedAt(long time) => call.Player.Account.AgreedAt = time;

    /// <summary>Nobody counts downloads: songs come from the server itself.</summary>
    public void createMusicDownload(short music) { }

    /// <summary>No partner advertises here.</summary>
    public bool checkAd() => false;

    public void takeAdReward(bool isTake) => throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
}
