using System.Collections;
using static Ext.Kiln3D.KilnExtension;

namespace Lumora;

/// <summary>The requests of the account service, which keeps accounts for all games of the maker.</summary>
public static class VexaAccount
{
    /// <param name="Path">Below the service's address.</param>
    /// <param name="Body">Sent as JSON; a question without one stands in the path.</param>
    public sealed record Question(string Path, object? Body = null)
    {
        public HeaderType Headers { get; init; } = HeaderType.VexaAccount;
    }

    private const string ByPassword = "password", ByRefreshToken = "refresh_token", ByAccessToken = "access_token";

    /// <summary>They are sent as they were asked for when the game was made for phones; nobody looks at them.</summary>
    private const string BirthYear = "1900";
    private const int NoGender = 0;

    /// <summary>Letters come in the language of the game: "JP" out of "jaJP".</summary>
    private static string Region => LocaleControl.LanguageBuiltInType.ToString()[2..];

    public static Question CreateAccount(string id, string password)
        => new("account", new { id, pass = password, referrer = ProjectInfo.ETCInfo.GetPackageName() }) { Headers = HeaderType.Normal };

    public static Question AccountStateCheck(string id, string password) => new("account/state", new { grant_type = ByPassword, id, pass = password });

    public static Question InsertInfo(string id, string password, string email, bool isMailing)
        => new("account/info", new
        {
            grant_type = ByPassword, id, pass = password, email, birthday = BirthYear, gender = NoGender, isMailing, region = Region,
        });

    public static Question CertificateEmailCode(string email, string code) => new("account/verify", new { email, code });

    public static Question RefreshCertificateEmailCode(string id, string password)
        => new("account/verify/refresh", new { grant_type = ByPassword, id, pass = password, region = Region });

    public static Question Login(string id, string password) => new("token", new { grant_type = ByPassword, id, pass = password });

    public static Question RefreshToken(string token) => new("token", new { grant_type = ByRefreshToken, refresh_token = token });

    public static Question UpdateInfo(string token, bool isMailing)
        => new("account/info", new { grant_type = ByAccessToken, access_token = token, birthday = BirthYear, gender = NoGender, isMailing });

    public static Question GetInfo(string token)
        => new($"user?fields=id,user_id,email,birth_year,gender,mailing,is_linked,enable_reward&access_token={token.EscapeURL()}");

    public static Question FindID(string email) => new($"find/id?email={email.EscapeURL()}&region={Region}");

    public static Question FindPassword(string email) => new($"find/pwd?email={email.EscapeURL()}&region={Region}");

    /// <summary>The task of one question.</summary>
    /// <param name="question">What is asked.</param>
    /// <param name="callback">Gets whatever comes of it, once.</param>
    public static IEnumerator Send(Question question, Action<ResponseData> callback)
    {
        string address = $"{LocalServer.Resolve(AppSettings.Text("accountSite"))}/v1/{question.Path}";
        byte[]? body = question.Body is { } sent ? Json.Write(sent).Utf16ToUtf8() : null;
        return KilnWebRequestFromJson(new(address, body, callback), question.Headers, isGet: body is null);
    }
}
