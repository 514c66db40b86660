namespace Kiln;

/// <summary>
/// Plays a fixed number of sounds at once into one stereo signal. Whatever is asked of a play happens at the frame
/// that is due at that moment, always the same short time ahead of the device, and not at the next block: a song that
/// is started or moved by the game's clock stays in step with it to the sample.
/// </summary>
public sealed partial class Mixer(int capacity = 32)
{
    /// <summary>Frames a second; files of another rate are converted when they are decoded.</summary>
    public const int Rate = 48000;

    // Ids are never given out twice, not even by another mixer: the game keeps old ones.
    private static int lastId;

    private readonly Lock gate = new();
    private readonly Voice[] voices = new Voice[capacity];

    /// <summary>Most plays at once.</summary>
    public int Capacity => voices.Length;

    /// <summary>All frames so far.</summary>
    public long MixedFrames { get; private set; }

    public float MasterVolume { get; set; } = 1f;

    /// <summary>The most frames that the device takes at once. What is asked of a play comes true so many frames later.</summary>
    public int Ahead { get; set => field = Math.Clamp(value, 0, LargestBlock); }

    /// <summary>Set when a stream waits to be fed.</summary>
    public AutoResetEvent Hungry { get; } = new(false);

    /// <summary>Plays that are not over, paused ones and opened streams included.</summary>
    public int Count
    {
        get
        {
            lock (gate)
            {
                int count = 0;
                foreach (ref readonly Voice voice in voices.AsSpan())
                    count += voice.State == PlayState.Gone ? 0 : 1;
                return count;
            }
        }
    }

    /// <summary>Starts a sound at once.</summary>
    /// <param name="pan">0 left, 0.5 middle, 1 right.</param>
    /// <returns>The id of the new play, or -1 when too many play already.</returns>
    public int Play(SoundData data, float volume = 1f, float pan = 0.5f, double seconds = 0, bool loop = false)
    {
        lock (gate)
        {
            int id = Open(data);
            if (id >= 0)
                Start(id, volume, pan, seconds, loop);
            return id;
        }
    }

    /// <summary>Reserves a play that <see cref="Start"/> begins.</summary>
    /// <returns>The id, or -1 when too many play already.</returns>
    public int Open(SoundData data) => Take(data, null);

    /// <summary>Reserves a play and lets its stream be decoded.</summary>
    /// <returns>The id, or -1 when too many play already.</returns>
    public int Open(SoundStream stream)
    {
        int id = Take(null, stream);
        if (id >= 0)
        {
            opened.Enqueue(stream);
            Hungry.Set();
        }
        return id;
    }

    /// <summary>Begins a play that was reserved.</summary>
    public bool Start(int id, float volume = 1f, float pan = 0.5f, double seconds = 0, bool loop = false)
    {
        lock (gate)
        {
            if (!Has(id, out int slot) || voices[slot].State != PlayState.Ready)
                return false;
            ref Voice voice = ref voices[slot];
            (voice.Volume, voice.Pan) = (volume, pan);
            voice.SetLoop(loop);
            if (seconds != 0)
                Move(ref voice, seconds);
            voice.Begin(Lead);
            return true;
        }
    }

    public PlayStatus Find(int id)
    {
        lock (gate)
        {
            if (!Has(id, out int slot))
                return default;
            ref readonly Voice voice = ref voices[slot];
            PlayState state = voice.State == PlayState.Playing && voice.IsStarved ? PlayState.Starved : voice.State;
            return new(state, Place(voice) / Rate, (double)voice.Length / Rate, voice.Volume, voice.Pan, voice.Loop, voice.Data, voice.Stream);
        }
    }

    public bool Stop(int id)
    {
        lock (gate)
        {
            if (!Has(id, out int slot))
                return false;
            Stop(ref voices[slot]);
            return true;
        }
    }

    /// <summary>Stops every play, or only those of one sound.</summary>
    public void StopAll(SoundData? data = null)
    {
        lock (gate)
            foreach (ref Voice voice in voices.AsSpan())
                if (voice.State != PlayState.Gone && (data is null || voice.Data == data))
                    Stop(ref voice);
    }

    /// <summary>Pauses all that play, or lets all that are paused go on.</summary>
    public void PauseAll(bool pause)
    {
        lock (gate)
            foreach (ref readonly Voice voice in voices.AsSpan())
                _ = pause ? Pause(voice.Id) : Resume(voice.Id);
    }

    public bool Pause(int id)
    {
        lock (gate)
        {
            if (!Has(id, out int slot) || voices[slot].State == PlayState.Ready)
                return false;
            Cut(ref voices[slot]);
            voices[slot].State = PlayState.Paused;
            return true;
        }
    }

    public bool Resume(int id)
    {
        lock (gate)
        {
            if (!Has(id, out int slot) || voices[slot].State == PlayState.Ready)
                return false;
            if (voices[slot].State == PlayState.Paused)
                voices[slot].Begin(Lead);
            return true;
        }
    }

    /// <summary>Moves a play; one that is paused stays so.</summary>
    public bool Seek(int id, double seconds)
    {
        lock (gate)
        {
            if (!Has(id, out int slot))
                return false;
            ref Voice voice = ref voices[slot];
            Cut(ref voice);
            Move(ref voice, seconds);
            if (voice.State == PlayState.Playing)
                voice.Begin(Lead);
            return true;
        }
    }

    public bool SetLevel(int id, float volume, float pan)
    {
        lock (gate)
        {
            if (!Has(id, out int slot))
                return false;
            voices[slot].SetLevel(volume, pan);
            return true;
        }
    }

    public bool SetLoop(int id, bool loop)
    {
        lock (gate)
        {
            if (!Has(id, out int slot))
                return false;
            voices[slot].SetLoop(loop);
            return true;
        }
    }

    private static long ToFrame(double seconds) => (long)Math.Round(seconds * Rate);

    private bool Has(int id, out int slot)
    {
        for (slot = 0; slot < voices.Length; slot++)
            if (voices[slot].Id == id && voices[slot].State != PlayState.Gone)
                return true;
        return false;
    }

    private int Take(SoundData? data, SoundStream? stream)
    {
        lock (gate)
            foreach (ref Voice voice in voices.AsSpan())
                if (voice.State == PlayState.Gone)
                {
                    voice = new() { Id = Interlocked.Increment(ref lastId), State = PlayState.Ready, Data = data, Stream = stream };
                    return voice.Id;
                }
        return -1;
    }

    private void Move(ref Voice voice, double seconds)
    {
        voice.Move(ToFrame(seconds));
        if (voice.Stream is not null)
            Hungry.Set();
    }

    private void Stop(ref Voice voice)
    {
        Cut(ref voice);
        Free(ref voice);
    }

    private static void Free(ref Voice voice)
    {
        if (voice.Stream is { } stream)
            stream.IsClosed = true;
        voice = default;
    }
}
