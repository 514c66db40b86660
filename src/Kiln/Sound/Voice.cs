using System.Runtime.Intrinsics;

namespace Kiln;

/// <summary>
/// One play in the mixer. A plain value: a copy goes on independently, which is how a sound that was stopped fades
/// away while its place is free again.
/// </summary>
internal struct Voice
{
    /// <summary>Length of the fades that keep a cut from clicking.</summary>
    public const int FadeFrames = 240;

    /// <summary>About one picture: a volume that the game moves frame by frame becomes a smooth line.</summary>
    private const int GlideFrames = 800;

    public int Id;
    public PlayState State;
    public SoundData? Data;
    public SoundStream? Stream;

    /// <summary>Place in the sound of the next frame to be mixed.</summary>
    public long Frame;

    /// <summary>Frames of silence before that one.</summary>
    public int Delay;

    public bool Loop;
    public float Volume, Pan;

    private int chunk, offset;
    private float left, right, leftTarget, rightTarget, leftStep, rightStep;
    private int glide;

    public readonly long Length => Data?.Frames ?? Stream!.File.Frames;

    /// <summary>Begins or goes on, faded in unless the sound itself begins here.</summary>
    public void Begin(int delay)
    {
        Delay = delay;
        State = PlayState.Playing;
        left = right = 0f;
        Glide(Frame == 0 ? 0 : FadeFrames);
    }

    /// <summary>Goes to another place in the sound; a stream has to decode from there first.</summary>
    public void Move(long frame)
    {
        Frame = Math.Clamp(frame, 0, Length);
        if (Stream is not null)
            (chunk, offset) = (Stream.Seek(Frame), 0);
    }

    public void SetLevel(float volume, float pan)
    {
        Volume = volume;
        Pan = pan;
        if (State == PlayState.Playing)
            Glide(GlideFrames);
    }

    public void SetLoop(bool loop)
    {
        Loop = loop;
        if (Stream is not null)
            Stream.Loop = loop;
    }

    public void FadeOut()
    {
        Volume = 0f;
        Glide(FadeFrames);
    }

    /// <summary>Adds the next frames to the mix.</summary>
    /// <returns>False when the sound is over.</returns>
    public bool Mix(Span<float> mix)
    {
        int silent = Math.Min(Delay * 2, mix.Length);
        Delay -= silent / 2;
        mix = mix[silent..];
        while (mix.Length > 0)
        {
            ReadOnlySpan<short> samples = Next(mix.Length / 2, out bool isOver);
            if (samples.IsEmpty)
                return !isOver;
            Add(samples, mix);
            mix = mix[samples.Length..];
        }
        return true;
    }

    public readonly bool IsStarved => Stream?.IsStarved(chunk) ?? false;

    /// <summary>What was mixed is no longer needed.</summary>
    public readonly void ReleaseStream() => Stream?.Release(chunk);

    private ReadOnlySpan<short> Next(int most, out bool isOver)
    {
        if (Stream is not null)
            return Stream.Read(ref chunk, ref offset, ref Frame, most, out isOver);

        SoundData data = Data!;
        if (Loop && Frame == data.Frames)
            Frame = 0;
        int count = (int)Math.Min(most, data.Frames - Frame);
        isOver = count <= 0;
        if (isOver)
            return default;
        ReadOnlySpan<short> samples = data.Samples.AsSpan((int)Frame * 2, count * 2);
        Frame += count;
        return samples;
    }

    private void Add(ReadOnlySpan<short> samples, Span<float> mix)
    {
        mix = mix[..samples.Length];
        int i = 0;
        for (; glide > 0 && i < mix.Length; i += 2, glide--)
        {
            left += leftStep;
            right += rightStep;
            mix[i] += samples[i] * left;
            mix[i + 1] += samples[i + 1] * right;
        }
        if (glide == 0)
            (left, right) = (leftTarget, rightTarget);
        Vector256<float> gain = Vector256.Create(left, right, left, right, left, right, left, right);
        for (; i <= mix.Length - Vector256<short>.Count; i += Vector256<short>.Count)
        {
            (Vector256<int> first, Vector256<int> second) = Vector256.Widen(Vector256.Create(samples[i..]));
            Span<float> a = mix[i..], b = mix[(i + Vector256<float>.Count)..];
            (Vector256.Create<float>(a) + Vector256.ConvertToSingle(first) * gain).CopyTo(a);
            (Vector256.Create<float>(b) + Vector256.ConvertToSingle(second) * gain).CopyTo(b);
        }
        for (; i < mix.Length; i += 2)
        {
            mix[i] += samples[i] * left;
            mix[i + 1] += samples[i + 1] * right;
        }
    }

    private void Glide(int frames)
    {
        const float fromShort = 1f / 32768f;
        leftTarget = Volume * Math.Min(1f, 2f - 2f * Pan) * fromShort;
        rightTarget = Volume * Math.Min(1f, 2f * Pan) * fromShort;
        glide = frames;
        leftStep = frames == 0 ? 0f : (leftTarget - left) / frames;
        rightStep = frames == 0 ? 0f : (rightTarget - right) / frames;
    }
}
