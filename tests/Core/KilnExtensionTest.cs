/*
 * Checks the node and object helpers on small scene trees that each test builds for itself. The
 * cases cover hiding by displacement, searches by name and by path, component lookup per branch,
 * and waking an inactive object. Two private component types act as probes, one counting its
 * wake-ups and one that can be shown and hidden.
 */
namespace Lumora.Tests.Core;

public class KilnExtensionTest : EngineTest
{
    private sealed class Mark : Component
    {
        public int Awakes { get; private set; }
        protected internal override void Awake() => Awakes++;
    }

    private sealed class Panel : ManagedComponent;

    [Fact]
    public void Hiding_moves_a_part_away_once_and_brings_it_back()
    {
        Panel panel = new SceneObject("panel").Add<Panel>();
        panel.Node.LocalPosition = new(3, 250, 0);

        // Hiding moves Y from 250 to 1,100,250 and leaves the part activated. A second shift would
        // give 2,200,250, so repeated calls must change nothing, or Show could not restore 250.
        panel.Hide();
        panel.Hide();
        Assert.False(panel.IsShown);
        Assert.True(panel.IsActivate);
        Assert.Equal(1_100_250f, panel.Node.LocalPosition.Y);

        panel.Show();
        panel.Show();
        Assert.True(panel.IsShown);
        Assert.Equal(new(3, 250, 0), panel.Node.LocalPosition);

        // The second way of hiding has its own test; the plain IsHideTransform does not recognise
        // it, though it does report null as hidden.
        panel.Node.HideTransformVer2();
        Assert.True(panel.Node.IsHideTransformVer2());
        Assert.False(panel.Node.IsHideTransform());
        Assert.True(KilnExtension.IsHideTransform(null));
    }

    [Fact]
    public void Searches_prefer_the_nearest_level_and_stop_at_missing_objects()
    {
        Node root = new SceneObject("root").Node;
        Node a = new SceneObject("a", root).Node, b = new SceneObject("b", root).Node;
        Node deep = new SceneObject("x1", new SceneObject("y", a).Node).Node;
        Node near = new SceneObject("x1", b).Node;

        Assert.Same(b, root.Search("b"));
        // Direct children are matched before any branch is entered, but after that sibling order
        // beats depth: the x1 three levels down under a wins over the one two levels down under b.
        Assert.Same(deep, root.Search("x1"));
        Assert.Same(deep, root.SearchPartial("x"));
        Assert.Equal([deep, near], root.SearchAll("x1"));
        // Unlike SearchAll, FindAll does not reach an x1 that lies below the direct children.
        Assert.Empty(root.FindAll("x1"));
        Assert.Same(near, root.Object.FindTransform("b/x1"));
        Assert.Null(root.FindTransform("b/none"));
        Assert.Equal("a/y/x1", deep.GetHirarchyPath(1));

        root.DestroyChild("b/x1");
        Assert.True(near.IsDestroyed);
        Assert.Null(near.FindTransform("anything"));
        Assert.Null(((Component?)null).FindComponent<Mark>());
    }

    [Fact]
    public void Components_are_found_on_top_of_their_branches()
    {
        Node root = new SceneObject("root").Node;
        Node left = new SceneObject("left", root).Node, right = new SceneObject("right", root).Node;
        Mark top = left.Object.Add<Mark>();
        new SceneObject("below", left).Add<Mark>();
        Mark single = new SceneObject("single", right).Add<Mark>();

        // A branch ends at its first match, so the Mark on "below" is not listed under top.
        Assert.Equal([top, single], root.GetComponentsInFirstChildren<Mark>());
        right.Object.SetActive(false);
        Assert.Equal([top], root.GetComponentsInFirstChildren<Mark>(childrenOnly: true));
        // "below" carries a Mark itself, yet the topmost one on the way up is returned.
        Assert.Same(top, left.FindTransform("below").GetComponentInParentRoot<Mark>());
    }

    [Fact]
    public void An_inactive_object_can_be_woken_ahead()
    {
        SceneObject sleeping = new("sleeping", active: false);
        Mark mark = sleeping.Add<Mark>();
        sleeping.ForceAwake();
        sleeping.ForceAwake();
        Assert.Equal(1, mark.Awakes);
        Assert.False(sleeping.ActiveSelf);

        Mark created = KilnExtension.CreateObject<Mark>("new", sleeping.Node, new Vector3(1, 2, 3));
        Assert.Equal(new(1, 2, 3), created.Node.LocalPosition);
        Assert.Equal(Vector3.One, created.Node.LocalScale);
    }
}
