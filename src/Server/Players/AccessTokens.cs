namespace Lumora.Server;

/// <summary>
/// Who has logged in may call: each login gives a random token, good for a day. The store knows only its hash.
/// </summary>
public sealed class AccessTokens(PlayerStore store, ServerTime time)
{
    private const long Life = ServerTime.Day, Remembered = 30 * ServerTime.Day;

    public string Create(long player)
    {
        string token = SecretText.Make();
        store.Execute("DELETE FROM token WHERE expires < ?1", time.Now - Remembered);
        store.Execute("INSERT INTO token (hash, player, expires) VALUES (?1, ?2, ?3)", SecretText.Hash(token), player, time.Now + Life);
        return token;
    }

    /// <returns>Whether the player has asked for the end of a link, as <see cref="VexaLinks"/> tells: every call looks here, on its way in.</returns>
    /// <exception cref="Refusal">The token is not this player's, it has run out, or the player has logged in elsewhere.</exception>
    public bool Check(long player, string token)
    {
        if (store.List($"""
            SELECT isReplaced, EXISTS (SELECT 1 FROM vexa WHERE player = ?2 AND link = {VexaLinks.Ending})
            FROM token WHERE hash = ?1 AND player = ?2 AND expires > ?3
            """,
            static row => (row.GetBoolean(0), row.GetBoolean(1)), SecretText.Hash(token), player, time.Now) is not [var (isReplaced, isLeaving)])
            throw new Refusal(ResponseCode.ACCESSTOKEN_EXPIRED);
        return isReplaced ? throw new Refusal(ResponseCode.DUPLICATE_LOGIN) : isLeaving;
    }

    /// <summary>
    /// The game begins to use its newest token. It names the one that it used until now, which stays good for calls
    /// already on their way; any other belongs to a game elsewhere and ends.
    /// </summary>
    public void Apply(string token)
    {
        if (store.Find<long>("SELECT player FROM token WHERE hash = ?1", SecretText.Hash(token)) is var player and not 0)
            store.Execute("""
                UPDATE token SET isReplaced = 1 WHERE player = ?1 AND hash <> ?2
                AND id <> (SELECT max(id) FROM token WHERE player = ?1)
                """, player, SecretText.Hash(token));
    }
}
