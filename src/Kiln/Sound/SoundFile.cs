using System.Buffers.Binary;

namespace Kiln;

/// <summary>
/// An Ogg Vorbis file as its first and last page describe it. Nothing is decoded for this, so it costs next to
/// nothing, and a file that was cut off is found out before it plays.
/// </summary>
public sealed class SoundFile
{
    private const int LongestPage = 27 + 255 + 255 * 255;

    private const int LongestSeconds = 3600;

    private readonly string path;
    private readonly byte[]? bytes;

    /// <exception cref="IOException">There is no such file, or it cannot be read.</exception>
    /// <exception cref="InvalidDataException">It is broken; the message names it.</exception>
    public SoundFile(string path) : this(path, null) { }

    /// <param name="name">Stands for the file in messages.</param>
    /// <param name="bytes">The whole file in memory.</param>
    public SoundFile(string name, byte[]? bytes)
    {
        path = name;
        this.bytes = bytes;
        using Stream source = Open();
        ReadFirstPage(source);
        SampleFrames = ReadLastPage(source);
        if (SampleFrames < 0 || Seconds > LongestSeconds)
            throw new InvalidDataException($"'{Name}' claims to last {Seconds:0} seconds");
    }

    public string Name => Path.GetFileName(path);

    public int Channels { get; private set; }

    public int SampleRate { get; private set; }

    /// <summary>Bits a second, as the encoder meant it.</summary>
    public int Bitrate { get; private set; }

    /// <summary>Length in frames of the file's own rate.</summary>
    public long SampleFrames { get; }

    /// <summary>Length in frames of the mixer.</summary>
    public long Frames => SampleFrames * Mixer.Rate / SampleRate;

    public double Seconds => (double)SampleFrames / SampleRate;

    public Stream Open() => bytes is null ? File.OpenRead(path) : new MemoryStream(bytes, writable: false);

    private void ReadFirstPage(Stream source)
    {
        Span<byte> page = stackalloc byte[58];
        if (source.ReadAtLeast(page, page.Length, throwOnEndOfStream: false) < page.Length
            || !page.StartsWith("OggS"u8) || !page[28..].StartsWith("\u0001vorbis"u8))
            throw new InvalidDataException($"'{Name}' is not an Ogg Vorbis file");
        Channels = page[39];
        SampleRate = BinaryPrimitives.ReadInt32LittleEndian(page[40..]);
        Bitrate = BinaryPrimitives.ReadInt32LittleEndian(page[48..]);
        if (Channels is 0 or > 8 || SampleRate is < 4000 or > 384_000)
            throw new InvalidDataException($"'{Name}' claims {Channels} channels at {SampleRate} Hz");
    }

    /// <returns>The length that the last page gives.</returns>
    private long ReadLastPage(Stream source)
    {
        byte[] end = new byte[Math.Min(source.Length, LongestPage)];
        source.Seek(-end.Length, SeekOrigin.End);
        source.ReadExactly(end);
        for (int at = end.AsSpan().LastIndexOf("OggS"u8); at >= 0; at = end.AsSpan(0, at).LastIndexOf("OggS"u8))
        {
            const byte lastOfStream = 4;
            ReadOnlySpan<byte> page = end.AsSpan(at);
            if (page.Length > 27 && (page[5] & lastOfStream) != 0 && PageLength(page) <= page.Length)
                return BinaryPrimitives.ReadInt64LittleEndian(page[6..]);
        }
        throw new InvalidDataException($"'{Name}' is cut off: its end is missing");
    }

    private static int PageLength(ReadOnlySpan<byte> page)
    {
        int segments = page[26], length = 27 + segments;
        for (int i = 0; i < segments && 27 + i < page.Length; i++)
            length += page[27 + i];
        return length;
    }
}
