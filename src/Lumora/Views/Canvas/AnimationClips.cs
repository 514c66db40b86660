namespace Ext.Kiln3D.UI;

/// <summary>Chooses the default clip of an animation by its number and passes on what its clips announce.</summary>
public sealed class AnimationClips : ManagedComponent
{
    private readonly List<Action<int>> listenerList = [];

    /// <summary>Numbers that the clips announce on their way.</summary>
    public event Action<int> EventListener
    {
        add => listenerList.Add(value);
        remove => listenerList.Remove(value);
    }

    [field: LayoutField(Optional = true)]
    public AnimationPlayer? Ani { get; set; }

    public AnimationClip[]? AniClips { get; private set; }

    public AnimationState[]? AniStates
    {
        get
        {
            if (field is null)
                SetAnimationStates();
            return field;
        }
        private set;
    }

    /// <summary>The clip that plays next; a number without a clip is kept but changes nothing.</summary>
    public int SelectedIndex
    {
        get;
        set
        {
            field = value;
            if (AniClips is null)
                SetAnimationStates();
            if (AniClips is not null && value >= 0 && value < AniClips.Length)
                Ani!.DefaultClip = AniClips[value];
        }
    } = -1;

    public static bool IsValid(AnimationClips? clips) => clips.IsAlive() && clips.Ani.IsAlive() && clips.AniClips is not null;

    public void SetClip(int index) => SelectedIndex = index;

    public void SetAnimationStates()
    {
        if (!Ani.IsAlive())
            return;
        AniStates = [.. Ani.States];
        AniClips = [.. Ani.Clips];
    }

    public void RemoveAllEvents() => listenerList.Clear();

    /// <summary>Called by the clips.</summary>
    public void OnEvent(int index)
    {
        foreach (Action<int> listener in listenerList.ToArray())
            listener(index);
    }

    protected override void Awake() => SetAnimationStates();
}
