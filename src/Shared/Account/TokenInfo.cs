namespace Lumora;

/// <summary>What lets somebody into an account of the account service.</summary>
public sealed class TokenInfo
{
    public string access_token = "";
    public string token_type = "bearer";

    /// <summary>Seconds from now.</summary>
    public ulong expires_in;

    /// <summary>Gets the next token when this one has run out.</summary>
    public string refresh_token = "";
}
