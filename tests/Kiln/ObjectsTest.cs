/*
 * Exercises scene objects, components, nodes, tasks and scene loading by building small scenes and
 * running frames with Step, which comes from EngineTest together with the Errors list. The
 * Recorder components write the object's name and the hook into the shared static list Calls, so a
 * test can compare the exact order in which hooks ran. Some other components misbehave on purpose:
 * they throw, leave their parent, or change the scene while a frame is under way. Tests usually
 * clear Calls after the setup, so that only the hooks of the next Step are compared.
 */
using System.Collections;

namespace Lumora.Tests.Kiln;

public class ObjectsTest : EngineTest
{
    /// <summary>
    /// Static because the nested components hold no reference to the test object. Tests of one
    /// xUnit class run one after another, so they don't write into each other's list.
    /// </summary>
    private static readonly List<string> Calls = [];

    private class Recorder : Component
    {
        public SceneObject? Friend;
        public Recorder[] Friends = [];
        /// <summary>
        /// The attribute makes the difference in cloning: this value is copied, while the plain
        /// field below starts again from its initial 1.
        /// </summary>
        [LayoutField] private int kept = 1;
        private int forgotten = 1;

        public int Kept { get => kept; set => kept = value; }
        public int Forgotten { get => forgotten; set => forgotten = value; }

        protected internal override void Awake() => Calls.Add($"{Name} awake");
        protected internal override void OnEnable() => Calls.Add($"{Name} on");
        protected internal override void Start() => Calls.Add($"{Name} start");
        protected internal override void Update() => Calls.Add($"{Name} update");
        protected internal override void LateUpdate() => Calls.Add($"{Name} late");
        protected internal override void OnDisable() => Calls.Add($"{Name} off");
        protected internal override void OnDestroy() => Calls.Add($"{Name} gone");
    }

    /// <summary>
    /// The higher number puts this behind a plain Recorder within each phase of a frame, even when
    /// it was created earlier.
    /// </summary>
    [RunOrder(10)]
    private sealed class LastRecorder : Recorder;

    private sealed class Faulty : Component
    {
        protected internal override void Update() => throw new InvalidOperationException("broken update");
    }

    /// <summary>Leaves the others as soon as it wakes.</summary>
    private sealed class Leaver : Component
    {
        /// <summary>
        /// Changes the tree while the parent's SetActive is still waking its children.
        /// </summary>
        protected internal override void Awake() => Object.Keep();
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so every test starts with an empty list although
    /// the list is static.
    /// </summary>
    public ObjectsTest() => Calls.Clear();

    [Fact]
    public void Components_live_through_their_hooks_in_the_order_of_the_frame()
    {
        SceneObject late = new("late");
        late.Add<LastRecorder>();
        SceneObject first = new("first", active: false);
        first.Add<Recorder>();
        // An active object wakes as soon as the component is added. Nothing of "first" is here
        // yet, because it was made inactive.
        Assert.Equal(["late awake", "late on"], Calls);

        first.SetActive(true);
        Calls.Clear();
        Step();
        // A phase runs through all components before the next one begins. "first" leads although
        // "late" is older, because LastRecorder has run order 10.
        Assert.Equal(["first start", "late start", "first update", "late update", "first late", "late late"], Calls);

        Calls.Clear();
        first.Get<Recorder>()!.Enabled = false;
        // Destroy only marks the object: it stays alive through the coming frame, still gets
        // update and late, and goes off and gone at the end.
        late.Destroy();
        Assert.True(late.IsAlive());
        Step();
        Assert.Equal(["first off", "late update", "late late", "late off", "late gone"], Calls);
        Assert.False(late.IsAlive());
        Assert.Null(World.Find("late"));
    }

    [Fact]
    public void Everybody_wakes_also_when_a_neighbour_leaves_meanwhile()
    {
        SceneObject scene = new("scene", active: false);
        foreach (string name in (string[])["first", "second", "third"])
            new SceneObject(name, scene.Node).Add<Recorder>();
        // If "first" drops out of the children while they are woken, "second" slides to index 0,
        // and a walk by live index would go on with "third".
        scene.Node.Children[0].Object.Add<Leaver>();
        scene.SetActive(true);
        Assert.Equal(["first awake", "first on", "second awake", "second on", "third awake", "third on"], Calls);
    }

