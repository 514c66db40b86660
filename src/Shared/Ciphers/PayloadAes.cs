using System.Security.Cryptography;
using System.Text;

namespace Lumora;

/// <summary>AES-256 with the payload key, which game and server share.</summary>
public static class PayloadAes
{
    /// <exception cref="CryptographicException">The key is not 32 bytes long.</exception>
    public static Aes Create(CipherMode mode, string key)
    {
        Aes aes = Aes.Create();
        aes.Mode = mode;
        aes.Padding = PaddingMode.PKCS7;
        aes.KeySize = 256;
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    /// <summary>Null when the bytes were not made with this key.</summary>
    public static string? Decrypt(ICryptoTransform transform, string base64)
    {
        byte[] data = Convert.FromBase64String(base64);
        try
        {
            return Encoding.UTF8.GetString(transform.TransformFinalBlock(data, 0, data.Length));
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    public static string Encrypt(ICryptoTransform transform, string text)
    {
        byte[] data = Encoding.UTF8.GetBytes(text);
        return Convert.ToBase64String(transform.TransformFinalBlock(data, 0, data.Length));
    }
}
