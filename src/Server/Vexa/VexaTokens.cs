namespace Lumora.Server;

/// <summary>
/// What lets somebody into an account without its password: a token for a week, and another that gets the next one. The old
/// pair stays good until the new one is used: the answer that brought it may have been lost.
/// </summary>
public sealed class VexaTokens(Call call)
{
    private const long Life = 7 * ServerTime.Day, RefreshLife = 180 * ServerTime.Day;

    private PlayerStore Store => call.Store;

    /// <param name="account">Whom it lets in.</param>
    /// <param name="before">The token that has asked for it.</param>
    public TokenInfo Create(long account, string? before = null)
    {
        Store.Execute("DELETE FROM vexaToken WHERE expires < ?1", call.Time.Now - RefreshLife);
        return new()
        {
            access_token = Add(account, Life, isRefresh: false, null),
            refresh_token = Add(account, RefreshLife, isRefresh: true, before),
            expires_in = (ulong)(Life / 1000),
        };
    }

    /// <exception cref="Refusal">It has run out, or is none.</exception>
    public TokenInfo Refresh(string token)
    {
        long account = Find(token, isRefresh: true) ?? throw new Refusal(VexaCode.REFRESH_TOKEN_EXPIRED);
        Store.Execute("DELETE FROM vexaToken WHERE hash = (SELECT before FROM vexaToken WHERE hash = ?1)", SecretText.Hash(token));
        return Create(account, token);
    }

    /// <returns>The account; null when the token has run out.</returns>
    /// <exception cref="Refusal">It is none.</exception>
    public long? Check(string token)
    {
        long account = Store.Find<long>("SELECT account FROM vexaToken WHERE hash = ?1 AND isRefresh = 0", SecretText.Hash(token));
        return account == 0 ? throw new Refusal(VexaCode.TOKEN_VERITY_FAILED) : Find(token, isRefresh: false);
    }

    private long? Find(string token, bool isRefresh)
        => Store.Find<long?>("SELECT account FROM vexaToken WHERE hash = ?1 AND isRefresh = ?2 AND expires > ?3",
            SecretText.Hash(token), isRefresh, call.Time.Now);

    private string Add(long account, long life, bool isRefresh, string? before)
    {
        string token = SecretText.Make();
        Store.Execute("INSERT INTO vexaToken (hash, account, isRefresh, expires, before) VALUES (?1, ?2, ?3, ?4, ?5)",
            SecretText.Hash(token), account, isRefresh, call.Time.Now + life, before is null ? null : SecretText.Hash(before));
        return token;
    }
}
