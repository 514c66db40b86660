using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Server;

/// <summary>Random texts that let somebody in. The store knows only their hashes, so whoever reads it can use none.</summary>
public static class SecretText
{
    private const int Bytes = 24;

    public static string Make() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(Bytes));

    public static byte[] Hash(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));
}
