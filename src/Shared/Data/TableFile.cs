using System.Security.Cryptography;

namespace Lumora;

/// <summary>A table as it travels: a JSON array of its rows, enciphered with the payload key, in Base64, compressed.</summary>
public static class TableFile
{
    /// <param name="rows">The JSON array.</param>
    /// <param name="encryptor">Of <see cref="PayloadAes"/> in the mode <see cref="CipherMode.ECB"/>; it serves any number of tables.</param>
    public static byte[] Pack(string rows, ICryptoTransform encryptor) => GZipCompressor.Compress(PayloadAes.Encrypt(encryptor, rows));

    /// <summary>Fails with <see cref="InvalidDataException"/> on a file that is damaged or was packed with another key.</summary>
    public static string Unpack(byte[] file, ICryptoTransform decryptor)
    {
        GZipCompressor.Decompress(file, out string base64);
        try
        {
            // Of every 256 texts one seems to fit the wrong key.
            return PayloadAes.Decrypt(decryptor, base64) is ['[' or '{', ..] rows ? rows
                : throw new InvalidDataException("The table was enciphered with another key");
        }
        catch (FormatException fault)
        {
            throw new InvalidDataException("The table is no Base64 text", fault);
        }
    }
}
