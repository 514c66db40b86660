using System.Security.Cryptography;

namespace Lumora;

/// <summary>Protects what goes to the game server and what comes back, each call under a start value of its own.</summary>
public static class Cipher
{
    private static Aes? cryptoAlg;

    public static void open() => cryptoAlg = PayloadAes.Create(CipherMode.CBC, ZRNative.PayloadKey);

    public static void close()
    {
        cryptoAlg?.Dispose();
        cryptoAlg = null;
    }

    public static string encrypt(byte[] iv, string text)
    {
        using ICryptoTransform transform = Opened.CreateEncryptor(Opened.Key, iv);
        return PayloadAes.Encrypt(transform, text);
    }

    /// <summary>Null when the text was not made with this key.</summary>
    public static string? decrypt(byte[] iv, string base64)
    {
        using ICryptoTransform transform = Opened.CreateDecryptor(Opened.Key, iv);
        return PayloadAes.Decrypt(transform, base64);
    }

    private static Aes Opened
    {
        get
        {
            if (cryptoAlg is null)
                open();
            return cryptoAlg!;
        }
    }
}
