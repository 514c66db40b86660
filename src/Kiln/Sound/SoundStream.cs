namespace Kiln;

/// <summary>
/// A sound that is decoded a little ahead of its play, for music that need not be in memory as a whole. One thread
/// feeds it; the mixer reads what is ready and never waits.
/// </summary>
public sealed class SoundStream
{
    private struct Chunk
    {
        public short[] Samples;
        public int Frames;
        public long First;
        public bool IsLast;
        public int Run;
    }

    private readonly Chunk[] chunks;
    private readonly int chunkFrames;
    private SoundDecoder? decoder;
    private long nextFrame;
    private bool isAtEnd;
    private int fedRun;

    // Chunks are numbered on and on. The feeding side moves 'written', the mixer's side 'released'.
    private volatile int written, released;

    // Every seek begins a new run, and chunks of an older one are passed over.
    private volatile int run;
    private long runStart;

    /// <param name="chunkCount">How many pieces lie ready at most.</param>
    /// <param name="chunkSeconds">Length of a piece.</param>
    public SoundStream(SoundFile file, int chunkCount = 4, double chunkSeconds = 0.25)
    {
        File = file;
        chunks = new Chunk[Math.Max(chunkCount, 2)];
        chunkFrames = (int)(chunkSeconds * Mixer.Rate);
    }

    public SoundFile File { get; }

    internal volatile bool Loop;

    /// <summary>The mixer is done with it; whoever feeds it lets the file go.</summary>
    internal volatile bool IsClosed;

    /// <summary>Decodes one piece if there is room.</summary>
    /// <returns>False when there is nothing to do for now.</returns>
    internal bool Feed()
    {
        int current = run;
        if (current != fedRun)
        {
            fedRun = current;
            isAtEnd = false;
            nextFrame = Volatile.Read(ref runStart);
            CloseFile();
        }
        if (isAtEnd || written - released >= chunks.Length)
            return false;

        ref Chunk chunk = ref chunks[written % chunks.Length];
        chunk.Samples ??= new short[chunkFrames * 2];
        chunk.Run = current;
        chunk.Frames = 0;
        try
        {
            Decode(ref chunk);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            Log.Error($"Sound '{File.Name}' breaks off: {fault.Message}");
            isAtEnd = true;
        }
        chunk.IsLast = isAtEnd;
        written++;
        return true;
    }

    internal void CloseFile()
    {
        decoder?.Dispose();
        decoder = null;
    }

    private void Decode(ref Chunk chunk)
    {
        long end = File.Frames;
        if (Loop && nextFrame == end)
        {
            nextFrame = 0;
            CloseFile();
        }
        if (decoder is null)
        {
            decoder = new(File);
            decoder.Skip(nextFrame);
        }
        // A piece ends with the sound, so that each has one place in it.
        int wanted = (int)Math.Min(end - nextFrame, chunkFrames);
        chunk.First = nextFrame;
        chunk.Frames = decoder.Read(chunk.Samples.AsSpan(0, wanted * 2));
        nextFrame += chunk.Frames;
        if (chunk.Frames < wanted)
        {
            // Files may promise a block more than they hold.
            if (end - nextFrame > Mixer.Rate / 20)
                throw new InvalidDataException($"{(double)(end - nextFrame) / Mixer.Rate:0.0} seconds are missing");
            nextFrame = end;
        }
        isAtEnd = nextFrame == end && !Loop;
    }

    /// <summary>The mixer goes on at another place, with the answered chunk.</summary>
    internal int Seek(long frame)
    {
        Volatile.Write(ref runStart, frame);
        run++;
        return released = written;
    }

    /// <summary>The next frames that lie ready, at most as many as asked for; the cursor moves past them.</summary>
    /// <param name="isOver">Nothing more will come.</param>
    internal ReadOnlySpan<short> Read(scoped ref int cursor, scoped ref int offset, scoped ref long frame, int most, out bool isOver)
    {
        isOver = false;
        while (cursor != written)
        {
            ref readonly Chunk chunk = ref chunks[cursor % chunks.Length];
            if (chunk.Run == run)
            {
                int count = Math.Min(most, chunk.Frames - offset);
                if (count > 0)
                {
                    ReadOnlySpan<short> ready = chunk.Samples.AsSpan(offset * 2, count * 2);
                    offset += count;
                    frame = chunk.First + offset;
                    return ready;
                }
                if (chunk.IsLast)
                {
                    isOver = true;
                    return default;
                }
            }
            cursor++;
            offset = 0;
        }
        return default;
    }

    /// <summary>Nothing is decoded beyond this chunk.</summary>
    internal bool IsStarved(int cursor) => cursor == written;

    /// <summary>The chunks before this one may be filled anew.</summary>
    internal void Release(int cursor) => released = cursor;
}
