/*
 * Checks gauges by the quads they draw and by the values they report. The frame gauge is put
 * together while inactive and then activated, after which its value decides the width of the bar
 * and the place of the tail. The action is driven by times that the test hands in, so it needs no
 * frames. Polygon and dynamic sprites are checked by their corners and texture areas.
 */
namespace Lumora.Tests.Widgets;

/// <summary>Gauges and the sprites that they are made of.</summary>
public sealed class GaugesTest : WidgetTest
{
    [Fact]
    public void A_gauge_cuts_its_bar_off_and_places_its_tail()
    {
        UIFrameAnimationGauge gauge = new SceneObject("Gauge", Panel.Node, active: false).Add<UIFrameAnimationGauge>();
        gauge.Sprite = Add<UIDynamicSprite>(new(10, 0), parent: gauge.Node);
        (gauge.Sprite.atlas, gauge.Sprite.pivot, gauge.FrameNames) = (Atlas, UIWidget.Pivot.Left, ["a", "b", "missing"]);
        UISprite tail = AddSprite("c", parent: gauge.Node);
        gauge.Tail = new(tail.Object);
        gauge.Object.SetActive(true);
        // The atlas has no picture of the third name. It is reported when the gauge wakes, and the
        // other frames still work.
        Assert.Equal(["VEXA: error:missing"], Errors);

        gauge.Value = 0.5f;
        gauge.Play(0);
        Step();
        // Half of 64 is 32, and the left pivot keeps the start at 10. The texture is cut to 32 as
        // well, so the picture is not squeezed, and the tail stands at 10 + 32 = 42.
        Assert.Equal(new Rect(10, -16, 32, 32), Drawn[0]);
        Assert.Equal(new Rect(0, 0, 32, 32), Shown[0]);
        Assert.Equal((true, 42), (tail.Object.ActiveSelf, tail.Node.LocalPosition.X));
        gauge.Animate();
        Step();
        Assert.Equal(new Rect(64, 0, 32, 32), Shown[0]);
        // NaN counts as empty, which also hides the tail; 7 is limited to 1, the full width of 64.
        gauge.Value = float.NaN;
        Assert.Equal((0, false), (gauge.Value, tail.Object.ActiveSelf));
        gauge.Value = 7;
        Assert.Equal((1, 64), (gauge.Value, gauge.Width));
    }

    [Fact]
    public void A_gauge_moves_longer_the_farther_it_goes_and_turns_where_it_is()
    {
        UIGaugeNormalizedAction action = new SceneObject("Action").Add<UIGaugeNormalizedAction>();
        action.Set(0.2f);
        Assert.False(action.Play(0.2f, 10));
        Assert.True(action.Play(0.7f, 10));
        action.Update_(10.5f);
        // 0.5 to the power of 1.5 is about 0.354; times the distance of 0.5 and added to 0.2 that
        // makes about 0.377.
        Assert.Equal(0.2f + 0.5f * MathF.Pow(0.5f, 1.5f), action.Value, 0.001f);
        float turn = action.Value;
        Assert.True(action.Play(0.1f, 10.5f));
        Assert.Equal(UIGaugeNormalizedAction.ACTION_STATE.Erase, action.State);
        action.Update_(10.5f);
        // The way back starts from the value reached, so there is no jump at the moment of
        // turning.
        Assert.Equal(turn, action.Value, 0.001f);
        action.Update_(13);
        Assert.Equal((0.1f, false), (action.Value, action.IsAction));
        action.ActionSecTimeFullLengthAdd = 0;
        // With no time to take, the value is at its goal at once and no action starts.
        Assert.False(action.Play(1, 13));
        Assert.Equal(1, action.Value);
    }

    [Fact]
    public void Free_corners_and_windows_show_what_they_are_set_to()
    {
        UIPolySprite quad = Add<UIPolySprite>(new(10, 0), new(40, 20));
        (quad.atlas, quad.spriteName) = (Atlas, "b");
        quad.SetRect();
        Step();
        Assert.Equal((new Rect(-10, -10, 40, 20), new Rect(64, 0, 64, 32)), (Drawn[0], Shown[0]));
        quad.RT += new Vector2(20, 0);
        Step();
        // The right edge was at 10 + 20 = 30, and the corner moved by 20 more.
        Assert.Equal(50, Corners[0].Position.X / 1.5f, 0.01f);

        UIDynamicSprite window = Add<UIDynamicSprite>();
        (window.atlas, window.IsAdvanced, window.OffsetRect, window.Padding) = (Atlas, true, new(10, 0, 30, 16), new(-2, 0, 0, 0));
        Step();
        // The left padding of -2 moves the left edge from 10 to 8 while the right edge stays at
        // 40, so the width grows from 30 to 32.
        Assert.Equal(new Rect(8, 0, 32, 16), Shown[1]);
        window.IsAdvanced = false;
        window.MarkAsChanged();
        Step();
        Assert.Equal(new Rect(-2, 0, 66, 32), Shown[1]);
    }
}
