/*
 * Checks how a panel turns its widgets into quads. Each test changes a widget, the panel or one of
 * their parents, steps a frame and reads what reached the painter through Drawn, Shown and
 * Corners. Counter stands in for a sprite where it matters how often a widget is filled or how
 * many quads it writes. Together the tests cover visibility, order, refilling, clipping, the limit
 * of corners and moves between panels.
 */
namespace Lumora.Tests.Widgets;

public sealed class PanelTest : WidgetTest
{
    /// <summary>Counts how often it has to write its quads.</summary>
    private sealed class Counter : UIWidget
    {
        public int Quads = 1;
        public int Filled;

        protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
        {
            // Counted per call and not per quad, so Filled tells how often the widget was written
            // anew, whatever Quads is.
            Filled++;
            for (int i = 0; i < Quads; i++)
                FillQuad(verts, uvs, cols, new(0, 0, 1, 1));
        }
    }

    [Fact]
    public void A_sprite_shows_where_it_stands_in_the_frame_of_every_change()
    {
        UISprite sprite = AddSprite("b", new(100, 50), new(40, 20));
        Step();
        Assert.Equal([new Rect(80, 40, 40, 20)], Drawn);
        Assert.Equal([new Rect(64, 0, 64, 32)], Shown);

        sprite.Node.LocalPosition = new(0, 0, 0);
        sprite.pivot = UIWidget.Pivot.TopLeft;
        sprite.spriteName = "c";
        sprite.color = new(1, 0, 0, 0.5f);
        Step();
        // Y points up, so a widget held by its top left corner at 0 hangs from 0 down to -20.
        Assert.Equal([new Rect(0, -20, 40, 20)], Drawn);
        Assert.Equal([new Rect(128, 0, 64, 32)], Shown);
        // The corner colours are already multiplied by alpha: red 1 * 0.5 = 0.5.
        Assert.Equal(0.5f, Corners[0].Color.X, 0.01f);

        Panel.Node.LocalPosition = new(10, 0, 0);
        Step();
        Assert.Equal([new Rect(10, -20, 40, 20)], Drawn);
        // From here each way of hiding is undone before the next is tried, so every empty frame
        // has a single cause.
        Panel.Node.HideTransform();
        Step();
        Assert.Empty(Drawn);
        Panel.Node.ShowTransform();
        Panel.Enabled = false;
        Step();
        Assert.Empty(Drawn);
        Panel.Enabled = true;
        sprite.Node.HideTransform();
        Step();
        Assert.Empty(Drawn);
        sprite.Node.ShowTransform();
        sprite.Object.SetActive(false);
        Step();
        Assert.Empty(Drawn);
        sprite.Object.SetActive(true);
        Step();
        Assert.Single(Drawn);
        sprite.Object.Destroy();
        Step(2);
        Assert.Empty(Drawn);
    }

    [Fact]
    public void Widgets_are_drawn_from_far_to_near_then_by_depth_then_as_they_came()
    {
        UISprite[] sprites = [.. "abcd".Select(name => AddSprite(name.ToString()))];
        Step();
        Assert.Equal("abcd", Order());
        sprites[0].depth = 1;
        sprites[2].Node.LocalPosition = new(0, 0, 5);
        // Distance counts before depth: "c" at Z 5 comes first, "b" and "d" share depth 0 and keep
        // their order, and "a" with depth 1 comes last.
        Step();
        Assert.Equal("cbda", Order());

        // Another material lies among the widgets of this one as its own depth says.
        UIWidget light = Add<Counter>();
        light.material = new(UIDrawCall.STR_ac) { MainTexture = Atlas.texture };
        (sprites[2].Node.LocalPosition, light.depth) = (default, -1);
        Step();
        // The corners of this material carry an alpha of 0 while those of the sprites carry 1,
        // which tells the two apart in the list of corners.
        Assert.Equal(0, Corners[0].Color.W);
        light.depth = 2;
        Step();
        Assert.Equal(0, Corners[^1].Color.W);

        // Each picture is 64 wide, so X / 64 is its index: 128 gives 2, "c".
        static string Order() => string.Concat(Shown.Select(static it => "abcd"[(int)it.X / 64]));
    }

