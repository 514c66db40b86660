using System.Collections.Concurrent;

namespace Kiln;

// How the plays become one signal, in step with the device.
public sealed partial class Mixer
{
    internal const int LargestBlock = 4096;

    /// <summary>When the device asks for nothing for so many frames, time stands still until it does.</summary>
    private const int LongestWait = Rate / 20;

    // What was stopped or moved away from, as it fades out.
    private readonly float[] fading = new float[(LargestBlock + Voice.FadeFrames) * 2];
    private int fadingFrames;
    private Limiter limiter = new();
    private MixClock clock;

    private readonly ConcurrentQueue<SoundStream> opened = new();
    private readonly List<SoundStream> streams = [];

    /// <summary>The loudest sample of the block that was mixed last, 0 to 1: lights follow it.</summary>
    public float Loudness { get; private set; }

    /// <summary>Decodes what the streams will need next. Call it often, from any thread but the one that renders.</summary>
    public void Feed()
    {
        lock (streams)
        {
            while (opened.TryDequeue(out SoundStream? stream))
                streams.Add(stream);
            for (bool isBusy = true; isBusy;)
            {
                isBusy = false;
                for (int i = streams.Count - 1; i >= 0; i--)
                {
                    if (!streams[i].IsClosed)
                    {
                        isBusy |= streams[i].Feed();
                        continue;
                    }
                    streams[i].CloseFile();
                    streams.RemoveAt(i);
                }
            }
        }
    }

    /// <summary>Mixes the next frames. It never waits for a file and allocates nothing.</summary>
    /// <param name="output">Left and right, frame by frame, 1 the loudest.</param>
    /// <param name="now">The clock's time when the device asked for them; null when no time passes between blocks, as in tests.</param>
    public void Render(Span<float> output, double? now = null)
    {
        if (now is { } time)
            lock (gate)
                clock.Mark(MixedFrames, time);
        while (output.Length > 0)
        {
            Span<float> part = output[..Math.Min(output.Length, LargestBlock * 2)];
            output = output[part.Length..];
            lock (gate)
                RenderBlock(part);
        }
    }

    private void RenderBlock(Span<float> output)
    {
        output.Clear();
        foreach (ref Voice voice in voices.AsSpan())
        {
            if (voice.State != PlayState.Playing)
                continue;
            if (voice.Mix(output))
                voice.ReleaseStream();
            else
                Free(ref voice);
        }
        AddFading(output);
        if (MasterVolume != 1f)
            foreach (ref float sample in output)
                sample *= MasterVolume;
        limiter.Apply(output);

        float loudest = 0;
        foreach (float sample in output)
            loudest = Math.Max(loudest, Math.Abs(sample));
        Loudness = loudest;
        MixedFrames += output.Length / 2;
    }

    private void AddFading(Span<float> output)
    {
        int count = Math.Min(fadingFrames * 2, output.Length);
        if (count == 0)
            return;
        for (int i = 0; i < count; i++)
            output[i] += fading[i];
        Span<float> all = fading.AsSpan(0, fadingFrames * 2);
        all[count..].CopyTo(all);
        all[^count..].Clear();
        fadingFrames -= count / 2;
    }

    /// <summary>The frame at which something that is asked now happens; always as far ahead of the device.</summary>
    private double Due => clock.IsRunning ? Math.Clamp(clock.At(Clock.Now) + Ahead, MixedFrames - LongestWait, MixedFrames + Ahead + LongestWait) : MixedFrames;

    /// <summary>Frames from the start of the coming block to the one that is due.</summary>
    private int Lead => Math.Clamp((int)Math.Round(Due - MixedFrames), 0, Ahead);

    private double Place(in Voice voice)
    {
        if (voice.State != PlayState.Playing)
            return voice.Frame;
        double frame = voice.Frame + Due - MixedFrames - voice.Delay;
        if (voice.Loop && frame >= voice.Length)
            frame -= voice.Length;
        return Math.Clamp(frame, 0, voice.Length);
    }

    /// <summary>Mixes what is due before the cut, and lets the rest fade away on its own.</summary>
    private void Cut(ref Voice voice)
    {
        if (voice.State != PlayState.Playing)
            return;
        int lead = Lead;
        voice.Mix(fading.AsSpan(0, lead * 2));
        Voice rest = voice;
        rest.FadeOut();
        rest.Mix(fading.AsSpan(lead * 2, Voice.FadeFrames * 2));
        fadingFrames = Math.Max(fadingFrames, lead + Voice.FadeFrames);
    }
}
