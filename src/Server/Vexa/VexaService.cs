using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>
/// The account service: one account for all games of the maker, apart from the game's own logins. Each request is a plain
/// one with JSON, and answered with status 200 and a code.
/// </summary>
public sealed class VexaService(GameEndpoint game)
{
    private delegate VexaAccountEntity Method(VexaRequests requests, VexaRequest sent);

    private const string Root = "/account/v1/";

    public void Map(WebApplication app)
    {
        // Whoever has no account yet may come from anywhere.
        Post("account", static (requests, sent) => requests.Create(sent), isOpen: true);
        Post("account/state", static (requests, sent) => requests.State(sent));
        Post("account/info", static (requests, sent) => requests.Info(sent));
        Post("account/verify", static (requests, sent) => requests.Verify(sent));
        Post("account/verify/refresh", static (requests, sent) => requests.VerifyRefresh(sent));
        Post("token", static (requests, sent) => requests.Token(sent));
        Get("user", static (requests, sent) => requests.User(sent));
        Get("find/id", static (requests, sent) => requests.FindId(sent));
        Get("find/pwd", static (requests, sent) => requests.FindPassword(sent));

        void Post(string path, Method answer, bool isOpen = false) => app.MapPost(Root + path, async (HttpContext http) =>
        {
            using StreamReader reader = new(http.Request.Body, Encoding.UTF8);
            return await Answer(http, Read(await reader.ReadToEndAsync()), answer, isOpen);
        });

        void Get(string path, Method answer) => app.MapGet(Root + path, (HttpContext http, string? access_token, string? email, string? region)
            => Answer(http, new() { access_token = access_token ?? "", email = email ?? "", region = region ?? "" }, answer, isOpen: false));
    }

    private async Task<IResult> Answer(HttpContext http, VexaRequest? sent, Method answer, bool isOpen)
    {
        VexaAccountEntity reply = !isOpen && !IsClient(http.Request.Headers.Authorization.ToString()) ? new() { code = VexaCode.INVALID_CLIENT }
            : sent is null ? new() { code = VexaCode.PARAMETER_ERROR }
            : await Answer(sent, answer);
        return Results.Text(Json.Write<object>(reply), "application/json");
    }

    private async Task<VexaAccountEntity> Answer(VexaRequest sent, Method answer)
    {
        if (!string.IsNullOrEmpty(sent.pass))
            sent.Password = await SentPassword.Read(sent.pass, game.Look(call => new VexaAccounts(call).FindName(sent.id)?.Password));
        return game.Change(call => Answer(call, sent, answer));
    }

    private static VexaAccountEntity Answer(Call call, VexaRequest sent, Method answer)
    {
        try
        {
            VexaAccountEntity reply = answer(new(call), sent);
            reply.code = VexaCode.OK;
            return reply;
        }
        catch (Refusal refusal)
        {
            return new() { code = refusal.Code };
        }
    }

    private static bool IsClient(string shown)
        => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(shown), Encoding.UTF8.GetBytes($"Basic {AppSettings.AccountCredential}"));

    /// <summary>Null for what is no request, or has a member that is null.</summary>
    private static VexaRequest? Read(string json)
    {
        try
        {
            return Json.Read<Dictionary<string, JsonElement>>(json)?.Values.All(static it => it.ValueKind != JsonValueKind.Null) == true
                ? Json.Read<VexaRequest>(json) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
