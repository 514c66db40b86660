namespace Lumora;

/// <summary>The guest's login that an account falls back to when another one is taken from it.</summary>
public sealed class DisconnectResponse
{
    public AuthProvider provider;
    public string accountCode = "";
    public string accessToken = "";
}
