using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>
/// Takes the game's calls, one at a time. What a call changes and what it answers are saved together; a call that comes
/// again, because its answer was lost, gets the answer that was saved.
/// </summary>
public sealed class GameEndpoint(PlayerStore store, ServerTime time, GameWorld world, Population people, ServerOptions options)
{
    private const int BlockSize = 16;

    private readonly Aes cipher = PayloadAes.Create(CipherMode.CBC, AppSettings.PayloadKey);
    private readonly CallTable calls = new();
    private readonly CallLog? log = options.Calls is { } path ? new(path) : null;
    private readonly Lock gate = new();

    public async Task Answer(HttpContext http)
    {
        byte[] iv = Encoding.ASCII.GetBytes(http.Request.Headers["X-Lumora-AES-IV"].ToString());
        using StreamReader reader = new(http.Request.Body, Encoding.ASCII);
        string body = await reader.ReadToEndAsync();
        if (Read(iv, body) is not { } request)
        {
            // The game takes an answer that it cannot decipher as one from a server with another key.
            await http.Response.WriteAsync("?");
            return;
        }

        _ = int.TryParse(http.Request.Headers["X-Lumora-Asset-Version"], CultureInfo.InvariantCulture, out int tables);
        string answer;
        PlannedFault? fault;
        lock (gate)
        {
            fault = options.Faults.FirstOrDefault(it => it.Strikes(CallTable.Name(request)));
            answer = Answer(request, tables, fault?.Code, iv, body);
        }
        if (fault?.Seconds > 0)
            await Task.Delay(TimeSpan.FromSeconds(fault.Seconds));
        if (fault?.IsLost == true)
            http.Abort();
        else
            await http.Response.WriteAsync(answer);
    }

    /// <summary>Looks at what players have, between two calls.</summary>
    public T Look<T>(Func<Call, T> look)
    {
        lock (gate)
            return look(new(store, time, world, people));
    }

    /// <summary>Changes something of players, between two calls.</summary>
    public T Change<T>(Func<Call, T> change)
    {
        lock (gate)
        {
            using StoreTransaction transaction = store.Begin();
            Call call = new(store, time, world, people, options.Dice);
            T answer = change(call);
            call.Save();
            transaction.Commit();
            return answer;
        }
    }

    /// <summary>Null when it was not made with this server's key.</summary>
    private Request? Read(byte[] iv, string body)
    {
        if (iv.Length != BlockSize)
            return null;
        try
        {
            using ICryptoTransform decryptor = cipher.CreateDecryptor(cipher.Key, iv);
            return PayloadAes.Decrypt(decryptor, body) is { } text ? Json.Read<Request>(text) : null;
        }
        catch (Exception fault) when (fault is FormatException or JsonException)
        {
            return null;
        }
    }

    private string Answer(Request request, int tables, int? plannedCode, byte[] iv, string body)
    {
        byte[] key = SHA256.HashData([.. iv, .. Encoding.ASCII.GetBytes(body)]);
        if (store.FindAnswer(key) is { } saved)
            return saved;
        using StoreTransaction transaction = store.Begin();
        Call call = new(store, time, world, people, options.Dice) { Tables = tables };
        Response answer = plannedCode is { } code ? new() { code = code } : calls.Run(request, call);
        log?.Write(request, calls.Shown(request), answer);
        using ICryptoTransform encryptor = cipher.CreateEncryptor(cipher.Key, iv);
        string text = PayloadAes.Encrypt(encryptor, Json.Write(answer));
        if (answer.code == Response.Succeeded)
        {
            call.Save();
            if (transaction.HasChanges)
            {
                store.SaveAnswer(call.Caller, key, text);
                transaction.Commit();
            }
        }
        return text;
    }
}
