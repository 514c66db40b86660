/*
 * Checks what views offer to the code built on them: events bound by number, broadcasts that end
 * with their listener, and child views kept under tags. Make puts a component on a scene object of
 * its own, so the views are related only where a test links them.
 */
namespace Lumora.Tests.Views;

public class ViewTest : EngineTest
{
    private enum EVENT { Press = 3 }

    private sealed class Loader : View, IWaitable
    {
        public bool IsDone { get; set; }
    }

    private sealed class Room : Scene;

    private static T Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    [Fact]
    public void An_event_reaches_its_one_handler_as_a_plain_number()
    {
        View view = Make<View>();
        List<(int, object?)> heard = [];
        // Nobody is bound yet, and the event simply passes.
        view.DoEvent(EVENT.Press, null);
        view.BindEvent(EVENT.Press, (value, arg) => heard.Add((value, arg)));
        // The enum member and the plain 3 are the same key, so a second handler is refused even
        // under the other spelling.
        Assert.Throws<ArgumentException>(() => view.BindEvent(3, (_, _) => { }));
        view.DoEvent(3, "button");
        Assert.Equal([(3, (object?)"button")], heard);
        Assert.True(view.RemoveEvent(EVENT.Press));
        // With the last handler gone, the table itself is dropped.
        Assert.Null(view.Events);
    }

    [Fact]
    public void Whoever_listens_hears_nothing_after_its_end_and_no_fault_of_others()
    {
        List<string> heard = [];
        View view = Make<View>();
        Room room = new();
        room.Open(null, null);
        // The failing listener is added first, so the other two are heard only if its exception
        // does not stop the round.
        view.Listen<string, int>("score", static _ => throw new InvalidOperationException("broken"));
        view.Listen<string, int>("score", value => heard.Add($"view {value}"));
        room.Listen<string, int>("score", value => heard.Add($"room {value}"));
        BroadcastTunnel<string, int>.Notify("score", 1);
        view.Object.DestroyNow();
        BroadcastTunnel<string, int>.Notify("score", 2);
        room.Close();
        BroadcastTunnel<string, int>.Notify("score", 3);
        Assert.Equal(["view 1", "room 1", "room 2"], heard);
        // Three notices but one error: the failing listener belonged to the view and went with it
        // after the first.
        Assert.Contains("broken", Assert.Single(Errors));
    }

    [Fact]
    public void A_press_on_a_scene_that_has_closed_reaches_nobody()
    {
        SceneView screen = Make<SceneView>();
        View list = UIExtension.CreateUIObject<View>("list", screen.Node);
        Room room = new();
        room.Open(null, screen);
        int heard = 0;
        list.BindEvent(EVENT.Press, (_, _) => heard++);
        list.DoEvent(EVENT.Press, null);
        room.Close();
        // The handler is still bound and the view still lives, but its screen belongs to a closed
        // scene, so the count stays at 1.
        list.DoEvent(EVENT.Press, null);
        Assert.Equal(1, heard);
    }

    [Fact]
    public void Children_are_found_by_tag_at_any_depth_until_they_are_destroyed()
    {
        View top = Make<View>(), card = Make<View>(), profile = Make<View>();
        Loader loader = Make<Loader>();
        top.AddView("Card", card);
        // The null among the children is left out, as the list below shows.
        card.AddViews("Profile", [profile, null, loader]);

        Assert.Equal([card, profile, loader], top.Views(true));
        Assert.Equal([profile, loader], top.ViewsByTag("Profile", true));
        Assert.Empty(top.ViewsByTag("Profile", false));
        // The loader sits two levels down, and one unfinished view at any depth keeps the top from
        // being done.
        Assert.False(top.IsDoneHierarchy);
        loader.IsDone = true;
        Assert.True(top.IsDoneHierarchy);

        // A destroyed view leaves the results at once, but its entry stays until
        // UpdateRemovedViews clears it and counts 1.
        profile.Object.DestroyNow();
        Assert.Equal([card, loader], top.Views(true));
        Assert.Equal(1, top.UpdateRemovedViews(true));
        Assert.True(card.RemoveView("Profile", loader));
        Assert.Null(card.ViewMap);
    }
}
