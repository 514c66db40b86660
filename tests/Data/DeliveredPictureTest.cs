/*
 * Tests how pictures fetched by address reach an image on a canvas, and how a group of loads
 * reports its end. A local file server hands out the pictures; while it is held, requests stay
 * pending, which lets a test look at the state between asking and showing. StepUntil then runs the
 * engine until the answer has arrived. The picture tests cover reuse, failure, cloning and
 * destruction of the image, and the last test drives WWWFileWaiting without an image.
 */
namespace Lumora.Tests.Data;

public sealed class DeliveredPictureTest : EngineTest
{
    private readonly FileServer server = new();
    private readonly Sprite own = new(new Texture("own", 1, 1));

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Puts a picture of the given width on the server. The width is its mark: a test reads the
    /// width of the shown texture to learn which request won.
    /// </summary>
    private WWWFile.DownloadPath Face(int width)
    {
        server.Files[$"{width}?v=1"] = Pictures.ToPng(new("face", width, 1));
        return new(WWWFile.TYPE.Texture, $"{server.Url}{width}?v=1");
    }

    private static T Make<T>() where T : Component, new()
    {
        SceneObject canvas = new("Canvas", onCanvas: true);
        canvas.Add<Canvas>();
        return new SceneObject("Image", canvas.Node).Add<T>();
    }

    [Fact]
    public void A_row_that_is_used_again_shows_only_what_was_asked_for_last()
    {
        Image image = Make<Image>();
        image.Sprite = own;
        DeliveredPicture picture = DeliveredPicture.On(image);
        List<int?> shown = [];
        // Both requests must be pending at once, or the first could finish before the second
        // replaces it.
        server.IsHeld = true;
        WWWFile.Result first = picture.Show(Face(1), (_, texture) => shown.Add(texture?.Width))!;
        picture.Show(Face(2), (_, texture) => shown.Add(texture?.Width));
        // The second Show cancels the first load, and until its own picture arrives the image
        // keeps the sprite it had at the start.
        Assert.Equal((true, own), (first.Value.IsCanceled, image.Sprite));
        server.IsHeld = false;
        StepUntil(() => shown.Count > 0);
        Assert.Equal(2, image.Sprite!.Texture.Width);

        // This picture was loaded just before, so it is there at once, without a step of the
        // engine.
        picture.Show(Face(2));
        Assert.Equal(2, image.Sprite!.Texture.Width);
        // Asking for another address brings the image's own sprite back at once. The load then
        // fails, which the callback hears as a null texture, and the own sprite stays.
        picture.Show(new(WWWFile.TYPE.Texture, server.Url + "none"), (_, texture) => shown.Add(texture?.Width));
        Assert.Same(own, image.Sprite);
        StepUntil(() => shown.Count > 1);
        Assert.Equal([2, null], shown);
        Assert.Same(own, image.Sprite);

        // Destroying the object has to give back its hold on the cached texture, even with a load
        // still under way.
        picture.Show(Face(3));
        image.Object.DestroyNow();
        Assert.Equal(0, WWWFile.RamCacheMap!.CommitCount);
    }

    [Fact]
    public void An_image_without_a_picture_of_its_own_waits_unseen()
    {
        RawImage image = Make<RawImage>();
        (bool, Texture?) heard = default;
        // The function works on the texture before it is shown: a width of 7 becomes 14, and
        // autoSize takes the node's size from the result, not from the file.
        URLsControl.SetCdnTexture(image, Face(7), null, (isShown, texture) => heard = (isShown, texture), autoSize: true, autoEnabled: true,
            static texture => new("processed", texture.Width * 2, 1));
        Assert.False(image.Enabled);
        StepUntil(() => heard.Item1);
        Assert.Equal((true, 14, 14f), (image.Enabled, image.Texture!.Width, image.CanvasNode!.Size.X));

        Texture missing = new("missing", 1, 1);
        URLsControl.SetCdnTexture(image, new(WWWFile.TYPE.Texture, "none://x"), missing, (isShown, texture) => heard = (isShown, texture), false, true, null);
        Assert.False(image.Enabled);
        // Item1 is still true from the load before, so only the texture can tell that the new
        // answer is in.
        StepUntil(() => heard.Item2 == missing);
        Assert.Same(missing, image.Texture);
        // With no usable path there is no load to return. The callback runs inside the call, with
        // the fallback texture, so no step is needed before the check.
        heard = default;
        Assert.Null(URLsControl.SetCdnTexture(image, AssetPathControl.ToImagePath("", "", "x"), missing, (isShown, texture) => heard = (isShown, texture),
            false, true, null));
        Assert.Equal((true, missing), heard);
        Assert.Null(URLsControl.SetCdnTexture(null, Face(1), null, null, false, false, null));
    }

