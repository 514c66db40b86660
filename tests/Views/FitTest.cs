/*
 * Checks how layouts adapt to screens of other shapes: the scaling of the whole view, anchors and
 * sizes that follow the screen, variants of a place, frames round words, padding and bars. The
 * tests set the static KilnExtension.ScreenSize and then make the component, which takes its
 * measures as it starts. Make therefore hands over the settings while the object is still
 * inactive. Dispose puts the screen size back, so that no test leaves its screen to the next.
 */
using Ext.Kiln3D.UI.Multiple;

namespace Lumora.Tests.Views;

public class FitTest : EngineTest
{
    public override void Dispose()
    {
        KilnExtension.ScreenSize = ScreenInfo.Size;
        ScreenEx.Reset();
        base.Dispose();
    }

    private static T Make<T>(bool onCanvas = true, Action<T>? set = null) where T : Component, new()
    {
        // The object stays inactive until the settings are in, because a component that starts on
        // activation would otherwise read its defaults.
        SceneObject it = new("it", onCanvas: onCanvas, active: false);
        T made = it.Add<T>();
        set?.Invoke(made);
        it.SetActive(true);
        Step();
        return made;
    }

    /// <summary>
    /// The smaller of the two scales wins. 2560 / 1280 is 2 and 1080 / 720 is 1.5, so the ratio is
    /// 1.5 and the width becomes 2560 / 1.5 = 1706.67. For 1440 by 1080 the width decides with
    /// 1.125, and the height becomes 960.
    /// </summary>
    [Theory]
    [InlineData(2560, 1080, true, 1.5f, 1706.67f, 720)]
    [InlineData(1440, 1080, false, 1.125f, 1280, 960)]
    public void The_layout_fits_the_side_with_less_room(int width, int height, bool isWider, float ratio, float across, float down)
    {
        Make<_2DSystem>(set: static it => (it.manualWidth, it.manualHeight) = (1280, 720));
        KilnExtension.ScreenSize = new(width, height);
        ScreenEx.Init();
        // A second Init with another screen must change nothing, as the values expected below
        // belong to the first.
        KilnExtension.ScreenSize = ScreenInfo.Size;
        ScreenEx.Init();
        Assert.Equal((isWider, ratio), (ScreenEx.IsAddHorizontal, ScreenEx.Ratio));
        Assert.Equal(across, ScreenEx.Unreal.X, 0.01f);
        Assert.Equal(down, ScreenEx.Unreal.Y, 0.01f);
    }

    [Fact]
    public void Objects_take_the_size_and_the_edges_of_a_taller_screen()
    {
        // 1136 to 700, of which one unit is spare.
        KilnExtension.ScreenSize = new(1136, 699);
        // The corner lies at half of 1136 and half of 700, so the offset leads to 568 - 10 = 558
        // and -350 + 20 = -330.
        Assert.Equal(new Vector3(558, -330, 0),
            Make<ZRSAnchor>(set: static it => (it.anchorPosition, it.offset) = (ZRSAnchor.AnchorPoint.Bottom_Right, new(-10, 20))).Node.LocalPosition);

        (ResolutionInspection.ChangeType Type, Vector2 Element, Vector2 Object)[] cases =
        [
            (ResolutionInspection.ChangeType.Invalid, new(10, 20), new(-2, 1)),
            (ResolutionInspection.ChangeType.Auto, new(1136, 640), new(1136, 1)),
            (ResolutionInspection.ChangeType.Fixed_All, new(1136, 700), new(1136, 700)),
            (ResolutionInspection.ChangeType.Fixed_Height, new(10, 700), new(-2, 700)),
            (ResolutionInspection.ChangeType.HalfSize_Fixed, new(10, 20), new(-568, 350)),
            (ResolutionInspection.ChangeType.MaxSize, new(1514, 852), new(1514, 852)),
        ];
        // Each type is tried on a canvas element, where it sets the size, and on a plain object,
        // where it sets the scale. The negative scale of -2 shows that HalfSize_Fixed keeps the
        // sign: half of 1136 becomes -568.
        foreach ((ResolutionInspection.ChangeType type, Vector2 element, Vector2 plain) in cases)
        {
            Assert.Equal(element, Make<ResolutionInspection>(set: it =>
                (it.mChangeType, it.CanvasNode!.SizeDelta) = (type, new(10, 20))).CanvasNode!.SizeDelta);
            Assert.Equal(new Vector3(plain, 1),
                Make<ResolutionInspection>(onCanvas: false, it => (it.mChangeType, it.Node.LocalScale) = (type, new(-2, 1, 1))).Node.LocalScale);
        }
    }

