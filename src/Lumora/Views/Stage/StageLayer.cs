namespace Lumora;

/// <summary>
/// The stage behind the scenes, in place of the movie there. It stays while scenes change and while a popup hides them;
/// it goes with the first scene that has no <see cref="Backdrop"/>.
/// </summary>
public sealed class StageLayer : Component
{
    private const float FadeSeconds = 0.4f;

    private string shown = "";
    private bool givesWay;

    public static StageLayer? Instance { get; private set; }

    /// <param name="stage">Path of the layout. It comes in over the one that stands there.</param>
    public void Show(string stage)
    {
        givesWay = false;
        if (stage == shown)
            return;
        bool isFirst = Node.ChildCount == 0;
        shown = stage;
        if (Layouts.Create(stage, Node) is { } added)
            added.GetOrAdd<CanvasGroup>().Alpha = isFirst ? 1 : 0;
        VideoControl.Instance?.Close();
    }

    /// <summary>Goes as soon as the movie below has a picture.</summary>
    public void GiveWay() => givesWay = true;

    protected override void Awake()
    {
        Instance = this;
        Scenes.Loaded += LeaveUnasked;
    }

    protected override void OnDestroy()
    {
        Scenes.Loaded -= LeaveUnasked;
        if (Instance == this)
            Instance = null;
    }

    protected override void Update()
    {
        if (Node.ChildCount == 0)
            return;
        CanvasGroup newest = Node.Children[^1].Object.Get<CanvasGroup>()!;
        float step = Clock.RealDelta / FadeSeconds;
        if (givesWay && VideoControl.Instance is { IsSeen: true })
        {
            newest.Alpha = Math.Max(newest.Alpha - step, 0);
            if (newest.Alpha == 0)
                Clear();
            return;
        }
        newest.Alpha = Math.Min(newest.Alpha + step, 1);
        while (newest.Alpha == 1 && Node.ChildCount > 1)
            Node.Children[0].Object.DestroyNow();
    }

    private void LeaveUnasked(string scene)
    {
        if (scene == SceneControl.TransitionScene || World.First<Backdrop>() is not null)
            return;
        Clear();
    }

    private void Clear()
    {
        (shown, givesWay) = ("", false);
        while (Node.ChildCount > 0)
            Node.Children[0].Object.DestroyNow();
    }
}
