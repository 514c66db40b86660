/*
 * Opens the gallery's pages as a person leafing through them would, and checks that they show
 * something sound. One test walks through all pages in three languages and gathers the faults in a
 * list, so a single run names them all. The others try the arrow keys, a scene that answers a
 * press, and a popup that returns after it is closed.
 */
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

        // Single also checks that the page before has left the stage.
        string Page() => $"{gallery.Caption.Value}: {gallery.Stage.Children.Single().Name}";

        // The key is held for one frame and released for another, so the next press counts as a
        // new one.
        static void Press(Key key)
        {
            DeviceInput.FeedKey(key, down: true);
            Step();
            DeviceInput.FeedKey(key, down: false);
            Step();
        }
    }

    [Theory]
    [InlineData(Language.jaJP)]
    [InlineData(Language.zhTW)]
    [InlineData(Language.koKR)]
    public void Every_page_opens_with_something_to_read(Language language)
    {
        List<string> faults = [];
        foreach (string page in Gallery.Pages.ToArray())
        {
            // Starts afresh so that the searches through the whole world below find nothing of the
            // page before.
            Engine.Reset();
            Prefs.SetInt("language", (int)language);
            Gallery.Open(page);
            Step(3);
            SceneObject? shown = World.First<Gallery>()!.Stage.Children.SingleOrDefault()?.Object;
            // A page without a popup passes here; one with a popup must have it opened.
            if (shown is null || shown.Get<Popup>() is { IsOpened: false })
                faults.Add($"{page} does not open");
            // What shows the controls themselves also shows how a text is cut.
            bool mayCut = page.StartsWith("Show/", StringComparison.Ordinal);
            // A leading @, a {0} or a leftover closing tag means a text that was not looked up,
            // filled in or parsed. The allowance for cut texts covers the last condition alone, as
            // && binds before ||.
            faults.AddRange(World.All<Text>()
                .Where(it => it.Value.StartsWith('@') || it.Value.Contains("{0}") || it.Words.Contains("</") || it.IsCut && !mayCut)
                .Select(it => $"{page} says '{it.Value}'"));
            faults.AddRange(World.All<ScrollView>().Where(static it => it is not RecyclingList && it.Content is null)
                .Select(it => $"{page} has nothing to scroll in '{it.Object.Name}'"));
        }
        Assert.Empty(faults.Concat(Errors));
    }

    [Fact]
    public void A_scene_answers_as_in_the_game()
    {
        Gallery.Open("Scenes/InventoryScene");
        Step(5);
        InventoryView view = World.First<InventoryView>()!;
        Assert.False(view.mainView.IsActivate);
        Do("press \"Lv 5\"");
        Assert.True(view.mainView.IsActivate);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_popup_shows_sample_texts_and_comes_again()
    {
        Gallery.Open("System/Popup_Notice_2Btn");
        Step(2);
        Popup first = World.First<Popup>()!;
        Assert.Equal((true, true, false), (first.IsOpened, first.BtnCancelVisible, first.TitleString == ""));
        first.OnOk();
        // Long enough for the closed popup to go and a new one to take its place.
        Step(60);
        Assert.False(first.IsAlive());
        Assert.True(World.First<Popup>()!.IsOpened);
        Assert.Empty(Errors);
    }
}
