namespace Lumora;

/// <summary>Pages side by side with a dot for each. The next one comes by itself, but neither under the player's finger nor behind a popup.</summary>
public sealed class Carousel : Component
{
    private const float TurnSeconds = 0.4f;

    public RecyclingList pages = null!;
    public PageDots dots = null!;

    /// <summary>Seen while there is more than one page.</summary>
    public SceneObject[] arrows = [];

    private float seconds;
    private double next;
    private int page;
    private bool isByItself;

    /// <param name="items">Each is shown by a cell that is an <see cref="ICell{T}"/>.</param>
    /// <param name="seconds">So long each page stays.</param>
    public void Show<T>(IReadOnlyList<T> items, float seconds)
    {
        (page, this.seconds) = (0, seconds);
        Wait();
        pages.Show(items, toStart: true);
        dots.Show(0, items.Count);
        foreach (SceneObject arrow in arrows)
            arrow.SetActive(items.Count > 1);
    }

    /// <summary>After the last page comes the first. Layouts call it too.</summary>
    public void Turn(int step)
    {
        if (pages.Count < 2)
            return;
        Wait();
        pages.JumpTo((page + step + pages.Count) % pages.Count, TurnSeconds);
    }

    protected override void Awake() => pages.Rested += OnRested;

    protected override void Update()
    {
        bool isTime = Clock.RealTime >= next, isBehind = Object.GetInParents<Popup>() is null && Popup.OpenCount > 0;
        if (pages.IsDragging || isBehind || (isTime && IsPointedAt))
            Wait();
        else if (isTime)
        {
            isByItself = pages.Count > 1;
            Turn(1);
        }
    }

    private bool IsPointedAt =>
        pages.CellAt(page)?.GetAllInChildren<Button>().Exists(static it => it.State is not ControlState.Normal) == true;

    private void Wait() => next = Clock.RealTime + seconds;

    private void OnRested()
    {
        if (pages.MiddleIndex != page)
        {
            page = pages.MiddleIndex;
            dots.Show(page, pages.Count);
            if (!isByItself)
                SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        }
        isByItself = false;
    }
}