    [Fact]
    public void An_element_goes_where_its_variants_stand()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.CanvasNode!.SetSize(new(1000, 500));
        SceneObject corner = new("corner", screen.Node);
        (corner.CanvasNode!.AnchorMin, corner.CanvasNode.AnchorMax, corner.CanvasNode.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        corner.CanvasNode.SizeDelta = new(200, 100);
        MultiTransform it = new SceneObject("it", screen.Node).Add<MultiTransform>();
        it.places = [corner.Node];
        // There is one variant, so index 1 is refused with false and index 0 is taken.
        Assert.False(it.Apply(1));
        Assert.True(it.Apply(0));
        // The screen grows after the variant was applied. The element still covers the corner, so
        // it must have taken over the anchors and not just a position.
        screen.CanvasNode.SetSize(new(1200, 700));
        Assert.Equal(corner.CanvasNode.WorldRect, it.CanvasNode!.WorldRect);
    }

    [Fact]
    public void A_frame_grows_with_its_words_and_the_padding_keeps_off_a_cut_out()
    {
        TargetImageSizeConvert frame = Make<TargetImageSizeConvert>();
        frame.ConvertTransform = Make<Box>().CanvasNode;
        (frame.WidthConvert, frame.PaddingWidthValue, frame.DefaultWidthValue) = (true, 20, 240);
        CanvasNode words = Make<Text>().CanvasNode!;
        words.SetSize(new(200, 10));
        // 200 and the padding of 20 make 220, less than the default of 240, so the frame is left
        // at 0. With 230 the sum is 250, and the frame takes it.
        frame.ConvertImageSize(words);
        Assert.Equal(0, frame.ConvertTransform!.Size.X);
        words.SetSize(new(230, 10));
        // Null means the words measured last, here with their new width.
        frame.ConvertImageSize(null);
        Assert.Equal(250, frame.ConvertTransform.Size.X);

        KilnExtension.ScreenSize = new(2400, 1080);
        Rect whole = CanvasPadding.SafeArea;
        CanvasPadding.SafeArea = new(80, 0, 2320, 1080);
        // The area leaves out 80 on the left alone, yet the right anchor is expected at 2320 of
        // 2400: the same 80 is kept off on both sides.
        CanvasNode padded = Make<CanvasPadding>().CanvasNode!;
        CanvasPadding.SafeArea = whole;
        Assert.Equal((new Vector2(80 / 2400f, 0), new Vector2(2320 / 2400f, 1)), (padded.AnchorMin, padded.AnchorMax));
    }

    [Fact]
    public void Bars_cover_what_a_long_design_leaves_free()
    {
        Graphic top = Make<Box>(), left = Make<Box>();
        Make<Bezel>(set: it => (it.screenSize, it.useTop, it.top, it.left) = (new(-568, -200, 1136, 400), true, top, left));
        Assert.Equal((true, false), (top.Object.ActiveSelf, left.Object.ActiveSelf));
        // The bar begins at the upper edge of the design, -200 + 400 = 200, and sticks out by 2 on
        // either side, so 1136 becomes 1140.
        Assert.Equal(new Rect(-570, 200, 1140, 124), top.CanvasNode!.WorldRect);
    }
}
