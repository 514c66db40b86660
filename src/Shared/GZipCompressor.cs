using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Vexmoor;

public static class GZipCompressor
{
    // The platform's writer leaves an empty text out altogether.
    private static readonly byte[] EmptyStream = [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>Fails with <see cref="InvalidDataException"/> unless the data is a whole gzip stream.</summary>
    public static void Decompress(byte[] compressed, out byte[] bytes)
    {
        using MemoryStream output = new();
        using (GZipStream gzip = new(new MemoryStream(compressed), CompressionMode.Decompress))
            gzip.CopyTo(output);
        bytes = output.ToArray();
        // A stream that was cut off ends without an error; only the length at its end tells.
        if (compressed.Length < EmptyStream.Length || BinaryPrimitives.ReadUInt32LittleEndian(compressed.AsSpan(^4..)) != (uint)bytes.Length)
            throw new InvalidDataException($"The gzip data of {compressed.Length} bytes is incomplete");
    }

    public static void Decompress(byte[] compressed, out string text)
    {
        Decompress(compressed, out byte[] bytes);
        text = Encoding.UTF8.GetString(bytes);
    }

    public static byte[] Compress(string text)
    {
        if (text.Length == 0)
            return [.. EmptyStream];
        using MemoryStream output = new();
        using (GZipStream gzip = new(output, CompressionLevel.Optimal))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return output.ToArray();
    }
}
