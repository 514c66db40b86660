/*
 * Checks how layout groups place their children and how size fitters derive sizes from content.
 * PutGroup builds a group of 400 by 200 from a short text of child sizes, Step lets a frame
 * arrange it, and Places writes the result as text to compare. A change to a group or child shows
 * in Places only after another Step or a direct call of LayoutGroup.ArrangeAll.
 */
namespace Lumora.Tests.Kiln;

public class CanvasLayoutTest : CanvasTest
{
    /// <summary>Wraps like a text: a certain area, however wide.</summary>
    private sealed class Words : Graphic
    {
        /// <summary>
        /// Width of the text on a single line. Divided by the actual width it gives the number of
        /// lines.
        /// </summary>
        public float Length;

        /// <summary>
        /// The height depends on the current width: a length of 900 at width 300 gives 3 lines, so
        /// 30. Math.Max keeps a width of zero from dividing by zero.
        /// </summary>
        public override Vector2 PreferredSize => new(Length, MathF.Ceiling(Length / Math.Max(CanvasNode!.Size.X, 1)) * 10);

        protected internal override void Draw(Painter painter, Color tint) { }
    }

    /// <summary>
    /// Children are written as "50x20 100x40", width before height, separated by single spaces. The
    /// set action runs last, so it can replace the gap of 10 and finds the children in place.
    /// </summary>
    private LayoutGroup PutGroup(Arrangement flow, string children, Action<LayoutGroup>? set = null) =>
        Put<LayoutGroup>(Screen, "group", 0, 0, 400, 200, group =>
    {
        group.Flow = flow;
        group.Gap = new(10);
        foreach (string child in children.Split(' '))
        {
            float[] size = [.. child.Split('x').Select(float.Parse)];
            Put<LayoutElement>(group.Node, "child", 0, 0, size[0], size[1]);
        }
        set?.Invoke(group);
    });

    /// <summary>x, y, width and height of each child from the group's upper left corner.</summary>
    private static string Places(Component group) =>
        string.Join(' ', group.Node.Children.Cast<CanvasNode>().Where(static it => it.Object.ActiveSelf).Select(child =>
    {
        // World y grows upwards, so the distance from the top is the difference of the two upper
        // edges.
        Rect own = group.CanvasNode!.WorldRect, it = child.WorldRect;
        return $"{it.X - own.X:0},{own.YMax - it.YMax:0},{it.Width:0},{it.Height:0}";
    }));

    /// <summary>
    /// A centred row of 50 and 100 with a gap of 10 is 160 wide and starts at (400 - 160) / 2 =
    /// 120. Stretch fills only the direction across the flow. A grid takes its cell size from the
    /// first child: three cells of 100 need 320, a fourth would need 430 and wraps. The centred
    /// grid is placed as a block, so its short last row starts at 15 like the first.
    /// </summary>
    [Theory]
    [InlineData(Arrangement.Row, "50x20 100x40", Place.TopLeft, false, "0,0,50,20 60,0,100,40")]
    [InlineData(Arrangement.Row, "50x20 100x40", Place.Center, false, "120,90,50,20 180,80,100,40")]
    [InlineData(Arrangement.Row, "50x20 100x40", Place.BottomRight, true, "240,0,50,200 300,0,100,200")]
    [InlineData(Arrangement.Column, "50x20 100x40", Place.Top, false, "175,0,50,20 150,30,100,40")]
    [InlineData(Arrangement.Column, "50x20 100x40", Place.Bottom, true, "0,130,400,20 0,160,400,40")]
    [InlineData(Arrangement.Grid, "100x50 1x1 1x1 1x1", Place.TopLeft, false, "0,0,100,50 110,0,100,50 220,0,100,50 0,60,100,50")]
    [InlineData(Arrangement.Grid, "180x50 1x1 1x1", Place.Center, false, "15,45,180,50 205,45,180,50 15,105,180,50")]
    public void Children_stand_one_after_the_other(Arrangement flow, string children, Place align, bool stretch, string places)
    {
        LayoutGroup group = PutGroup(flow, children, group => (group.Align, group.Stretch) = (align, stretch));
        Step();
        Assert.Equal(places, Places(group));
    }

