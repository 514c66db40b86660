using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lumora;

/// <summary>
/// Addresses, keys and credentials, which no source holds: the player's own file settings.json over the one that
/// comes with the program, assets/settings.example.json, where each is explained.
/// </summary>
public static class AppSettings
{
    private const string PayloadKeyName = "payloadKey";
    private const int PayloadKeyBytes = 32;

    private static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    private static readonly JsonReaderOptions ReadWithComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private static readonly Lock Gate = new();

    private static (JsonElement Own, JsonElement Shipped)? files;

    /// <summary>The player's own file.</summary>
    public static string OwnPath => Path.Combine(AppFolders.Persistent, "settings.json");

    private static string ShippedPath => Path.Combine(AppFolders.Assets, "settings.example.json");

    /// <summary>Empty when nobody has set it.</summary>
    public static string Text(string name) => Find(name, JsonValueKind.String)?.GetString() ?? "";

    public static bool Switch(string name) => Find(name, JsonValueKind.True) is not null;

    public static string[] Texts(string name) => [.. Find(name, JsonValueKind.Array)?.EnumerateArray().Select(static it => it.ToString()) ?? []];

    /// <summary>
    /// The key of all that goes to the server and of the data tables: 32 bytes in UTF-8. Client, server and content
    /// tool on one machine read the same one.
    /// </summary>
    /// <exception cref="InvalidDataException">The key has another length or its file is broken: nothing could be read with it.</exception>
    public static string PayloadKey
    {
        get
        {
            string key = Text(PayloadKeyName);
            if (key.Length == 0)
                key = MakePayloadKey();
            return Encoding.UTF8.GetByteCount(key) == PayloadKeyBytes
                ? key
                : throw new InvalidDataException($"\"{PayloadKeyName}\" in {OwnPath} has {Encoding.UTF8.GetByteCount(key)} bytes and needs {PayloadKeyBytes}");
        }
    }

    /// <summary>
    /// What the game's programs show to the account service. Left empty, it follows from the key that they have in common, so that
    /// a player's second machine needs no more than that.
    /// </summary>
    public static string AccountCredential => Text("accountCredential") is { Length: > 0 } own ? own
        : Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(PayloadKey), "account service"u8));

    /// <summary>
    /// What keeps the game from beginning: its own files cannot be opened, or there is no room for them; the settings cannot be read, or the key in
    /// them cannot be used. Null when all is well.
    /// </summary>
    public static SettingsSlip? FindSlip()
    {
        if (AppFolders.Fault is { } missing)
            return new(0, missing);
        SetAsideEmpty();
        try
        {
            Prefs.Open();
            if (File.Exists(OwnPath))
            {
                string text = File.ReadAllText(OwnPath);
                if (SettingsSlip.Find(text, ReadWithComments) is { } slip)
                    return slip;
                if (Text(PayloadKeyName) is { Length: > 0 } key && Encoding.UTF8.GetByteCount(key) != PayloadKeyBytes)
                    return SettingsSlip.At(text, Array.FindIndex(text.Split('\n'), static line => line.Contains($"\"{PayloadKeyName}\"")));
            }
            // The first start writes it.
            _ = PayloadKey;
            // Last: those of another user are put aside, which must not happen while the player still has to mend the rights of the rest.
            Secrets.Open();
            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return new(0, fault.Message);
        }
    }

    private static JsonElement? Find(string name, JsonValueKind kind)
    {
        if (files is null)
            SetAsideEmpty();
        files ??= (Read(OwnPath), Read(ShippedPath));
        foreach (JsonElement file in new[] { files.Value.Own, files.Value.Shipped })
            if (file.ValueKind == JsonValueKind.Object && file.TryGetProperty(name, out JsonElement value) && value.ValueKind == kind)
                return value;
        return null;
    }

    /// <summary>In a file as a power cut leaves it there is nothing that anybody could mend.</summary>
    private static void SetAsideEmpty()
    {
        // Another thread may have written a new one since.
        lock (Gate)
            try
            {
                if (File.Exists(OwnPath) && File.ReadAllText(OwnPath).All(static it => it == '\0' || char.IsWhiteSpace(it)))
                    SafeFile.SetAside(OwnPath, new InvalidDataException("it is empty"));
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // Whoever reads it says so.
            }
    }

    private static JsonElement Read(string path)
    {
        try
        {
            return File.Exists(path) ? JsonDocument.Parse(File.ReadAllText(path), WithComments).RootElement : default;
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings {path} are unreadable: {fault.Message}");
            return default;
        }
    }

    /// <summary>Writes a random key into the player's file: in the place of an empty one, else in front of whatever stands there.</summary>
    private static string MakePayloadKey()
    {
        if (File.Exists(OwnPath) && files?.Own.ValueKind != JsonValueKind.Object)
            throw new InvalidDataException($"{OwnPath} is broken; without it the \"{PayloadKeyName}\" is not known");
        string key = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(PayloadKeyBytes * 3 / 4));
        byte[] text = Encoding.UTF8.GetBytes(File.Exists(OwnPath) ? File.ReadAllText(OwnPath)
            : "// What can stand here is explained in assets/settings.example.json.\n{\n}\n");
        Utf8JsonReader reader = new(text, ReadWithComments);
        reader.Read();
        (int start, int end, string written) = ((int)reader.TokenStartIndex + 1, (int)reader.TokenStartIndex + 1, $"\n  \"{PayloadKeyName}\": \"{key}\",");
        while (reader.Read())
        {
            if (reader.CurrentDepth != 1 || reader.TokenType != JsonTokenType.PropertyName || !reader.ValueTextEquals(PayloadKeyName))
                continue;
            reader.Read();
            start = (int)reader.TokenStartIndex;
            reader.Skip();
            (end, written) = ((int)reader.BytesConsumed, $"\"{key}\"");
        }
        SafeFile.Write(OwnPath, [.. text[..start], .. Encoding.UTF8.GetBytes(written), .. text[end..]], isPrivate: true);
        Reset();
        return key;
    }

    /// <summary>Forgets what was read, so that the files are read again.</summary>
    public static void Reset() => files = null;
}
