namespace Kiln;

/// <summary>Plays clips by name on an object and all below it, one at a time.</summary>
public sealed class AnimationPlayer : Component
{
    private static readonly List<AnimationPlayer?> Playing = [];
    private static readonly HashSet<string> Reported = [];

    [LayoutField(Optional = true)] private List<AnimationClip> clips = [];
    private readonly List<AnimationState> states = [];
    private AnimationState? current;
    private bool isFirstFrame;
    private double shownAt;

    /// <summary>Starts the default clip whenever the object appears.</summary>
    public bool PlayAutomatically = true;

    /// <summary>Runs on while game time stands still.</summary>
    public bool UsesRealTime;

    public IReadOnlyList<AnimationClip> Clips => clips;

    /// <summary>One for each clip, in the same order.</summary>
    public IReadOnlyList<AnimationState> States => OwnStates;

    /// <summary>The same for loops that must not make an enumerator: effects start all the time.</summary>
    private List<AnimationState> OwnStates
    {
        get
        {
            bool isSame = states.Count == clips.Count;
            for (int i = 0; isSame && i < clips.Count; i++)
                isSame = states[i].Clip == clips[i];
            if (!isSame)
            {
                AnimationState[] before = [.. states];
                states.Clear();
                foreach (AnimationClip clip in clips)
                    states.Add(Array.Find(before, it => it.Clip == clip) ?? new(clip));
            }
            return states;
        }
    }

    [field: LayoutField(Optional = true)]
    public AnimationClip? DefaultClip { get; set; }

    /// <summary>False for a player that has nothing to play, so that nobody waits for its end.</summary>
    public bool IsPlaying => current is not null;

    /// <summary>Adds a clip; one of the same name is replaced. The first clip becomes the default.</summary>
    public void AddClip(AnimationClip clip)
    {
        int index = clips.FindIndex(it => it.Name == clip.Name);
        if (index < 0)
            clips.Add(clip);
        else
            clips[index] = clip;
        if (DefaultClip is null || DefaultClip.Name == clip.Name)
            DefaultClip = clip;
    }

    public AnimationClip? Clip(string name) => clips.Find(it => it.Name == name);

    public AnimationState? State(string? name)
    {
        foreach (AnimationState state in OwnStates)
            if (state.Name == name)
                return state;
        return null;
    }

    /// <summary>Plays the default clip.</summary>
    public bool Play() => DefaultClip is not null && Play(DefaultClip.Name);

    /// <summary>
    /// Plays a clip from where its state stands, or from the start when it had ended; one that is playing already goes
    /// on. False when there is no such clip or the player is off.
    /// </summary>
    public bool Play(string name)
    {
        if (State(name) is not { } state)
        {
            Report($"Animation clip '{name}' is missing on '{Name}'");
            Leave();
            return false;
        }
        if (current == state)
            return true;
        if (!IsRunning)
            return false;
        Leave();
        if (state.HasEnded)
            state.Time = state.Speed >= 0 ? 0 : state.Length;
        current = state;
        isFirstFrame = true;
        state.Bind(Object);
        // Now and not only at its place in the frame: the object may be drawn before that.
        state.Sample();
        Playing.Add(this);
        return true;
    }

    /// <summary>Ends the clip and takes it back to its start; what it wrote stays.</summary>
    public void Stop()
    {
        if (current is not null)
            current.Time = 0;
        Leave();
    }

    /// <summary>Takes all clips back to their start, the playing one too.</summary>
    public void Rewind()
    {
        foreach (AnimationState state in OwnStates)
            state.Time = 0;
        isFirstFrame = true;
    }

    /// <summary>Writes the fields now, as the playing clip (or else the default one) has them at its time.</summary>
    public void Sample()
    {
        if ((current ?? State(DefaultClip?.Name)) is not { } state)
            return;
        if (state != current)
            state.Bind(Object);
        state.Sample();
    }

    protected internal override void OnEnable()
    {
        if (!PlayAutomatically || DefaultClip is null)
            return;
        if (State(DefaultClip.Name) is { } state)
            state.Time = 0;
        Play();
    }

    protected internal override void OnDisable() => Stop();

    /// <summary>Writes a line to the log unless it was written before: what is missing is asked for every frame.</summary>
    internal static void Report(string problem)
    {
        if (Reported.Add(problem))
            Log.Warning(problem);
    }

    internal static void RunAll()
    {
        // Those that an event starts have shown their first frame already.
        int count = Playing.Count;
        for (int i = 0; i < count; i++)
            Playing[i]?.Run();
        Playing.RemoveAll(static it => it is null);
    }

    internal static void Reset()
    {
        Playing.Clear();
        Reported.Clear();
    }

    private void Run()
    {
        AnimationState state = current!;
        float seconds = UsesRealTime ? Clock.RealDelta : Clock.Delta;
        if (!isFirstFrame && seconds * state.Speed == 0)
            return;
        (double from, double to) = state.Advance(isFirstFrame ? 0 : seconds);
        isFirstFrame = false;
        if (!state.Clip.Loop || shownAt != Clock.OrnamentTime)
            state.Sample();
        shownAt = Clock.OrnamentTime;
        // Before the events: one of them may play the next clip.
        if (state.HasEnded)
            Leave();
        SendEvents(state.Clip, from, to);
    }

    /// <summary>Calls what lies in the stretch that was passed: its end counts, its start does only in the first frame.</summary>
    private void SendEvents(AnimationClip clip, double from, double to)
    {
        if (clip.Events.Count == 0)
            return;
        double low = Math.Min(from, to), high = Math.Max(from, to);
        bool isLoop = clip.Loop && clip.Length > 0;
        double firstRound = isLoop ? Math.Floor(low / clip.Length) : 0, lastRound = isLoop ? Math.Floor(high / clip.Length) : 0;
        for (double round = firstRound; round <= lastRound; round++)
            foreach (AnimationEvent it in clip.Events)
            {
                double time = it.Time + round * clip.Length;
                if ((time > low && time < high || time == to) && !IsDestroyed && !it.Send(Object))
                    Report($"Animation clip '{clip.Name}' on '{Name}': no component has {it.Method}({it.Value})");
            }
    }

    private void Leave()
    {
        if (current is null)
            return;
        current = null;
        int index = Playing.IndexOf(this);
        if (index >= 0)
            Playing[index] = null;
    }
}