    [Fact]
    public void A_fault_in_one_component_is_logged_and_the_others_go_on()
    {
        new SceneObject("bad").Add<Faulty>();
        new SceneObject("good").Add<Recorder>();
        Step();
        Assert.Contains("good update", Calls);
        // Single also checks that one fault makes one log entry.
        Assert.Contains("broken update", Assert.Single(Errors));
    }

    [Fact]
    public void A_clone_keeps_layout_fields_and_points_into_itself()
    {
        SceneObject outside = new("outside");
        SceneObject original = new("original", active: false);
        SceneObject child = new("child", original.Node);
        Recorder a = original.Add<Recorder>(), b = child.Add<Recorder>();
        // a points into the tree that is cloned, both directly and through an array, while b
        // points out of it. The clone has to treat these two cases differently.
        a.Friend = child;
        a.Friends = [b];
        b.Friend = outside;
        a.Kept = a.Forgotten = 5;

        SceneObject copy = original.Clone();
        copy.SetActive(true);
        Recorder copyA = copy.Get<Recorder>()!;
        SceneObject copyChild = copy.Node.Find("child")!.Object;
        // References within the cloned tree are turned to the matching parts of the copy; the one
        // to "outside" stays as it was.
        Assert.Same(copyChild, copyA.Friend);
        Assert.Same(copyChild.Get<Recorder>(), copyA.Friends[0]);
        Assert.Same(outside, copyChild.Get<Recorder>()!.Friend);
        Assert.Equal((5, 1), (copyA.Kept, copyA.Forgotten));
        // The original's array still holds b, so the clone must have an array of its own.
        Assert.Same(b, a.Friends[0]);
    }

    [Fact]
    public void Places_follow_the_parent_and_survive_a_change_of_parent()
    {
        SceneObject parent = new("parent"), child = new("child", parent.Node);
        parent.Node.LocalPosition = new(10, 0, 0);
        parent.Node.LocalScale = new(2, 2, 1);
        parent.Node.LocalAngle = 90;
        child.Node.LocalPosition = new(5, 0, 0);
        // Scale, then turn, then move: (5, 0) becomes (10, 0), turned by 90 degrees (0, 10), and
        // with the parent's place (10, 10).
        Assert.Equal(new(10, 10, 0), Rounded(child.Node.WorldPosition));

        child.Node.SetParent(null);
        Assert.Equal(new(10, 10, 0), Rounded(child.Node.WorldPosition));
        Assert.Equal(new(2, 2, 1), Rounded(child.Node.LocalScale));
        child.Node.SetParent(parent.Node, keepWorld: false);
        // Without keepWorld the local (10, 10) is kept and read under the parent: scaled (20, 20),
        // turned (-20, 20), moved (-10, 20).
        Assert.Equal(new(-10, 20, 0), Rounded(child.Node.WorldPosition));
        // A node under its own child would close a ring, so this is refused.
        Assert.Throws<InvalidOperationException>(() => parent.Node.SetParent(child.Node));
    }

    [Fact]
    public void Canvas_rectangles_hang_on_their_anchors()
    {
        CanvasNode screen = new SceneObject("screen", onCanvas: true).CanvasNode!;
        screen.SizeDelta = new(1000, 600);
        CanvasNode inner = new SceneObject("inner", screen).CanvasNode!;
        inner.Stretch(left: 10, top: 20, right: 30, bottom: 40);
        // The margins are taken off the screen: 1000 - 10 - 30 = 960 and 600 - 20 - 40 = 540. The
        // unequal margins push the middle to (-10, 10).
        Assert.Equal(new(960, 540), inner.Size);
        Assert.Equal(new(-10, 10, 0), inner.WorldPosition);

        inner.AnchorMin = inner.AnchorMax = inner.Pivot = new(0, 1);
        inner.SetSize(new(100, 50));
        inner.AnchoredPosition = new(8, -8);
        // The screen's top left corner is (-500, 300), and (8, -8) from there is (-492, 292). At
        // double width the corner is at -1000, which gives -992 below.
        Assert.Equal(new(-492, 292, 0), inner.WorldPosition);
        screen.SizeDelta = new(2000, 600);
        Assert.Equal(new(-992, 292, 0), inner.WorldPosition);

        inner.LocalPosition += new Vector3(0, 1_100_000, 0);
        Assert.True(inner.IsHidden);
        // Whole numbers of this size are exact in a float, so the way back ends exactly at (8,
        // -8).
        inner.LocalPosition -= new Vector3(0, 1_100_000, 0);
        Assert.Equal(new(8, -8), inner.AnchoredPosition);
    }

