/*
 * Writes a 44-byte RIFF header, then the samples as left and right in turn, replacing a file
 * already at the path.
 */
namespace Lumora.Studio;

/// <summary>Plain 16-bit files, for listening and measuring.</summary>
public static class WaveFile
{
    public static void Write(string path, Stereo sound)
    {
        using BinaryWriter writer = new(File.Create(path));
        int bytes = sound.Length * 4;
        writer.Write("RIFF"u8);
        // Counts what follows this field: 36 more header bytes and the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Stereo.Rate);
        writer.Write(Stereo.Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (int i = 0; i < sound.Length; i++)
        {
            // A sample of 1.2 would give 39320, beyond a short, and is held at 32767.
            writer.Write((short)Math.Clamp(sound.Left[i] * 32767, -32768, 32767));
            writer.Write((short)Math.Clamp(sound.Right[i] * 32767, -32768, 32767));
        }
    }
}
