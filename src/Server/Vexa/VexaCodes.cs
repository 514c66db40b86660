namespace Lumora.Server;

/// <summary>The six digits in a letter by which the owner of an account confirms the address. Each is good once and not for long.</summary>
public sealed class VexaCodes(Call call)
{
    private const int Codes = 1_000_000, MostTries = 5;
    private const long Life = 10 * ServerTime.Minute;

    private PlayerStore Store => call.Store;

    /// <summary>The earlier one ends.</summary>
    public string Create(VexaRow account)
    {
        string code = call.Dice.Throw(Codes).ToString("D6", CultureInfo.InvariantCulture);
        Store.Execute("INSERT OR REPLACE INTO vexaCode (account, hash, sent) VALUES (?1, ?2, ?3)", account.Id, Hash(account.Id, code), call.Time.Now);
        return code;
    }

    /// <summary>Confirms the address of the account to which the code was sent.</summary>
    /// <exception cref="Refusal">It is another one, was tried too often, or has run out.</exception>
    public void Take(string email, string code)
    {
        long account = Store.Find<long>("SELECT id FROM vexa WHERE email = ?1 AND isConfirmed = 0", email.ToLowerInvariant());
        string hash = Store.Find<string>("SELECT hash FROM vexaCode WHERE account = ?1 AND sent > ?2 AND tries < ?3", account, call.Time.Now - Life, MostTries)
            ?? throw new Refusal(VexaCode.VERIFY_CODE_EXPIRED);
        if (Hash(account, code) != hash)
        {
            Store.Execute("UPDATE vexaCode SET tries = tries + 1 WHERE account = ?1", account);
            throw new Refusal(VexaCode.VERIFICATION_CODE_IS_INVALID);
        }
        Store.Execute("DELETE FROM vexaCode WHERE account = ?1", account);
        Store.Execute("UPDATE vexa SET isConfirmed = 1 WHERE id = ?1", account);
    }

    private static string Hash(long account, string code) => Convert.ToHexString(SecretText.Hash($"{account} {code}"));
}
