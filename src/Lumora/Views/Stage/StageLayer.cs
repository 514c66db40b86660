namespace Lumora;

/// <summary>
/// The stage behind the scenes, in place of the movie there. It stays while scenes change and while a popup hides them;
/// it goes with the first scene that has no <see cref="Backdrop"/>.
/// </summary>
public sealed class StageLayer : Component
{
    private const float FadeSeconds = 0.4f;

    private string shown = "";

    public static StageLayer? Instance { get; private set; }

    /// <param name="stage">Path of the layout. It comes in over the one that stands there.</param>
    public void Show(string stage)
    {
        if (stage == shown)
            return;
        bool isFirst = Node.ChildCount == 0;
        shown = stage;
        if (Layouts.Create(stage, Node) is { } added)
            added.GetOrAdd<CanvasGroup>().Alpha = isFirst ? 1 : 0;
        VideoControl.Instance?.Close();
    }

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
        if (Node.ChildCount < 2)
            return;
        CanvasGroup newest = Node.Children[^1].Object.Get<CanvasGroup>()!;
        newest.Alpha = Math.Min(newest.Alpha + Clock.RealDelta / FadeSeconds, 1);
        if (newest.Alpha < 1)
            return;
        while (Node.ChildCount > 1)
            Node.Children[0].Object.DestroyNow();
    }

    private void LeaveUnasked(string scene)
    {
        if (scene == SceneControl.TransitionScene || World.First<Backdrop>() is not null)
            return;
        shown = "";
        while (Node.ChildCount > 0)
            Node.Children[0].Object.DestroyNow();
    }
}
