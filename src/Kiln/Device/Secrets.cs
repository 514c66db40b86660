using System.Security.Cryptography;
using System.Text.Json;

namespace Kiln;

/// <summary>
/// Tokens and passwords by name, in a file of their own that only the user can read, encrypted with a key that is
/// made for this machine and never leaves it. They never appear in the log. A copy has a key of its own: neither a damaged
/// file nor a damaged key may lock its player out.
/// </summary>
public static class Secrets
{
    private const int KeyBytes = 32, NonceBytes = 12, TagBytes = 16;

    private static Dictionary<string, string>? values;

    private static string FilePath => Path.Combine(AppFolders.Persistent, "secrets");

    private static string CopyPath => FilePath + ".copy";

    private static Dictionary<string, string> Values => values ?? Load();

    public static string? Get(string name) => Values.GetValueOrDefault(name);

    public static void Set(string name, string value)
    {
        if (Get(name) == value)
            return;
        Values[name] = value;
        Save();
    }

    public static void Delete(string name)
    {
        if (Values.Remove(name))
            Save();
    }

    /// <summary>Sees to it that all is known that was kept.</summary>
    /// <exception cref="IOException">It cannot be opened just now. Until it can, nothing is written over it.</exception>
    /// <exception cref="UnauthorizedAccessException">The same.</exception>
    public static void Open() => _ = Values;

    private static Dictionary<string, string> Load()
    {
        Exception? fault = null;
        (Dictionary<string, string>? first, Dictionary<string, string>? copy) = (Read(FilePath, ref fault), Read(CopyPath, ref fault));
        values = first ?? copy ?? (fault is null ? [] : throw fault);
        // One of them was lost, or never made by an earlier version.
        if (values.Count > 0 && (first is null || copy is null) && fault is null)
            Save();
        return values;
    }

    private static void Save()
    {
        try
        {
            Write(FilePath);
            Write(CopyPath);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The secrets cannot be saved: {fault.Message}");
        }
    }

    private static void Write(string path)
    {
        byte[] plain = JsonSerializer.SerializeToUtf8Bytes(values);
        byte[] content = new byte[NonceBytes + TagBytes + plain.Length];
        Span<byte> nonce = content.AsSpan(0, NonceBytes);
        RandomNumberGenerator.Fill(nonce);
        using AesGcm cipher = new(KeyOf(path), TagBytes);
        cipher.Encrypt(nonce, plain, content.AsSpan(NonceBytes + TagBytes), content.AsSpan(NonceBytes, TagBytes));
        SafeFile.Write(path, content, isPrivate: true);
    }

    private static Dictionary<string, string>? Read(string path, ref Exception? fault) => SafeFile.Read(path, content =>
    {
        if (content.Length < NonceBytes + TagBytes)
            throw new CryptographicException("the file is too short");
        byte[] plain = new byte[content.Length - NonceBytes - TagBytes];
        using AesGcm cipher = new(KeyOf(path), TagBytes);
        cipher.Decrypt(content.AsSpan(0, NonceBytes), content.AsSpan(NonceBytes + TagBytes), content.AsSpan(NonceBytes, TagBytes), plain);
        return JsonSerializer.Deserialize<Dictionary<string, string>>(plain);
    }, ref fault, isReplaceable: true);

    private static byte[] KeyOf(string path)
    {
        string keyPath = path + ".key";
        Exception? fault = null;
        if (SafeFile.Read(keyPath, static key => key.Length == KeyBytes ? key : null, ref fault, isReplaceable: true) is { } present)
            return present;
        if (fault is not null)
            throw fault;
        byte[] made = RandomNumberGenerator.GetBytes(KeyBytes);
        SafeFile.Write(keyPath, made, isPrivate: true);
        return made;
    }

    /// <summary>Forgets what was read, so that the file is read again.</summary>
    internal static void Reset() => values = null;
}
