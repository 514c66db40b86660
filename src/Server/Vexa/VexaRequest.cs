namespace Lumora.Server;

/// <summary>What a request to the account service can bring; each has only some of it.</summary>
public sealed class VexaRequest
{
    /// <summary>How the sender proves who it is: "password", "refresh_token" or "access_token".</summary>
    public string grant_type = "";
    public string id = "", pass = "", email = "", code = "";
    public string refresh_token = "", access_token = "";
    public string birthday = "";
    public int gender;
    public bool isMailing;

    /// <summary>What came as <see cref="pass"/>.</summary>
    internal SentPassword Password { get => field ?? throw new Refusal(VexaCode.PARAMETER_ERROR); set; }

    /// <summary>Such as "JP"; letters are written in its language.</summary>
    public string region = "";
}
