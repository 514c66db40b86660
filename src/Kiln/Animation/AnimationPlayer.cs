namespace Kiln;

/// <summary>Plays clips by name on an object and all below it, one at a time.</summary>
public sealed class AnimationPlayer : Component
{
    [LayoutField(Optional = true)] private List<AnimationClip> clips = [];

    /// <summary>Starts the default clip whenever the object appears.</summary>
    public bool PlayAutomatically = true;

    /// <summary>Runs on while game time stands still.</summary>
    public bool UsesRealTime;

    /// <summary>Names of clips from assets/animations, parted by commas; the first is the default clip.</summary>
    public string ClipNames
    {
        get => string.Join(", ", clips);
        set
        {
            clips.Clear();
            foreach (string name in value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                if (AnimationClip.Load(name) is { } clip)
                    AddClip(clip);
        }
    }

    public IReadOnlyList<AnimationClip> Clips => clips;

    /// <summary>One for each clip, in the same order.</summary>
    public IReadOnlyList<AnimationState> States => [];

    [field: LayoutField(Optional = true)]
    public AnimationClip? DefaultClip { get; set; }

    public bool IsPlaying => false;

    /// <summary>Adds a clip; one of the same name is replaced. The first clip becomes the default.</summary>
    public void AddClip(AnimationClip clip)
    {
        clips.RemoveAll(it => it.Name == clip.Name);
        clips.Add(clip);
        DefaultClip ??= clip;
    }

    public AnimationClip? Clip(string name) => clips.Find(it => it.Name == name);

    public AnimationState? State(string? name) => null;

    /// <summary>Plays the default clip.</summary>
    public bool Play() => false;

    /// <summary>Plays a clip from where its state stands; one that is playing already goes on. False when there is no such clip.</summary>
    public bool Play(string name) => false;

    /// <summary>Ends the clip and takes it back to its start; what it wrote stays.</summary>
    public void Stop() { }

    /// <summary>Takes all clips back to their start, the playing one too.</summary>
    public void Rewind() { }

    /// <summary>Writes the fields now, as the playing clip (or else the default one) has them at its time.</summary>
    public void Sample() { }

    internal static void RunAll() { }
}
