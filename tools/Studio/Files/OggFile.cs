using OggVorbisEncoder;

namespace Lumora.Studio;

/// <summary>Writes Ogg Vorbis, exact to the sample: a loop can be joined end to start.</summary>
public static class OggFile
{
    private const float Quality = 0.5f;
    private const int Chunk = 1024;

    /// <summary>Samples that the encoder swallows before the first one that a player hears.</summary>
    private const int Lead = 1024;

    private const int Trail = 8192;

    /// <param name="isLoop">What lies around the ends is then the other end, so that the seam is encoded like any other moment.</param>
    public static byte[] Encode(Stereo sound, bool isLoop)
    {
        VorbisInfo info = VorbisInfo.InitVariableBitRate(2, Stereo.Rate, Quality);
        OggStream stream = new(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using MemoryStream file = new();
        Flush(stream, file, true);

        ProcessingState state = ProcessingState.Create(info);
        float[][] chunk = [new float[Chunk], new float[Chunk]];
        for (int at = -Lead; at < sound.Length + Trail; at += Chunk)
        {
            for (int i = 0; i < Chunk; i++)
            {
                int from = at + i;
                if (isLoop)
                    from = (from % sound.Length + sound.Length) % sound.Length;
                bool isInside = from >= 0 && from < sound.Length;
                chunk[0][i] = isInside ? sound.Left[from] : 0;
                chunk[1][i] = isInside ? sound.Right[from] : 0;
            }
            state.WriteData(chunk, Chunk);
            while (state.PacketOut(out OggPacket packet))
            {
                bool isLast = packet.GranulePosition >= sound.Length;
                stream.PacketIn(isLast ? new OggPacket(packet.PacketData, true, sound.Length, packet.PacketNumber) : packet);
                Flush(stream, file, isLast);
                if (isLast)
                    return file.ToArray();
            }
        }
        throw new InvalidOperationException("The encoder held back the end of the sound.");
    }

    private static void Flush(OggStream stream, Stream file, bool isForced)
    {
        while (stream.PageOut(out OggPage page, isForced))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
