namespace Kiln;

/// <summary>How far one clip of a player is.</summary>
public sealed class AnimationState
{
    private readonly record struct Target(AnimationTrack Track, EngineObject Owner, FieldWriter Writer);

    private readonly List<Target> targets = [];

    // In double precision: a loop in the background may run for days.
    private double time;

    internal AnimationState(AnimationClip clip) => Clip = clip;

    public AnimationClip Clip { get; }

    public string Name => Clip.Name;

    public float Length => Clip.Length;

    /// <summary>Seconds since the clip's start; a clip that ended stays at its length, a loop counts on.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            HasEnded = false;
        }
    }

    /// <summary>0 at the start, 1 at the end, more in the further rounds of a loop.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? (float)(time / Length) : 1f;
        set => Time = value * Length;
    }

    /// <summary>Below 0 it plays backwards.</summary>
    public float Speed { get; set; } = 1f;

    internal bool HasEnded { get; private set; }

    public override string ToString() => Name;

    /// <summary>Looks up what the tracks write to; objects may have come or gone since the last time.</summary>
    internal void Bind(SceneObject root)
    {
        targets.Clear();
        foreach (AnimationTrack track in Clip.Tracks)
        {
            SceneObject? target = track.Path == "" ? root : root.Node.Find(track.Path)?.Object;
            if (target is not null && FieldWriter.Find(target, track.Field, track.Keys[0].Count, out EngineObject owner) is { } writer)
                targets.Add(new(track, owner, writer));
            else
                AnimationPlayer.Report($"Animation clip '{Name}' on '{root.Name}': there is no {track.Field} at '{track.Path}'");
        }
    }

    internal void Sample()
    {
        float at = Length > 0 && Clip.Loop ? (float)(time - Math.Floor(time / Length) * Length) : (float)Math.Clamp(time, 0, Length);
        foreach (Target target in targets)
            if (target.Owner.IsAlive())
                Write(target, at);
    }

    /// <summary>A field that refuses its value must not keep the clip from its end: somebody may wait for that.</summary>
    private void Write(in Target target, float at)
    {
        try
        {
            target.Writer.Write(target.Owner, target.Track.At(at, target.Writer.IsStepped));
        }
        catch (Exception fault)
        {
            Log.ErrorOnce($"Animation clip '{Name}' writes {target.Track.Field} of '{target.Owner.Name}'", fault);
        }
    }

    /// <summary>Goes on in time.</summary>
    /// <returns>The stretch that was passed, for the events in it.</returns>
    internal (double From, double To) Advance(float seconds)
    {
        double from = time;
        time += seconds * Speed;
        // Frame times add up in floating point: a clip of 12 frames must not take 13.
        const double Tolerance = 1e-5;
        if (!Clip.Loop && (Speed >= 0 ? time >= Length - Tolerance : time <= Tolerance))
        {
            time = Speed >= 0 ? Length : 0;
            HasEnded = true;
        }
        return (from, time);
    }
}
