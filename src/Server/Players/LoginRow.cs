namespace Lumora.Server;

/// <summary>What somebody logs in with.</summary>
/// <param name="Id">The number of the login.</param>
/// <param name="Player">Whom it lets in.</param>
/// <param name="Password">Its hash.</param>
public sealed record LoginRow(long Id, long Player, string Password);
