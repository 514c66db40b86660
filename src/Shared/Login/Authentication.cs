namespace Lumora;

/// <summary>A login that the server has made for a new guest.</summary>
public sealed class Authentication
{
    public long userObjectID;
    public AuthProvider provider;
    public string userID = "";
    public string localPassword = "";
}
