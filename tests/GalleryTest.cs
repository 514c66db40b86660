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
}
