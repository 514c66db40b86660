namespace Lumora;

/// <summary>Lets small images of the canvas fly out from a place, one after the other.</summary>
public class ParticleEngine : Pool
{
    public enum SPACE
    {
        /// <summary>Particles stay behind when the place moves.</summary>
        World,
        Local,
    }

    /// <summary>Particles a second.</summary>
    public float emissionRate = 100;

    /// <summary>Seconds after which a cycle ends, and the next begins if it loops.</summary>
    public float duration = 5;

    public bool looping = true;
    public bool autoPlay = true;

    /// <summary>How far from the middle a particle may get; 0, 0 for any way.</summary>
    public Vector2 showLimitRect;

    /// <summary>The kinds of particles.</summary>
    public ParticleCache.Info[] particleInfo = [];

    public SPACE space;

    private double startDuration;
    private float due;
    private bool isPlaying, isEmptying;

    /// <summary>The rectangle that particles come from; this one if none is named.</summary>
    [field: LayoutField(Optional = true)]
    public CanvasNode? TargetRectTransform { get; set; }

    public CanvasNode? CachedRectTransform => CanvasNode;

    public void Play(bool isForcePlay)
    {
        if (isPlaying && !isForcePlay)
            return;
        HideAll();
        isPlaying = true;
        startDuration = Clock.RealTime;
        due = 1;
    }

    /// <param name="isHide">Takes those away that still fly.</param>
    public void Stop(bool isHide)
    {
        isPlaying = false;
        isEmptying = true;
        if (isHide)
            HideAll();
    }

    protected override void Start()
    {
        if (autoPlay)
            Play(false);
    }

    protected override void Update()
    {
        if (isPlaying && Clock.RealTime - startDuration >= duration)
        {
            startDuration = Clock.RealTime;
            if (!looping)
                Stop(false);
        }
        if (isPlaying)
        {
            for (; due >= 1; due--)
                Emit();
            due += Math.Max(emissionRate, 0) * Clock.Delta;
        }
        else if (isEmptying && Count == RemainCount)
        {
            isEmptying = false;
            OnClose();
        }
    }

    /// <summary>The last particle has come back after a stop.</summary>
    protected virtual void OnClose() { }

    private void Emit()
    {
        if (RemainCount == 0)
            return;
        CanvasNode? parent = space == SPACE.World ? TargetRectTransform ??= CanvasNode : null;
        (ShowCache(NextIndex) as ParticleCache)?.Play(parent, GetParticleInfo(), showLimitRect);
    }

    /// <summary>Any kind, the more probable ones more often.</summary>
    private ParticleCache.Info? GetParticleInfo()
    {
        int sum = 0;
        foreach (ParticleCache.Info info in particleInfo)
            sum += info.probability;
        int chosen = Engine.Random.Next(Math.Max(sum, 1));
        foreach (ParticleCache.Info info in particleInfo)
        {
            if (chosen < info.probability)
                return info;
            chosen -= info.probability;
        }
        return null;
    }
}
