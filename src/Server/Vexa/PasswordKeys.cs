namespace Lumora.Server;

/// <summary>
/// Lets the owners of an address choose another password: a letter holds the address of a page, which is good once and for an
/// hour. It serves members of the game too.
/// </summary>
public sealed class PasswordKeys(Call call)
{
    private const int Letter = 200206103, AccountRule = 114004360, MemberRule = 111703004;
    private const long Life = ServerTime.Hour;

    private PlayerStore Store => call.Store;

    private Accounts Accounts => new(Store, call.Time);

    /// <returns>The name of the letter.</returns>
    /// <exception cref="Refusal">Nobody has this address.</exception>
    public string Send(string email, string region)
    {
        long account = new VexaAccounts(call).FindAddress(email)?.Id ?? 0, member = Accounts.FindMember(email);
        if (account == 0 && member == 0)
            throw new Refusal(VexaCode.LOGIN_FAILED_NOT_FOUND_EMAIL);
        string key = SecretText.Make();
        Store.Execute("DELETE FROM passwordKey WHERE expires < ?1", call.Time.Now);
        Store.Execute("INSERT INTO passwordKey (hash, account, member, expires) VALUES (?1, ?2, ?3, ?4)",
            SecretText.Hash(key), account, member, call.Time.Now + Life);
        return MailFolder.Write(call, email, region, Letter, $"{call.World.Url}{PasswordPage.Address}?key={key}&region={Uri.EscapeDataString(region)}");
    }

    /// <summary>The text that tells what the new password has to be; null when the key is none, or was used.</summary>
    public int? RuleOf(string key) => Find(key) is var (account, _) ? account != 0 ? AccountRule : MemberRule : null;

    /// <returns>False when the password is too short or too simple.</returns>
    public bool Use(string key, SentPassword password)
    {
        if (Find(key) is not var (account, member))
            return false;
        // The account service asks for more than the game.
        if (account != 0 ? !new VexaAccounts(call).SetPassword(account, password) : !Accounts.IsPassword(call.World, password.Text))
            return false;
        if (member != 0)
            Accounts.SetPassword(member, password.Hash);
        Store.Execute("DELETE FROM passwordKey WHERE hash = ?1", SecretText.Hash(key));
        return true;
    }

    private (long Account, long Member)? Find(string key)
        => Store.List("SELECT account, member FROM passwordKey WHERE hash = ?1 AND expires > ?2",
            static row => (row.GetInt64(0), row.GetInt64(1)), SecretText.Hash(key), call.Time.Now) is [var only] ? only : null;
}