    [Fact]
    public void Elements_ask_for_sizes_share_the_rest_or_stay_out()
    {
        // Padding takes 20 on the left, 10 on top and 30 on the right, leaving 350. The children
        // that take part and two gaps need 70 + 50 + 50 + 20 = 190, and the growing one gets the
        // remaining 160, so 210. The ignored one stays at 0,0 and costs no gap.
        LayoutGroup group = PutGroup(Arrangement.Row, "50x20 50x20 50x20 50x20", static group => group.Padding = new(20, 10, 30, 0));
        LayoutElement[] children = [.. group.Object.GetAllInChildren<LayoutElement>()];
        // The -1 asks for nothing, so the height stays 20.
        children[0].PreferredSize = new(70, -1);
        children[1].Grow = 1;
        children[2].Ignored = true;
        Step();
        Assert.Equal("20,10,70,20 100,10,210,20 0,0,50,20 320,10,50,20", Places(group));

        children[0].Object.SetActive(false);
        Step();
        Assert.Equal("20,10,290,20 0,0,50,20 320,10,50,20", Places(group));
    }

    [Fact]
    public void A_moved_child_stays_until_its_place_changes()
    {
        LayoutGroup group = PutGroup(Arrangement.Row, "50x20 50x20");
        Step();
        CanvasNode second = (CanvasNode)group.Node.Children[1];
        // A group leaves a child where others have moved it as long as its computed place is the
        // same. The new gap changes that place, which also takes back the 30 downwards.
        second.LocalPosition += new Vector3(0, 1_100_000, 0);
        Step();
        Assert.True(second.IsHidden);
        second.LocalPosition -= new Vector3(0, 1_100_000, 0);
        second.AnchoredPosition += new Vector2(0, -30);
        Step();
        Assert.Equal("0,0,50,20 60,30,50,20", Places(group));
        group.Gap = new(20);
        Step();
        Assert.Equal("0,0,50,20 70,0,50,20", Places(group));
    }

    [Fact]
    public void Frames_grow_with_wrapped_texts_in_a_single_frame()
    {
        // Widths must be settled from the outside in before heights can follow from the inside
        // out, all within one Step. The row gets 400 - 20 = 380, the text 300 beside the icon, and
        // the frame becomes 10 + 20 + 10 + 30 + 10 = 80 high. At length 1400 the text has 5 lines,
        // which makes 100.
        LayoutGroup frame = PutGroup(Arrangement.Column, "100x20", static frame => (frame.Stretch, frame.Padding) = (true, new(10)));
        frame.Object.Add<SizeFitter>().Width = false;
        LayoutGroup row = Put<LayoutGroup>(frame.Node, "row", 0, 0, 10, 10);
        row.Object.Add<SizeFitter>();
        Put<Words>(row.Node, "icon", 0, 0, 80, 30);
        Words text = Put<Words>(row.Node, "text", 0, 0, 0, 0, static text => text.Length = 900);
        text.Object.Add<SizeFitter>().Width = false;
        text.Object.Add<LayoutElement>().Grow = 1;
        Step();
        // 300 wide, 3 lines of 10: as high as the icon beside it.
        Assert.Equal("10,10,380,20 10,40,380,30", Places(frame));
        Assert.Equal(80, frame.CanvasNode!.Size.Y);
        text.Length = 1400;
        LayoutGroup.ArrangeAll(frame.CanvasNode);
        Assert.Equal(100, frame.CanvasNode.Size.Y);
    }

    [Fact]
    public void A_fitted_size_has_limits_and_may_be_animated()
    {
        Words words = Put<Words>(Screen, "words", 0, 0, 0, 0, static it => it.Length = 500);
        SizeFitter fitter = words.Object.Add<SizeFitter>();
        (fitter.Max, fitter.Padding) = (new(300, 0), new(20, 4));
        Step();
        Assert.Equal(new(300, 24), words.CanvasNode!.Size);
        // Without a change in content the fitter leaves a size set from outside alone, so an
        // animation can drive it.
        words.CanvasNode.SetSize(new(200, 10));
        Step();
        Assert.Equal(200, words.CanvasNode.Size.X);
    }
}
