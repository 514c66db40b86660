namespace Lumora;

/// <summary>Facts of a sound file, as it would be when decoded whole.</summary>
/// <param name="pcmSize">Bytes of all samples.</param>
/// <param name="frequency">Frames a second.</param>
/// <param name="bitrate">Bits a second of the file itself.</param>
public sealed record BufferInfo(int pcmSize, int frequency, int channelCount, int bitrate, float secTimeLength, int pcmSizePerSec)
{
    internal static BufferInfo? Of(SoundFile? file)
    {
        if (file is null)
            return null;
        int frameSize = file.Channels * sizeof(short);
        return new((int)Math.Min(file.SampleFrames * frameSize, int.MaxValue), file.SampleRate, file.Channels, file.Bitrate, (float)file.Seconds,
            file.SampleRate * frameSize);
    }

    public override string ToString() => string.Format(System.Globalization.CultureInfo.InvariantCulture,
        "{{pcmSize:{0}, frequency:{1}, chCnt:{2}, br:{3}, sec:{4}, pps:{5}}}", pcmSize, frequency, channelCount, bitrate, secTimeLength, pcmSizePerSec);
}
