namespace Lumora.Server;

/// <summary>What the account service does, a method for each request. Each looks first and changes then: a refusal keeps what was counted.</summary>
public sealed class VexaRequests(Call call)
{
    private const int CodeLetter = 200206101, NameLetter = 200206102;

    private readonly VexaAccounts accounts = new(call);
    private readonly VexaCodes codes = new(call);
    private readonly VexaTokens tokens = new(call);

    public VexaAccountEntity Create(VexaRequest sent)
    {
        accounts.Create(sent.id, sent.Password);
        return new();
    }

    /// <summary>How far the making of an account is.</summary>
    public VexaAccountEntity State(VexaRequest sent)
    {
        VexaRow account = accounts.Check(sent.id, sent.Password);
        return new VexaAccountStateEntity { data = Show(account, new VexaAccountState { step = account.Step }) };
    }

    /// <summary>With a password it brings the address of a new account, with a token only what the owner wishes.</summary>
    public VexaAccountEntity Info(VexaRequest sent)
    {
        if (sent.grant_type == "access_token")
        {
            accounts.SetInfo(Find(sent.access_token), sent.birthday, sent.gender, sent.isMailing);
            return new();
        }
        VexaRow account = accounts.Check(sent.id, sent.Password);
        accounts.CheckAddress(account, sent.email);
        accounts.SetInfo(account, sent.birthday, sent.gender, sent.isMailing);
        return SendCode(accounts.SetAddress(account, sent.email), sent.region);
    }

    public VexaAccountEntity Verify(VexaRequest sent)
    {
        codes.Take(sent.email, sent.code);
        return new();
    }

    /// <summary>Writes the letter to the address once more, with another code.</summary>
    public VexaAccountEntity VerifyRefresh(VexaRequest sent)
    {
        VexaRow account = accounts.Check(sent.id, sent.Password);
        if (account.Step != VexaAccountState.NotConfirmed)
            throw new Refusal(account.IsConfirmed ? VexaCode.SIGNED_ACCOUNT : VexaCode.EMAIL_COULD_NOT_BE_SENT);
        return SendCode(account, sent.region);
    }

    public VexaAccountEntity Token(VexaRequest sent)
    {
        if (sent.grant_type == "refresh_token")
            return new VexaAccountEntity<TokenInfo> { info = tokens.Refresh(sent.refresh_token) };
        VexaRow account = accounts.Check(sent.id, sent.Password);
        if (!account.IsConfirmed)
            throw new Refusal(VexaCode.LOGIN_FAILED_NOT_VERIFY_EMAIL);
        return new VexaAccountEntity<TokenInfo> { info = tokens.Create(account.Id) };
    }

    public VexaAccountEntity User(VexaRequest sent) => new VexaAccountEntity<VexaAccountInfo> { info = Show(Find(sent.access_token), new VexaAccountInfo()) };

    public VexaAccountEntity FindId(VexaRequest sent)
    {
        VexaRow account = accounts.FindAddress(sent.email) ?? throw new Refusal(VexaCode.LOGIN_FAILED_NOT_FOUND_EMAIL);
        return new() { message = MailFolder.Write(call, sent.email, sent.region, NameLetter, account.Name) };
    }

    public VexaAccountEntity FindPassword(VexaRequest sent) => new() { message = new PasswordKeys(call).Send(sent.email, sent.region) };

    private VexaAccountEntity SendCode(VexaRow account, string region)
        => new() { message = MailFolder.Write(call, account.Email!, region, CodeLetter, codes.Create(account)) };

    private VexaRow Find(string token)
    {
        // Whoever has a token has an account, unless they were lost.
        if (accounts.IsEmpty)
            throw new Refusal(VexaCode.LOGIN_FAILED_NOT_FOUND_ACCOUNT);
        return accounts.Find(tokens.Check(token) ?? throw new Refusal(VexaCode.ACCESS_TOKEN_EXPIRED))!;
    }

    private T Show<T>(VexaRow account, T info) where T : VexaAccountInfo
    {
        info.id = account.Id.ToString(CultureInfo.InvariantCulture);
        (info.user_id, info.email) = (account.Name, account.Email ?? "");
        (info.birth_year, info.gender, info.mailing) = (account.BirthYear, account.Gender, account.IsMailing);
        info.is_linked = account is { Player: not 0, IsEnding: false };
        info.enable_reward = info.is_linked && call.Find(account.Player).Account.IsOpen(AccountState.Linked) ? 1 : 0;
        return info;
    }
}
