/*
 * Checks how atlases find their pictures and how sprites, batches and texture widgets turn them
 * into quads. The tests set up widgets through WidgetTest, step so that the changes get drawn, and
 * then compare Drawn, the places of the quads, and Shown, the parts of the atlas they show.
 */
namespace Lumora.Tests.Widgets;

/// <summary>Atlases, and the quads that batches show of them.</summary>
public sealed class AtlasTest : WidgetTest
{
    private sealed class Drawn256 : DrawnAtlas
    {
        protected override void AddPictures()
        {
            Add("red", 100, 20, static canvas => canvas.Clear(SkiaSharp.SKColors.Red));
            Add("green", 100, 40, static canvas => canvas.Clear(SkiaSharp.SKColors.Lime), border: 8);
            // A second "red" in another colour and size, so that a test can tell which of the two
            // was kept.
            Add("red", 10, 10, static canvas => canvas.Clear(SkiaSharp.SKColors.Blue));
        }
    }

    [Fact]
    public void An_atlas_stands_in_for_another_and_the_first_picture_of_a_name_wins()
    {
        UIAtlas other = new SceneObject("Other").Add<UIAtlas>();
        other.spriteMaterial = Atlas.spriteMaterial;
        other.spriteList.Add(new() { name = "a", outer = new(192, 0, 64, 32) });
        other.spriteList.Add(new() { name = "a", outer = new(0, 0, 1, 1) });
        UISprite sprite = AddSprite("a");
        Step();
        // The sprite goes on holding Atlas and is redrawn from the other one. That one has "a"
        // twice, and the first entry is shown.
        Atlas.replacement = other;
        Step();
        Assert.Equal(new Rect(192, 0, 64, 32), Assert.Single(Shown));
        // Pointing back would close a ring, so the older link is cut.
        other.replacement = Atlas;
        Assert.Null(Atlas.replacement);
        // Only two pictures were added to this atlas itself; a count of 4 shows that its list is
        // now read through the replacement.
        Assert.Equal(4, other.spriteList.Count);
        // An empty name does not clear the sprite, which keeps its picture.
        sprite.spriteName = "";
        Assert.Equal("a", sprite.sprite!.name);
    }

    [Fact]
    public void A_sprite_takes_the_size_of_its_picture_and_a_place_on_whole_pixels()
    {
        Atlas.spriteList.Add(new() { name = "odd", outer = new(0, 64, 31, 20), paddingLeft = 1 });
        UISprite sprite = AddSprite("odd", new(10.3f, 4.6f));
        sprite.MakePixelPerfect();
        Assert.Equal((new Vector3(31, 20, 1), new Vector3(10, 5, 0)), (sprite.Node.LocalScale, sprite.Node.LocalPosition));
        Step();
        // The padding counts in widths of the picture: 31 empty and 31 filled units span -21 to 41
        // around 10, so the visible part begins at 10.
        Assert.Equal(10, Assert.Single(Drawn).X);
        sprite = AddSprite("a", new(10.3f, 4.6f));
        sprite.OuterOffset = new(1, 1, -2, -1);
        sprite.MakePixelPerfect();
        // A width of 61 is odd, so the centre goes to 10.5 and the edges fall on -20 and 41. The
        // height of 30 is even, so 4.6 rounds to a whole 5.
        Assert.Equal((new Vector3(61, 30, 1), new Vector3(10.5f, 5, 0)), (sprite.Node.LocalScale, sprite.Node.LocalPosition));
        // Values above 4 are cut down to 4.
        Atlas.pixelSize = 10;
        Assert.Equal(4, Atlas.pixelSize);
    }

    [Fact]
    public void Drawn_pictures_are_as_sharp_as_the_window_and_count_in_units_of_the_kit()
    {
        Drawn256 atlas = new SceneObject("Drawn").Add<Drawn256>();
        UISprite sprite = Add<UISprite>();
        (sprite.atlas, sprite.spriteName) = (atlas, "red");
        sprite.MakePixelPerfect();
        Assert.Equal(new Vector3(100, 20, 1), sprite.Node.LocalScale);
        Step();
        // Opposite corners average to the middle of the picture, well away from edges where
        // neighbouring pixels could mix in.
        Vector2 middle = (Corners[0].Uv + Corners[2].Uv) / 2;
        Texture texture = atlas.texture!;
        // Row times width plus column gives the pixel, and four bytes per pixel give its offset.
        // Finding red there also proves that the later blue picture was dropped.
        int at = ((int)(middle.Y * texture.Height) * texture.Width + (int)(middle.X * texture.Width)) * 4;
        Assert.Equal([255, 0, 0, 255], texture.Pixels.AsSpan(at, 4).ToArray());
        // The texture grows with the window's pixel scale, while the sprite above still measures
        // 100 by 20 units.
        Assert.Equal(256 * 1.5f * ScreenInfo.PixelScale, texture.Width);

        UISprite frame = TESSELTools.AddSprite(Panel.Object, atlas, "green");
        Assert.IsType<UISlicedSprite>(frame);
        Step();
        // One quad for the plain red sprite and nine for the green one, which its border of 8
        // turns into a sliced sprite.
        Assert.Equal(1 + 9, Drawn.Length);
        Assert.Contains(new Rect(-50, 42, 8, 8), Drawn);
    }

