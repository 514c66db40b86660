namespace Lumora.Server;

/// <summary>
/// The players whom accounts of the account service let in. A game can be killed before it has stored how its player logs in
/// from now on, so the old way ends only when the new one is used: a guest's password with the first login by the service,
/// and the link with the first call after the player has asked for its end.
/// </summary>
public sealed class VexaLinks(Call call)
{
    private const int New = 1, Used = 2;
    internal const int Ending = 3;

    private PlayerStore Store => call.Store;

    private Accounts Accounts => new(Store, call.Time);

    /// <summary>Whether the account service lets this player in.</summary>
    public bool Has(long player) => Store.Find<long>("SELECT id FROM vexa WHERE player = ?1", player) != 0;

    /// <summary>Whether nothing else lets this player in any more.</summary>
    public static bool IsUsed(PlayerStore store, long player) => store.Find<long>("SELECT id FROM vexa WHERE player = ?1 AND link = ?2", player, Used) != 0;

    /// <exception cref="Refusal">The token has run out, or is none.</exception>
    public VexaRow Find(string token)
    {
        try
        {
            long account = new VexaTokens(call).Check(token) ?? throw new Refusal(ResponseCode.VEXA_SSO_TOKEN_EXPIRED);
            return new VexaAccounts(call).Find(account)!;
        }
        catch (Refusal refusal) when (refusal.Code == VexaCode.TOKEN_VERITY_FAILED)
        {
            throw new Refusal(ResponseCode.VEXA_SSO_TOKEN_VERIFY_FAIL);
        }
    }

    /// <exception cref="Refusal">One of them has somebody else.</exception>
    public void Add(VexaRow account, long player)
    {
        if (account.Player == player)
            return;
        if (account.Player != 0)
            throw new Refusal(ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT);
        // One that was never used: the game was killed before it knew of it.
        Store.Execute("UPDATE vexa SET player = NULL, link = 0 WHERE player = ?1 AND link = ?2", player, New);
        if (Has(player) || !Accounts.IsGuest(player))
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        Store.Execute("UPDATE vexa SET player = ?2, link = ?3 WHERE id = ?1", account.Id, player, New);
    }

    /// <summary>The player comes in by the service: nothing else lets them in any more.</summary>
    public void Use(VexaRow account)
    {
        if (Store.Execute("UPDATE vexa SET link = ?2 WHERE id = ?1 AND link <> ?2", account.Id, Used) > 0)
            Accounts.Renew(account.Player);
    }

    /// <summary>The player will be a guest again.</summary>
    /// <returns>How they log in then.</returns>
    public DisconnectResponse Leave(long player)
    {
        Store.Execute("UPDATE vexa SET link = ?2 WHERE player = ?1", player, Ending);
        Authentication guest = Accounts.Renew(player);
        return new() { provider = guest.provider, accountCode = guest.userID, accessToken = guest.localPassword };
    }

    /// <summary>The player has called: the game knows how they log in now.</summary>
    public static void End(PlayerStore store, long player)
        => store.Execute("UPDATE vexa SET player = NULL, link = 0 WHERE player = ?1 AND link = ?2", player, Ending);
}
