/*
 * Runs a picture dissolve and a picker wheel from one layout and checks them after set numbers of
 * frames. The constructor builds the layout on a canvas and disables PartsShow, after which the
 * tests feed the views themselves.
 */
using com.vexmoor.project.app.view.sub;

namespace Lumora.Tests.Views;

public class SlidesTest : ViewsTest
{
    private readonly SceneObject page;

    public SlidesTest()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        page = Layouts.Create("Show/Motion", screen.Node)!;
        page.Get<PartsShow>()!.Enabled = false;
    }

    [Fact]
    public void Pictures_dissolve_one_into_the_next_until_their_view_has_gone()
    {
        page.GetInChildren<ChangebackgroundTest>()!.Object.DestroyNow();
        ChangeBackgroundView view = page.GetInChildren<ChangeBackgroundView>()!;
        List<Texture> pictures = [new("a", 4, 4), new("b", 4, 4), new("c", 4, 4)];
        view.Play(pictures, 0);
        // With a time of 0 nothing is played and no picture is set.
        Assert.Null(view.dissolve.first.Texture);

        view.Play(pictures, 1);
        List<string> seen = [];
        for (int second = 0; second < 6; second++)
        {
            // A missing second picture adds nothing to the name, so the first round reads "a"
            // alone; "ca" shows the list starting over.
            seen.Add($"{view.dissolve.first.Texture!.Name}{view.dissolve.second.Texture?.Name}");
            Step(112);
        }
        Assert.Equal(["a", "ab", "bc", "ca", "ab", "bc"], seen);

        // Stops in the middle of a dissolve, where the second picture is half visible, so that the
        // view is destroyed while still at work.
        Step(62);
        Assert.InRange(view.dissolve.second.Color.A, 0.1f, 0.9f);
        view.Object.DestroyNow();
        Step(200);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_wheel_tells_what_stands_in_its_middle()
    {
        PickerView picker = page.GetInChildren<PickerView>()!;
        List<string> told = [];
        picker.Refresh(["one", "two", "three", "four"], told.Add, "three", "OK");
        Assert.False(picker.IsShown);
        picker.Refresh(["five"], told.Add, "five", "OK");
        // The list with "five" has been dropped in favour of the first one. Null for list and
        // choice keeps both, so only the caption changes.
        picker.Refresh(null, told.Add, null, "Take it");
        Step(2);
        Assert.Equal((true, "three", "Take it"), (picker.IsShown, picker.holderText.Value, picker.btnOk.Text));

        DeviceInput.FeedPointer(ScreenInfo.FromWorld(picker.scrollRect.CanvasNode!.WorldRect.Center));
        // One notch down moves from "three" to "four", and the later notch up goes back, as the
        // wheel reopens where it was left.
        DeviceInput.FeedWheel(new(0, -1));
        Step(40);
        picker.OnClose(0);
        picker.Refresh(null, told.Add, null, "OK");
        DeviceInput.FeedWheel(new(0, 1));
        Step(40);
        picker.OnClose(1);
        Assert.Equal(["four", "three"], told);
        Assert.False(picker.IsShown);
    }
}
