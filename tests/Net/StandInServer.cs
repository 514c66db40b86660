using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Tests.Net;

/// <summary>
/// Stands in for the game server: speaks its protocol and answers each command, "Area.command", as the test says.
/// One that the test says nothing about succeeds without a result.
/// <code>
/// server.On("CardInventory.getCardList", new[] { new Card { objectID = 7 } });
/// server.Fail("Store.buyCardPack", -6001);
/// </code>
/// </summary>
internal sealed class StandInServer : IDisposable
{
    private readonly ConcurrentDictionary<string, Func<object?[], object?>> results = new();
    private readonly ConcurrentDictionary<string, ConcurrentQueue<Fault>> faults = new();
    private readonly ConcurrentQueue<Invoke> pushes = new();
    private readonly string key = AppSettings.PayloadKey;
    private readonly TestServer http;

    /// <summary>What befalls one call.</summary>
    private sealed record Fault(int Code = Response.Succeeded, object? Result = null, double DelaySeconds = 0, string? Http = null);

    public StandInServer()
    {
        SystemBridgeCS.Open();
        ZRNative.Setup();
        if (!CoroutineTaskManager.Singleton.IsAlive())
            new SceneObject("Tasks").Add<CoroutineTaskManager>();
        Features.StartListening();
        http = new(Serve);
        Manifest = Json.Write(new ServerManifest { ServerUrl = Url + "game", MusicRankServerUrl = Url + "rank/", TermsVersion = "1", Cryption = "1" });
        Client.endpoint = Url + "game";
        Client.isDecrypted = true;
    }

    public string Url => http.Url;

    /// <summary>What a game reads first; it finds it below "version/".</summary>
    public string Manifest { get; set; }

    /// <summary>Every call in the order in which it came, with the HTTP request that brought it.</summary>
    public ConcurrentQueue<(Request Call, string Http)> Received { get; } = new();

    public IEnumerable<string> Calls => Received.Select(static it => Name(it.Call));

    /// <summary>What the last call of a command took, as JSON.</summary>
    public string Params(string command) => Json.Write(Received.Last(it => Name(it.Call) == command).Call.paramz);

    public void On(string command, object? result) => results[command] = _ => result;

    /// <summary>Makes the result out of what the command takes.</summary>
    public void On(string command, Func<object?[], object?> result) => results[command] = result;

    /// <summary>The next call of the command fails.</summary>
    public void Fail(string command, int code, object? result = null) => Once(command, new(code, result));

    /// <summary>The answer to the next call comes late.</summary>
    public void Delay(string command, double seconds) => Once(command, new(DelaySeconds: seconds));

    /// <summary>The next call is carried out, and something else comes in place of its answer; by default nothing ever.</summary>
    public void Lose(string command, string http = "") => Once(command, new(Http: http));

    /// <summary>Says something besides the next answer.</summary>
    public void Push(string method, params object?[] paramz) => pushes.Enqueue(new() { method = method, paramz = paramz });

    public void Dispose()
    {
        http.Dispose();
        Client.Close();
        // The next player's folder has another key.
        Cipher.close();
    }

    private void Once(string command, Fault fault) => faults.GetOrAdd(command, static _ => new()).Enqueue(fault);

    private async Task<string> Serve(string request)
    {
        if (request.StartsWith("GET /version/", StringComparison.Ordinal))
            return Manifest.Length == 0 ? "" : Ok(Manifest);
        using Aes aes = PayloadAes.Create(CipherMode.CBC, key);
        byte[] iv = Encoding.UTF8.GetBytes(TestServer.Header(request, "X-Lumora-AES-IV"));
        Request call = Json.Read<Request>(PayloadAes.Decrypt(aes.CreateDecryptor(aes.Key, iv),
            request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..])!)!;
        Received.Enqueue((call, request));

        Fault? fault = null;
        if (faults.TryGetValue(Name(call), out ConcurrentQueue<Fault>? waiting))
            waiting.TryDequeue(out fault);
        Response answer = new() { code = fault?.Code ?? Response.Succeeded, result = fault?.Result, invoke = [.. pushes] };
        pushes.Clear();
        if (answer.code >= 0)
            answer.result = results.GetValueOrDefault(Name(call))?.Invoke(call.paramz ?? []);
        if (fault?.DelaySeconds > 0)
            await Task.Delay(TimeSpan.FromSeconds(fault.DelaySeconds));
        return fault?.Http ?? Ok(PayloadAes.Encrypt(aes.CreateEncryptor(aes.Key, iv), Json.Write(answer)));
    }

    public static string Ok(string body) => $"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}";

    private static string Name(Request call) => $"{call.clazz}.{call.method}";
}
