using com.vexmoor.project.app.view.popup;
using Kiln;

namespace Lumora.Tests;

public class GalleryTest : EngineTest
{
    [Fact]
    public void Arrow_keys_turn_the_pages_round_and_round()
    {
        Gallery.Open();
        Gallery gallery = World.First<Gallery>()!;
        string first = Page();
        Press(Key.Left);
        Assert.NotEqual(first, Page());
        Press(Key.Right);
        Assert.Equal(first, Page());

        string Page() => $"{gallery.Caption.Value}: {gallery.Stage.Children.Single().Name}";

        static void Press(Key key)
        {
            DeviceInput.FeedKey(key, down: true);
            Step();
            DeviceInput.FeedKey(key, down: false);
            Step();
        }
    }

    [Fact]
    public void A_popup_shows_sample_texts_and_comes_again()
    {
        Gallery.Open("System/Popup_Notice_2Btn");
        Step(2);
        Popup first = World.First<Popup>()!;
        Assert.Equal((true, true, false), (first.IsOpened, first.BtnCancelVisible, first.TitleString == ""));
        first.OnOk();
        Step(60);
        Assert.False(first.IsAlive());
        Assert.True(World.First<Popup>()!.IsOpened);
        Assert.Empty(Errors);
    }
}
