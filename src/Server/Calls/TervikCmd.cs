namespace Lumora.Server.Calls;

/// <summary>What reaches the game from outside.</summary>
public sealed class TervikCmd(Call call)
{
    /// <param name="host">The first word of the link that opened the game.</param>
    public void takeURLSchemeReward(string host) => new Letters(call).SendFor(host);
}
