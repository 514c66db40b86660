using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lumora.Tests.ServerSide;

/// <summary>Calls a server as the game does.</summary>
public abstract class ServerCalls
{
    private readonly HttpClient http = new();
    private readonly Aes cipher = PayloadAes.Create(CipherMode.CBC, AppSettings.PayloadKey);

    protected abstract string Url { get; }

    /// <summary>The player who has logged in last.</summary>
    protected long Me { get; private set; }

    protected string Token { get; private set; } = "";

    /// <summary>What stands at an address of the server.</summary>
    protected async Task<JsonElement> Get(string address) => JsonSerializer.Deserialize<JsonElement>(await http.GetStringAsync(Url + address));

    /// <summary>Sends a call as it stands, with "Class.method" as its name.</summary>
    protected async Task<JsonElement> Call(string name, params object?[] parameters) => await Send(NewIv(), name, parameters);

    /// <summary>A call of the player who is logged in.</summary>
    protected async Task<JsonElement> MyCall(string name, params object?[] parameters) => await Call(name, [Me, Token, .. parameters]);

    /// <summary>Sends the very same call until an answer comes, as the game does when its player presses "retry".</summary>
    protected async Task<JsonElement> Insist(string name, params object?[] parameters)
    {
        string iv = NewIv();
        for (int tries = 0; ; tries++)
        {
            try
            {
                return await Send(iv, name, parameters);
            }
            // A server that dies just then can leave either.
            catch (Exception fault) when (fault is HttpRequestException or SocketException && tries < 1000)
            {
                await Task.Delay(10);
            }
        }
    }

    protected static int Code(JsonElement answer) => answer.GetProperty("code").GetInt32();

    protected async Task<Authentication> CreateGuest(string nickname)
    {
        Authentication guest = Json.Read<Authentication>((await Call("Account.createAuthentication")).GetProperty("result"))!;
        Assert.Equal(Response.Succeeded, Code(await Call("Account.createAccount", 0, guest.userID, guest.localPassword, nickname, 0, 2)));
        return guest;
    }

    /// <summary>The calls of <see cref="MyCall"/> are this player's from now on.</summary>
    protected async Task<JsonElement> Login(Authentication login)
    {
        JsonElement answer = await Call("Account.login", (int)login.provider, login.userID, login.localPassword, 2, "3.4.4", false, -1);
        Assert.Equal(Response.Succeeded, Code(answer));
        JsonElement push = Assert.Single(answer.GetProperty("invoke").EnumerateArray(),
            static it => it.GetProperty("method").GetString() == "refreshAccessToken");
        Token = push.GetProperty("params")[0].GetString()!;
        Me = answer.GetProperty("result").GetProperty("player").GetProperty("objectID").GetInt64();
        return answer.GetProperty("result");
    }

    protected async Task<JsonElement> Send(string iv, string name, params object?[] parameters)
    {
        string[] words = name.Split('.');
        byte[] start = Encoding.ASCII.GetBytes(iv);
        string json = JsonSerializer.Serialize(new { @class = words[0], method = words[1], @params = parameters });
        using HttpRequestMessage request = new(HttpMethod.Post,
            Url + "game") { Content = new StringContent(PayloadAes.Encrypt(cipher.CreateEncryptor(cipher.Key, start), json)) };
        request.Headers.Add("X-Lumora-AES-IV", iv);
        using HttpResponseMessage response = await http.SendAsync(request);
        string answer = await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
        return JsonSerializer.Deserialize<JsonElement>(PayloadAes.Decrypt(cipher.CreateDecryptor(cipher.Key, start), answer)!);
    }

    private static string NewIv() => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 16);
}