    [Fact]
    public void A_copy_knows_nothing_of_what_the_first_one_shows()
    {
        Image image = Make<Image>();
        server.IsHeld = true;
        DeliveredPicture.On(image).Show(Face(4));
        // One copy is made while the picture is still loading and the image is hidden, the other
        // after it is shown. Neither may take the state of the first image for its own: the early
        // one shows 5, and the late one goes unseen when asked for nothing, although it was copied
        // with picture 4.
        Image early = image.Object.Clone().Get<Image>()!;
        server.IsHeld = false;
        StepUntil(() => image.Enabled);
        Image late = image.Object.Clone().Get<Image>()!;
        DeliveredPicture.On(early).Show(Face(5));
        DeliveredPicture.On(late).Show(null);
        StepUntil(() => early.Enabled);
        Assert.Equal((5, false), (early.Sprite!.Texture.Width, late.Enabled));
    }

    [Fact]
    public void A_layout_names_its_pictures_by_address()
    {
        Directory.CreateDirectory(AppFolders.Persistent);
        // The blank and the # have to survive the way through a URI, where a bare # would begin
        // the fragment.
        string file = Path.Combine(AppFolders.Persistent, "shipped #1.png");
        File.WriteAllBytes(file, Pictures.ToPng(new("shipped", 5, 1)));
        // The row stays inactive until its image and address are both set; activating it starts
        // the load.
        SceneObject row = new("Row", Make<RawImage>().Node, active: false);
        RawImage image = row.Add<RawImage>();
        row.Add<DeliveredPicture>().Address = MakeFileUri.Rebuild(file, true);
        row.SetActive(true);
        StepUntil(() => image.Texture is not null);
        Assert.Equal(5, image.Texture!.Width);
    }

    [Fact]
    public void A_group_of_loads_counts_as_one()
    {
        int ends = 0;
        WWWFileWaiting waiting = new() { Callback = _ => ends++ };
        // An empty group ends inside Start, with full progress.
        waiting.Start();
        Assert.Equal((1, 1f, true), (ends, waiting.Progress, waiting.IsDone));

        server.Files["a"] = [1];
        WWWFile.Result Load(string name) =>
            WWWFile.LoadFrom_Location(WWWFile.TYPE.Bytes, WWWFile.Location.CreateNet(server.Url + name), WWWFile.OPTION_PROGRESS, WWWFile.ORDER.Default, null);
        WWWFile.Result first = Load("a");
        StepUntil(() => first.Value.IsDone);
        server.IsHeld = true;
        waiting.Add(first);
        waiting.Add(Load("a"));
        // One of two loads is done, hence 0.5. The second Start comes while the group is already
        // running.
        waiting.Start();
        waiting.Start();
        Assert.Equal((0.5f, 1), (waiting.Progress, waiting.DoneCount));
        // A load may join a running group. The server has no file "b", yet a failed load counts as
        // done too, which makes three.
        waiting.Add(Load("b"));
        server.IsHeld = false;
        StepUntil(() => ends == 2);
        Assert.Equal((3, 1f, false), (waiting.DoneCount, waiting.Progress, waiting.IsUpdating));

        server.IsHeld = true;
        WWWFile.Result given = Load("a");
        waiting.Add(given);
        waiting.Start();
        // Cancelling empties the group, and isValueCancel passes the cancel on to the loads in it.
        waiting.Cancel(isValueCancel: true);
        Assert.Equal((0, true), (waiting.Count, given.Value.IsCanceled));
    }
}
