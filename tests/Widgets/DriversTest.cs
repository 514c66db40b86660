/*
 * Checks the components that change widgets over time by setting them up, letting frames pass and
 * reading the widgets or the drawn quads. Colour drivers and groups are read through sprite
 * colours, frames through sprite names, and sets through Drawn. Tweens and springs need a number
 * of frames to run out, after which they must have switched themselves off.
 */
namespace Lumora.Tests.Widgets;

/// <summary>What changes widgets from frame to frame: colours, frames, sets, tweens and springs.</summary>
public sealed class DriversTest : WidgetTest
{
    [Fact]
    public void A_colour_driver_sets_its_widgets_and_follows_what_a_clip_makes_of_them()
    {
        UISprite sprite = AddSprite("a"), other = AddSprite("b");
        UISpriteColor driver = sprite.Object.Add<UISpriteColor>();
        (driver.Color, driver.ForceAlpha, driver.AdditionalWidgets) = (new(1, 0, 0, 0.8f), 0.5f, [other]);
        Step();
        // The two alphas are multiplied: 0.8 * 0.5 = 0.4.
        Assert.Equal((new Color(1, 0, 0, 0.4f), sprite.color), (sprite.color, other.color));
        driver.ForceAlpha = 1;
        Step();
        // The colour is written to the sprite and not to the driver, which has to take it over and
        // hand it on to the other widget.
        sprite.color = new(0, 1, 0);
        Step();
        Assert.Equal((new Color(0, 1, 0), new Color(0, 1, 0)), (driver.Color, other.color));
        driver.IsAlphaOnly = true;
        driver.ForceUpdate(new(0, 0, 1, 0.5f));
        // Only the alpha of 0.5 gets through, the green stays, and no frame is needed for it.
        Assert.Equal(new Color(0, 1, 0, 0.5f), other.color);
    }

    [Fact]
    public void A_group_can_hide_but_not_show_again()
    {
        UISprite[] sprites = [AddSprite("a"), AddSprite("b"), AddSprite("c")];
        (sprites[0].alpha, sprites[1].alpha) = (0.3f, 0.9f);
        UISpriteColorGroup group = Panel.Object.Add<UISpriteColorGroup>();
        (group.AlphaHideAnim, group.Ignores) = (true, [sprites[2]]);
        Step();
        group.Color.A = 0.5f;
        Step();
        // The group's 0.5 acts as an upper limit: 0.3 is already lower and stays, 0.9 comes down
        // to 0.5, and the ignored sprite keeps 1.
        Assert.Equal([0.3f, 0.5f, 1], sprites.Select(static it => it.alpha));
    }

    [Fact]
    public void Frames_go_by_name_and_sets_hide_whatever_is_not_named_again()
    {
        UISprite sprite = AddSprite("a");
        UISpriteFrame frame = sprite.Object.Add<UISpriteFrame>();
        // The fraction is cut off, not rounded: 2.9 gives picture 2, "c". An index past the last
        // picture, such as 9, leaves the sprite as it was.
        frame.Current = 2.9f;
        Step();
        Assert.Equal("c", sprite.spriteName);
        frame.Current = 9;
        Step();
        Assert.Equal("c", sprite.spriteName);
        // Out of the way, so that Drawn holds only the quads of the set.
        sprite.Object.SetActive(false);

        SceneObject it = new("Set", Panel.Node, active: false);
        UISpriteSet set = it.Add<UISpriteSet>();
        (set.Atlas, set.Panel, set.SpriteMaxCount, set.SpriteNames) = (Atlas, Panel, 1, ["a", "b"]);
        it.SetActive(true);
        UISprite kept = set.RenderSprite(7, new(50, 0), 20, 10, 1, 3);
        set.RenderSprite(8, default, 20, 10, 0, 3);
        Step();
        // Two quads appear although SpriteMaxCount is 1, so the set grows when it has to.
        Assert.Equal((2, "b"), (Drawn.Length, kept.spriteName));
        set.BeginUpdate();
        // The first argument is the key: 7 gets its earlier sprite back. Key 8 is not asked for
        // between BeginUpdate and EndUpdate, so its sprite is hidden.
        Assert.Same(kept, set.RenderSprite(7, default, 20, 10, 0, 3));
        set.EndUpdate();
        Step();
        Assert.Equal([new Rect(-10, -5, 20, 10)], Drawn);
    }

    [Fact]
    public void Tweens_run_on_real_time_for_as_long_as_they_should()
    {
        UISprite sprite = AddSprite("a");
        // The game clock stands still, and the tween has to run all the same.
        Clock.Scale = 0;
        TweenColor tween = TweenColor.Begin(sprite.Object, 0.5f, new(1, 1, 1, 0));
        int finished = 0;
        tween.onFinished = _ => finished++;
        Step(16);
        Assert.Equal(0.5f, sprite.alpha, 0.05f);
        Step(20);
        Assert.Equal((0, 1, false), (sprite.alpha, finished, tween.Enabled));
        tween.Play(forward: false);
        Step(40);
        Assert.Equal((1, 2, false), (sprite.alpha, finished, tween.Enabled));

        tween.style = UITweener.Style.PingPong;
        tween.Play(forward: true);
        // 30 frames lead to the end and 15 more lead halfway back, hence an alpha near 0.5 and a
        // direction of -1.
        Step(45);
        Assert.Equal(0.5f, sprite.alpha, 0.06f);
        Assert.Equal(-1, tween.direction);
    }

    [Fact]
    public void A_spring_arrives_and_an_object_out_of_its_panel_comes_back()
    {
        Panel.clipping = UIDrawCall.Clipping.HardClip;
        Panel.clipRange = new(0, 0, 200, 200);
        UISprite sprite = AddSprite("a", new(300, 0), new(50, 50));
        Step();
        Assert.True(Panel.ConstrainTargetToBounds(sprite.Node, immediate: false));
        Step(120);
        // The range ends at 100 and the sprite is 50 wide, so its centre comes to rest at 100 - 25
        // = 75.
        Assert.Equal(75, sprite.Node.LocalPosition.X, 0.01f);
        Assert.False(sprite.Object.Get<SpringPosition>()!.Enabled);

        Panel.OpenRectCulling().IsDynamicLayout = true;
        Panel.AddCullingObject(sprite.Object, includeInactive: false);
        // At 125 the left edge lies at 100 and only touches the range, which counts as outside.
        // The second frame there shows that a hidden object stays hidden, the last that it wakes
        // again.
        foreach (int x in (int[])[75, 125, 125, 75])
        {
            sprite.Node.LocalPosition = new(x, 0, 0);
            Step();
            Assert.Equal(x == 75, sprite.Object.ActiveSelf);
        }
    }
}
