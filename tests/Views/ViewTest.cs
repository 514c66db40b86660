using com.vexmoor.project.app.view;
using Kiln;
using Xunit;

namespace Lumora.Tests.Views;

public class ViewTest : EngineTest
{
    private enum EVENT { Press = 3 }

    private sealed class Loader : View, IWaitable
    {
        public bool IsDone { get; set; }
    }

    private static T Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    [Fact]
    public void An_event_reaches_its_one_handler_as_a_plain_number()
    {
        View view = Make<View>();
        List<(int, object?)> heard = [];
        view.DoEvent(EVENT.Press, null);
        view.BindEvent(EVENT.Press, (value, arg) => heard.Add((value, arg)));
        Assert.Throws<ArgumentException>(() => view.BindEvent(3, (_, _) => { }));
        view.DoEvent(3, "button");
        Assert.Equal([(3, (object?)"button")], heard);
        Assert.True(view.RemoveEvent(EVENT.Press));
        Assert.Null(view.Events);
    }

    [Fact]
    public void Children_are_found_by_tag_at_any_depth_until_they_are_destroyed()
    {
        View top = Make<View>(), card = Make<View>(), profile = Make<View>();
        Loader loader = Make<Loader>();
        top.AddView("Card", card);
        card.AddViews("Profile", [profile, null, loader]);

        Assert.Equal([card, profile, loader], top.Views(true));
        Assert.Equal([profile, loader], top.ViewsByTag("Profile", true));
        Assert.Empty(top.ViewsByTag("Profile", false));
        Assert.False(top.IsDoneHierarchy);
        loader.IsDone = true;
        Assert.True(top.IsDoneHierarchy);

        profile.Object.DestroyNow();
        Assert.Equal([card, loader], top.Views(true));
        Assert.Equal(1, top.UpdateRemovedViews(true));
        Assert.True(card.RemoveView("Profile", loader));
        Assert.Null(card.ViewMap);
    }
}