    [Fact]
    public void Nothing_is_written_again_while_nothing_changes()
    {
        Counter still = Add<Counter>(), moving = Add<Counter>();
        still.material = moving.material = new(UIDrawCall.STR_tc);
        Step(3);
        Assert.Equal((1, 1), (still.Filled, moving.Filled));
        moving.Node.LocalPosition += Vector3.UnitX;
        // Both values are the ones it already has, so setting them must not cause a refill.
        still.color = Color.White;
        still.depth = 0;
        Step(3);
        Assert.Equal((1, 2), (still.Filled, moving.Filled));
        Root.Node.LocalPosition = Vector3.UnitX;
        Step(3);
        // A moved root shifts both widgets against the screen, so each is filled once more, and
        // only once in three frames.
        Assert.Equal((2, 3), (still.Filled, moving.Filled));
    }

    [Fact]
    public void A_panel_that_clips_shows_and_draws_only_what_lies_in_its_range()
    {
        Panel.clipping = UIDrawCall.Clipping.HardClip;
        Panel.clipRange = new(100, 0, 100, 100);
        AddSprite("a", new(60, 0), new(20, 20));
        AddSprite("b", new(39, 0), new(20, 20));
        Step();
        // The range runs from 50 to 150. The first sprite spans 50 to 70 and is in, the second
        // ends at 49 and is out.
        Assert.Equal([new Rect(50, -10, 20, 20)], Drawn);
        // The painter works in screen pixels, 1.5 to the unit: 50 becomes 75 and 100 becomes 150.
        Assert.Equal(new Rect(75, -75, 150, 150), Assert.Single(Renderer.Painter.Finish()).Clip);

        // A range without size clips nothing, so both sprites are drawn.
        Panel.clipRange = default;
        Step();
        Assert.Equal(2, Drawn.Length);

        // Cut where the fading begins, and clear at the edge.
        (Panel.clipping, Panel.clipRange, Panel.clipSoftness) = (UIDrawCall.Clipping.SoftClip, new(100, 0, 100, 100), new(5, 0));
        Step();
        Assert.Equal([new Rect(50, -10, 5, 20), new Rect(55, -10, 15, 20)], Drawn);
        // The quad is split at 55, where the softness of 5 ends. Its right corners come first,
        // hence 1, 1 and then 0, 0 at the edge; the second part is opaque throughout.
        Assert.Equal([1, 1, 0, 0, 1, 1, 1, 1], Corners.Select(static it => it.Color.W));
    }

    /// <summary>
    /// Each quad has four corners: 16249 make 64996 and pass, 16250 make exactly 65000 and are
    /// refused as a whole.
    /// </summary>
    [Theory]
    [InlineData(16249, null)]
    [InlineData(16250, "Too many vertices on one panel: 65000")]
    public void A_draw_call_has_fewer_than_65000_corners(int quads, string? error)
    {
        Counter widget = Add<Counter>();
        (widget.material, widget.Quads) = (new(UIDrawCall.STR_tc), quads);
        Step();
        Assert.Equal(error is null ? quads : 0, Drawn.Length);
        Assert.Equal(error is null ? [] : ["VEXA: " + error], Errors);
        widget.Quads = 1;
        // Quads is a plain field that the panel cannot watch, so the widget has to be marked
        // before it is filled again. The single quad then shows that the panel recovers from the
        // error.
        widget.MarkAsChanged();
        Step();
        Assert.Single(Drawn);
    }

    [Fact]
    public void A_fixed_panel_has_all_widgets_from_the_start_and_shows_them_when_they_wake()
    {
        Panel.fixedRendering = true;
        UISprite sprite = AddSprite("a");
        // Put to sleep before the first frame, so the panel has to count a widget that has never
        // been drawn.
        sprite.Object.SetActive(false);
        Step();
        Assert.Equal((1, 0), (Panel.widgets.size, Drawn.Length));
        sprite.Object.SetActive(true);
        Step();
        Assert.Single(Drawn);
    }

    [Fact]
    public void Widgets_follow_to_the_panel_and_the_layer_that_they_are_moved_to()
    {
        UISprite sprite = AddSprite("a");
        Step();
        UIPanel other = new SceneObject("Other", Root.Node).Add<UIPanel>();
        other.Object.Layer = 3;
        sprite.Node.SetParent(other.Node, keepWorld: false);
        sprite.CheckParent();
        Step();
        // CheckParent takes the sprite off the old panel's list, puts it on the new one's and
        // gives it that panel's layer.
        Assert.Equal((0, 1, 3), (Panel.widgets.size, other.widgets.size, sprite.Object.Layer));
        Assert.Single(Drawn);
        // Clears the bit of layer 3, so the camera no longer sees the panel or the sprite that
        // followed it.
        Camera.cachedCamera.CullingMask = ~(1 << 3);
        Step();
        Assert.Empty(Drawn);
    }
}
