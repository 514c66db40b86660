using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>Who has an account at the account service, and how its owner proves it. Refusals are codes of <see cref="VexaCode"/>.</summary>
public sealed partial class VexaAccounts(Call call)
{
    private const int MostTries = 10;
    private const long TriesLast = 10 * ServerTime.Minute, Patience = ServerTime.Day;

    private PlayerStore Store => call.Store;

    /// <summary>Nobody has an account.</summary>
    public bool IsEmpty => Store.Find<long>("SELECT count(*) FROM vexa") == 0;

    /// <summary>Whoever doesn't confirm an address within a day is forgotten.</summary>
    public void Create(string name, SentPassword password)
    {
        if (!Name().IsMatch(name))
            throw new Refusal(VexaCode.INVALID_ID_FORMAT);
        if (!IsPassword(password.Text))
            throw new Refusal(VexaCode.INVALID_PASSWORD_FORMAT);
        Store.Execute("DELETE FROM vexa WHERE isConfirmed = 0 AND created < ?1", call.Time.Now - Patience);
        if (Store.Find<long>("SELECT id FROM vexa WHERE name = ?1", name) != 0)
            throw new Refusal(VexaCode.ID_ALREADY_EXISTS);
        Store.Execute("INSERT INTO vexa (name, password, created) VALUES (?1, ?2, ?3)", name, password.Hash, call.Time.Now);
    }

    /// <summary>The same refusal for a wrong name as for a wrong password: nobody learns which names there are.</summary>
    public VexaRow Check(string name, SentPassword password)
    {
        VexaRow account = FindName(name) ?? throw new Refusal(VexaCode.ID_OR_PASSWORD_IS_INCORRECT);
        int tries = Store.Find<int>("SELECT tries FROM vexa WHERE id = ?1 AND triedAt BETWEEN ?2 AND ?3", account.Id, call.Time.Now - TriesLast,
            call.Time.Now);
        // Whoever is held up is not held up for longer by trying on.
        if (tries >= MostTries)
            throw new Refusal(VexaCode.TOO_MANY_TRIES);
        if (!password.Fits(account.Password))
        {
            Store.Execute("UPDATE vexa SET tries = ?2, triedAt = ?3 WHERE id = ?1", account.Id, tries + 1, call.Time.Now);
            throw new Refusal(VexaCode.ID_OR_PASSWORD_IS_INCORRECT);
        }
        if (tries > 0)
            Store.Execute("UPDATE vexa SET tries = 0 WHERE id = ?1", account.Id);
        return account;
    }

    public VexaRow? Find(long id) => Find("id", id);

    public VexaRow? FindName(string name) => Find("name", name);

    /// <summary>The account whose owner has confirmed this address.</summary>
    public VexaRow? FindAddress(string email) => Find("email", Spell(email)) is { IsConfirmed: true } account ? account : null;

    /// <summary>Keeps an address that is still to be confirmed. Until then another account may take it.</summary>
    public VexaRow SetAddress(VexaRow account, string email)
    {
        email = CheckAddress(account, email);
        Store.Execute("UPDATE vexa SET email = NULL WHERE email = ?1", email);
        Store.Execute("UPDATE vexa SET email = ?2 WHERE id = ?1", account.Id, email);
        return account with { Email = email };
    }

    /// <exception cref="Refusal">It is none, or belongs to somebody, or the account has one.</exception>
    public string CheckAddress(VexaRow account, string email)
    {
        if (account.IsConfirmed)
            throw new Refusal(VexaCode.SIGNED_ACCOUNT);
        if (!Accounts.IsAddress(email))
            throw new Refusal(VexaCode.INVALID_EMAIL_FORMAT);
        return FindAddress(email) is null ? Spell(email) : throw new Refusal(VexaCode.EMAIL_ALREADY_EXISTS);
    }

    public void SetInfo(VexaRow account, string birthYear, int gender, bool isMailing)
        => Store.Execute("UPDATE vexa SET birthYear = ?2, gender = ?3, isMailing = ?4 WHERE id = ?1", account.Id, birthYear, gender, isMailing);

    /// <summary>Whoever has signed in with the old one has to do so again.</summary>
    /// <returns>False when the new one is too simple.</returns>
    public bool SetPassword(long id, SentPassword password)
    {
        if (!IsPassword(password.Text))
            return false;
        Store.Execute("UPDATE vexa SET password = ?2, tries = 0 WHERE id = ?1", id, password.Hash);
        Store.Execute("DELETE FROM vexaToken WHERE account = ?1", id);
        return true;
    }

    /// <summary>An address is the same in capitals.</summary>
    private static string Spell(string email) => email.ToLowerInvariant();

    private VexaRow? Find(string column, object value)
        => Store.List($"SELECT {VexaRow.Columns} FROM vexa WHERE {column} = ?1", VexaRow.Read, value).FirstOrDefault();

    /// <summary>A short one mixes letters, digits and signs: two kinds at least.</summary>
    private static bool IsPassword(string password) => Password().IsMatch(password) && (password.Length >= 10 || !OneKind().IsMatch(password));

    [GeneratedRegex(@"^[a-zA-Z0-9]{6,20}\z")]
    private static partial Regex Name();

    [GeneratedRegex(@"^[!-~]{8,20}\z")]
    private static partial Regex Password();

    [GeneratedRegex(@"^([a-zA-Z]+|[0-9]+|[^a-zA-Z0-9]+)\z")]
    private static partial Regex OneKind();
}