    [Fact]
    public void Tasks_wait_for_what_they_yield_and_end_with_their_owner()
    {
        List<string> steps = [];
        Recorder owner = new SceneObject("owner").Add<Recorder>();
        FrameTask task = owner.StartTask(Outer());
        // StartTask runs at once up to the first wait, also for the inner task that the outer one
        // starts.
        Assert.Equal(["begin", "inner"], steps);
        Step(59);
        Assert.DoesNotContain("second over", steps);
        Step();
        Assert.Equal(["begin", "inner", "frame", "second over"], steps);
        owner.Object.Destroy();
        Step(3);
        Assert.True(task.IsDone);
        Assert.Equal("cleaned up", steps[^1]);

        IEnumerator Outer()
        {
            try
            {
                steps.Add("begin");
                yield return owner.StartTask(Inner());
                steps.Add("frame");
                // One frame goes to the inner task and 59 sixtieths remain, so with frames of 1/60
                // s this ends in the 60th frame and not in the 59th.
                yield return Until.Seconds(1 - 1 / 60f);
                steps.Add("second over");
                // Never comes true, so only the destruction of the owner can end the task, and its
                // finally block must still run.
                yield return Until.True(() => false);
                steps.Add("never");
            }
            finally
            {
                steps.Add("cleaned up");
            }
        }

        IEnumerator Inner()
        {
            steps.Add("inner");
            yield return Until.NextFrame;
        }
    }

    /// <summary>
    /// Changes the scene at two awkward moments: it wakes another object during drawing and adds a
    /// component while its own object is being destroyed.
    /// </summary>
    private sealed class Switch : ScreenLayer
    {
        public SceneObject? Other;

        protected internal override void Draw(Painter painter) => Other?.SetActive(true);

        protected internal override void OnDestroy() => Object.Add<Recorder>();
    }

    [Fact]
    public void A_frame_gets_over_what_the_game_does_in_it()
    {
        Switch layer = new SceneObject("layer").Add<Switch>();
        layer.Other = new("other", active: false);
        // This one has no Other, so its Draw does nothing once it is woken.
        layer.Other.Add<Switch>();
        Step();
        Assert.True(layer.Other.ActiveInHierarchy);

        // Waits inside its try block, so ending it with the old scene runs the finally block,
        // which throws.
        layer.StartTask(Stubborn());
        Scenes.Register("Next", () => new SceneObject("Next"));
        Scenes.Loaded += static _ => throw new InvalidOperationException("no welcome");
        Scenes.LoadAsync("Next");
        Step();
        Assert.Equal("Next", Assert.Single(World.RootObjects).Name);
        // Each message is reduced to its known phrase, and an unexpected one stays whole and fails
        // the comparison. The order shows that the old scene is taken down before Loaded is
        // raised.
        Assert.Equal(["no goodbye", "no welcome"],
            Errors.Select(static it => it.Contains("no goodbye") ? "no goodbye" : it.Contains("no welcome") ? "no welcome" : it));

        static IEnumerator Stubborn()
        {
            try
            {
                yield return Until.Seconds(60);
            }
            finally
            {
                throw new InvalidOperationException("no goodbye");
            }
        }
    }

    [Fact]
    public void A_single_load_replaces_all_but_kept_objects()
    {
        Scenes.Register("First", () => new SceneObject("First"));
        Scenes.Register("Second", () => new SceneObject("Second"));
        Scenes.Load(0);
        new SceneObject("stays").Keep();
        SceneLoad load = Scenes.LoadAsync("Second");
        // LoadAsync only asks for the change; the scene is replaced during the next frame.
        Assert.False(load.IsDone);
        Step();
        Assert.True(load.IsDone);
        // "First" is gone, and the kept object stands before the newly loaded one.
        Assert.Equal(["stays", "Second"], World.RootObjects.Select(it => it.Name));
        // An unknown name is logged and doesn't throw.
        Scenes.Load("Nowhere", additive: true);
        Assert.Contains("Nowhere", Assert.Single(Errors));
    }

    /// <summary>
    /// Turning by 90 degrees leaves small float errors, so places are compared to three decimals.
    /// </summary>
    private static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
}