    [Fact]
    public void Batched_quads_come_in_their_order_equal_ones_as_they_were_handed_over()
    {
        UIBatchSprite notes = new SceneObject("Notes").Add<UIBatchSprite>();
        (notes.Atlas, notes.SpriteMaxCount, notes.SpriteNames) = (Atlas, 3, ["a", "missing", "c"]);
        UIBatchPolySprite ribbons = new SceneObject("Ribbons").Add<UIBatchPolySprite>();
        (ribbons.Atlas, ribbons.SpriteMaxCount, ribbons.SpriteNames, ribbons.QuadCapacity) = (Atlas, 1, ["b"], 3);
        UIBatchSpriteSorter sorter = Add<UIBatchSpriteSorter>(size: Vector2.One);
        (sorter.Atlas, sorter.IsSorting) = (Atlas, true);

        sorter.BeginUpdate();
        // The pool of three ends the loop. The first note gets order 7 and the other two share 5,
        // so they must come out second, third, first.
        for (int i = 0; notes.IsAvailablePool; i++)
        {
            var note = (UIBatchSprite.DefaultSpriteCache)notes.RenderSprite(i == 0 ? 7 : 5);
            // The first two are centred, so x 100 becomes 80 to 120. The third hangs from its top
            // left corner and therefore starts at 200 and reaches down to -20.
            note.UpdatePosition(i * 100, 0, 40, 20, i == 2 ? UIWidget.Pivot.TopLeft : UIWidget.Pivot.Center);
            note.UpdateUV(notes, i);
        }
        // Start 1 and count 3 ask for quads 1 to 3, but a capacity of 3 leaves only 1 and 2.
        // Positions 4 and 6 are opposite corners of quad 1; quad 2 is never set and comes out as
        // an empty rectangle.
        var ribbon = (UIBatchPolySprite.PolyCache)ribbons.RenderSprite(6);
        (ribbon.start, ribbon.count, ribbon.pos[4], ribbon.pos[6]) = (1, 3, new(1, 1), new(-1, -1));
        // Both batches take their order from the sorter, so they have to end their update before
        // the sorter ends its own.
        notes.EndUpdate(sorter.UpdateRenderingOrder());
        ribbons.EndUpdate(sorter.UpdateRenderingOrder());
        sorter.EndUpdate();
        Step();
        Assert.Equal([new Rect(80, -10, 40, 20), new(200, -20, 40, 20), new(-1, -1, 2, 2), new(0, 0, 0, 0), new(-20, -10, 40, 20)], Drawn);
        Assert.Equal(new Rect(128, 0, 64, 32), Shown[1]);

        // A round that is begun without handing over any sprite clears what the last one drew.
        notes.BeginUpdate();
        sorter.BeginUpdate();
        Step();
        Assert.Empty(Drawn);
    }

    [Fact]
    public void Texture_widgets_that_show_the_same_share_a_material()
    {
        Texture picture = new("Picture", 64, 32);
        UITexture[] widgets = [Add<UITexture>(), Add<UITexture>()];
        foreach (UITexture widget in widgets)
            widget.mainTexture = picture;
        Assert.NotSame(widgets[0].material, widgets[1].material);
        // Once batching is on, widgets with the same picture get one material, where each had its
        // own before.
        foreach (UITexture widget in widgets)
            widget.isBatchRendering = true;
        Assert.Same(widgets[0].material, widgets[1].material);
        // Half of a picture 64 wide is 32, so the pixel-perfect quad becomes 32 by 32 around the
        // middle.
        widgets[0].uvRect = new(0, 0, 0.5f, 1);
        widgets[0].MakePixelPerfect();
        Step();
        Assert.Equal(new Rect(-16, -16, 32, 32), Drawn[0]);
        // The material is shared at this point, so the widget has to leave it instead of emptying
        // it; the other one keeps its picture.
        widgets[1].mainTexture = null;
        Assert.NotSame(widgets[0].material, widgets[1].material);
        Assert.Equal(picture, widgets[0].material!.MainTexture);
    }
}
