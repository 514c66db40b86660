using System.Security.Cryptography;

namespace Lumora;

/// <summary>Protects data tables: equal blocks stay equal, so that one transform serves many texts.</summary>
public static class CipherSimple
{
    private static Aes? cryptoAlg;

    public static void open() => cryptoAlg = PayloadAes.Create(CipherMode.ECB, ZRNative.PayloadKey);

    public static void close()
    {
        cryptoAlg?.Dispose();
        cryptoAlg = null;
    }

    public static ICryptoTransform createEncryptor() => Opened.CreateEncryptor();

    public static ICryptoTransform createDecryptor() => Opened.CreateDecryptor();

    public static string encrypt(string text, ICryptoTransform? encryptor = null) => PayloadAes.Encrypt(encryptor ?? createEncryptor(), text);

    /// <summary>Null when the text was not made with this key.</summary>
    public static string? decrypt(string base64, ICryptoTransform? decryptor = null) => PayloadAes.Decrypt(decryptor ?? createDecryptor(), base64);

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
