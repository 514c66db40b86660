/*
 * Checks single parts of the interface: numbers, badges, running titles, gauges, buttons, text
 * fields and lists. A test loads a layout through Layouts.Create or builds its part with Make,
 * sets properties, steps frames where the part works over time, and reads positions, colours and
 * active children. The parts hang under the screen node from the constructor, except for the
 * background picture, which gets a canvas of its own and a task manager.
 */
namespace Lumora.Tests.Views;

public class PartsTest : EngineTest
{
    private readonly CanvasNode screen;

    public PartsTest()
    {
        screen = new SceneObject("Screen", onCanvas: true).CanvasNode!;
        screen.Object.Add<Canvas>();
    }

    /// <summary>
    /// Without a parent the part hangs directly under the screen; passing a node nests it, as a bar
    /// in its gauge.
    /// </summary>
    private T Make<T>(string name = "it", Node? parent = null, Vector2 size = default) where T : Component, new()
        => UIExtension.CreateUIObject<T>(name, parent ?? screen, size: size);

    /// <summary>
    /// The columns are the value, the least number of digits, the digits seen, the commas seen and
    /// the value kept. 1234 filled to 7 reads 0,001,234 with two commas, and 7 filled to 3 reads
    /// 007. What needs more than nine digits is held at 999,999,999.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 0)]
    [InlineData(7, 3, 3, 0, 7)]
    [InlineData(1234, 0, 4, 1, 1234)]
    [InlineData(1234, 7, 7, 2, 1234)]
    [InlineData(999_999_999, 0, 9, 2, 999_999_999)]
    [InlineData(3_000_000_000, 0, 9, 2, 999_999_999)]
    public void A_number_shows_its_digits_with_zeros_and_commas(uint value, int fillZero, int digits, int commas, uint shown)
    {
        NumberBox box = Layouts.Create("Controls/Number", screen)!.Get<NumberBox>()!;
        box.FillZero = fillZero;
        box.SetValue(value);
        Assert.Equal((digits, commas, shown), (Seen(box.Elements), Seen(box.Commas), box.Value));
        // Elements run from the units upwards, so for 1234 the first one shows the picture of the
        // 4.
        Assert.Equal($"digits/{shown % 10}", ((Image)box.Elements[0]!.graphic!).Sprite!.Name);

        static int Seen(UICache?[] elements) => elements.Count(static it => it!.gameObject!.ActiveSelf);
    }

    [Fact]
    public void A_badge_says_how_much_is_new_and_a_balance_counts_to_its_new_height()
    {
        SceneObject badge = Layouts.Create("Controls/Badge", screen)!;
        Text count = badge.GetInChildren<Text>()!;
        // Above two digits the badge says "99+", and with 0 it hides altogether.
        badge.Get<Badge>()!.Show(100);
        Assert.Equal(("99+", true), (count.Value, badge.ActiveSelf));
        badge.Get<Badge>()!.Show(0);
        Assert.False(badge.ActiveSelf);

        RollingNumber balance = Layouts.Create("Controls/Chip", screen)!.Get<RollingNumber>()!;
        Text amount = balance.Object.GetInChildren<Text>()!;
        // The first value stands at once, without a step. The next one rolls: after 10 frames the
        // number is still strictly between the two, after 30 it has arrived.
        balance.Value = 12_000;
        Assert.Equal("12,000", amount.Value);
        balance.Value = 2_000;
        Step(10);
        Assert.InRange(int.Parse(amount.Value.Replace(",", "")), 2_001, 11_999);
        Step(20);
        Assert.Equal("2,000", amount.Value);
    }

    [Fact]
    public void A_number_stands_where_it_is_told_to_with_its_sign_before_it()
    {
        NumberBox box = Layouts.Create("Controls/Number", screen)!.Get<NumberBox>()!;
        Image minus = Make<Image>("minus", box.AlignBase!, new(32, 48));
        // The sign takes anchors and pivot from a digit, so that its anchored position can be
        // compared with theirs directly.
        minus.CanvasNode!.AnchorMin = minus.CanvasNode.AnchorMax = box.Elements[0]!.rectTransform!.AnchorMin;
        minus.CanvasNode.Pivot = box.Elements[0]!.rectTransform!.Pivot;
        box.Signs = [new(minus.Object)];
        box.SignPadding = 4;

        box.SetValue(12);
        // A sign that is given but not selected stays hidden and takes no width.
        Assert.False(minus.Object.ActiveSelf);
        Assert.Equal(62, box.ActualWidth);
        box.SelectedSign = 0;
        // The same number is set again because the selection is checked only after a new layout.
        // The sign adds its own 32 and the padding of 4 to the 62 of the digits, which makes 98.
        box.SetValue(12);
        Assert.True(minus.Object.ActiveSelf);
        Assert.Equal((62 + 36, -(280 - 98)), (box.ActualWidth, box.AlignBase!.AnchoredPosition.X));
        // Elements[1] is the leading digit of 12. The sign stands before it, moved left by the
        // padding and by its own width.
        Assert.Equal(box.Elements[1]!.rectTransform!.AnchoredPosition.X - 4 - 32, minus.CanvasNode.AnchoredPosition.X);

        box.Enabled = false;
        // A value set while the box is disabled shows nothing but is kept, so enabling brings up
        // the three digits of 123 without another SetValue.
        box.SetValue(123);
        Assert.DoesNotContain(box.Elements, static it => it!.gameObject!.ActiveSelf);
        box.Enabled = true;
        Assert.Equal(3, box.Elements.Count(static it => it!.gameObject!.ActiveSelf));
    }

    [Fact]
    public void A_long_title_runs_without_a_gap_and_a_short_one_stands()
    {
        FlowTitle title = Make<FlowTitle>(size: new(200, 40));
        (title.firstText, title.secondText) = (Make<Text>("first", title.Node), Make<Text>("second", title.Node));
        (title.limitWidth, title.isCenterText, title.waitTime, title.movespeed) = (200, true, 0.5f, 240);
        title.SetText("Hi");
        // A short text stands at 100, the middle of the 200 wide limit, and needs no second copy.
        Assert.Equal((false, false, 100f), (title.FlowAnimationOn, title.secondText.Object.ActiveSelf, title.firstText.CanvasNode!.AnchoredPosition.X));

        title.SetText("This is a title that no box of two hundred pixels holds");
        // The second copy follows the first by one text width plus the gap between them. This
        // distance is also the length of one round.
        float way = title.secondText.CanvasNode!.AnchoredPosition.X;
        Assert.Equal(title.firstText.PreferredWidth + title.textDistance, way);
        // 28 frames are just short of the waiting time of 0.5 seconds, so the title has not moved
        // yet.
        Step(28);
        Assert.Equal(0, title.firstText.CanvasNode.AnchoredPosition.X);
        // Over some 33 seconds the copies change places again and again. Their distance must stay
        // the same, and the left one must stay between -way and 0; further left the box would show
        // a hole, further right its beginning would be empty.
        for (int i = 0; i < 2000; i++)
        {
            Step();
            float first = title.firstText.CanvasNode.AnchoredPosition.X, second = title.secondText.CanvasNode.AnchoredPosition.X;
            Assert.Equal(way, Math.Abs(first - second), 0.1f);
            Assert.InRange(Math.Min(first, second), -way, 0);
        }
    }

    [Fact]
    public void A_gauge_takes_its_tail_and_its_decoration_along()
    {
        GaugeFrame gauge = Make<GaugeFrame>();
        Image bar = Make<Image>("bar", gauge.Node, new(300, 20));
        bar.Mode = ImageMode.Filled;
        gauge.Bar = bar;
        // The tail is placed from this left end of the bar, so its expected position starts from
        // -150.
        gauge.Bar.Node.LocalPosition = new(-150, 0, 0);
        gauge.Tail = new(Make<Image>("tail", gauge.Node).Object);
        gauge.Decoration = Make<Box>("light", gauge.Node);
        (gauge.MaxWidth, gauge.DecorationPaddingLast, gauge.IsActiveTail, gauge.IsActiveDecoration) = (300, 8, true, true);

        // 0.4 of 300 is 120, the width of fill and decoration, and the tail stands at -150 + 120 =
        // -30.
        gauge.Value = 0.4f;
        Assert.Equal((0.4f, 120, -30), (bar.FillAmount, gauge.Width, gauge.Tail.transform!.LocalPosition.X));
        Assert.Equal(120, gauge.Decoration.CanvasNode!.Size.X);
        // 1.5 is held at 1. A full gauge hides its tail, and the decoration gets the last padding
        // on top: 300 + 8 = 308.
        gauge.Value = 1.5f;
        Assert.Equal((1, false, 308), (gauge.Value, gauge.Tail.gameObject!.ActiveSelf, gauge.Decoration.CanvasNode.Size.X));
        // NaN passes through ordinary comparisons as false, so it needs a case of its own: it
        // counts as 0, and tail and decoration both go.
        gauge.Value = float.NaN;
        Assert.Equal((0, false, false), (gauge.Value, gauge.Tail.gameObject.ActiveSelf, gauge.Decoration.Object.ActiveSelf));
    }

    [Fact]
    public void Without_a_picture_from_the_server_the_title_does_not_wait()
    {
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        SceneObject game = new("Game", onCanvas: true);
        Layouts.Create("Overlays/Background", game.Node);
        BackgroundImage picture = BackgroundImage.Instance!;
        // With no address there is nothing to load, so the picture is done at once, without a
        // frame, and not valid.
        picture.SetBackgroundImage(null);
        Assert.Equal((true, false), (picture.IsSetDone, picture.IsValid));

        // The {0} becomes a random number below the count, so 3 allows 0, 1 and 2. The load is
        // expected to fail, and even then IsSetDone has to come, or whoever waits for it would
        // hang.
        NetworkControl.Manifest = new() { TitleBackgroundUrl = "http://127.0.0.1:1/title{0}.png?v=2", TitleBackgroundCount = "3" };
        Assert.Matches("title[0-2].png", picture.GetRandomTitleBackgroundUrl);
        picture.SetBackgroundImage(null);
        StepUntil(() => picture.IsSetDone);
        Assert.False(picture.IsValid);

        // An index of {1} makes string.Format throw when it gets a single argument, and the count
        // is negative. Even such a manifest must lead to IsSetDone.
        NetworkControl.Manifest = new() { TitleBackgroundUrl = "http://127.0.0.1:1/title{1}.png", TitleBackgroundCount = "-1" };
        picture.SetBackgroundImage(null);
        StepUntil(() => picture.IsSetDone);
        // The manifest is static and would outlive this test, so an empty one takes its place.
        NetworkControl.Manifest = new();
    }

    [Fact]
    public void A_button_shows_its_colour_its_price_and_whether_it_can_be_pressed()
    {
        SceneObject it = Layouts.Create("Controls/ExpandButton", screen)!;
        ExpandButton button = it.Get<ExpandButton>()!;
        Step();
        Assert.Equal(("buttons/pink", false, false), (button.basics!.Sprite!.Name, button.UsePriceTag, button.priceBase!.Object.ActiveSelf));

        button.SetButtonType(ExpandButton.ButtonType.Cyan, false);
        button.SetPriceType(ExpandButton.PriceType.Diamond, false);
        button.Price = "300";
        Assert.Equal((true, "icons/diamond", "300"), (button.selectEffect!.Object.ActiveSelf, button.priceIcon!.Sprite!.Name, button.priceLabel!.Value));
        // None hides the price but leaves UsePriceTag true, unlike a fresh button, where both are
        // false.
        button.SetPriceType(ExpandButton.PriceType.None, false);
        Assert.Equal((false, true), (button.priceBase.Object.ActiveSelf, button.UsePriceTag));

        button.Interactable = false;
        // The look follows Interactable with the next frame. By default a disabled button only
        // dims picture and label to 0.3; with Cover the basic picture goes and the disabled one
        // takes its place.
        Step();
        Assert.Equal((0.3f, 0.3f), (button.basics.Color.A, button.label!.Color.A));
        button.Interactable = true;
        button.SetDisabledType(ExpandButton.DisabledType.Cover);
        Step();
        button.Interactable = false;
        Step();
        Assert.Equal((false, true), (button.BasicsVisible, button.disabled!.Object.ActiveSelf));
    }

    [Fact]
    public void Touches_fall_through_the_clear_corners_of_a_picture()
    {
        SceneObject it = Layouts.Create("Show/Parts", screen)!;
        Step();
        Button star = it.GetInChildren<ButtonClickEffect>()!.Object.Get<Button>()!;
        int clicks = 0;
        star.Clicked += () => clicks++;
        Rect area = star.CanvasNode!.WorldRect;
        Click(area.Center);
        // This place lies 6 units inside the corner, so it is within the rectangle but on a clear
        // part of the picture. Only the click on the centre counts.
        Click(area.Min + new Vector2(6));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_placeholder_goes_when_the_player_may_write()
    {
        InputFieldExt field = Layouts.Create("Show/Parts", screen)!.GetInChildren<InputFieldExt>()!;
        Step();
        // The place is read before the focus, because the caret moves left by 1 once the field has
        // it.
        float caret = field.Object.GetInChildren<InputCaret>()!.CanvasNode!.AnchoredPosition.X;
        field.Focus();
        Step(2);
        Assert.False(field.Placeholder!.Enabled && field.Placeholder.Object.ActiveSelf);
        Assert.Equal(caret - 1, field.Object.GetInChildren<InputCaret>()!.CanvasNode!.AnchoredPosition.X);
        field.Unfocus();
        Step(2);
        Assert.True(field.Placeholder.Enabled && field.Placeholder.Object.ActiveSelf);
    }

    [Fact]
    public void A_thrown_list_stays_in_its_bounds_and_tells_once_where_it_rests()
    {
        ScrollRectExt list = Layouts.Create("Show/Parts", screen)!.GetInChildren<ScrollRectExt>()!;
        Step();
        int begins = 0;
        List<float> rests = [];
        list.Object.Get<ScrollRectListener>()!.scrollDelegate = _ => begins++;
        list.OnEndVelocityHandler = rests.Add;
        // The bound lies 100 beyond the start, while the drag below goes 150, so the list has to
        // be held at the bound.
        float end = list.Content!.AnchoredPosition.Y + 100;
        (list.useMaxClamped, list.maxClampedPosition) = (true, new(1000, end));
        // Touches are fed in screen coordinates, so the centre of the list is converted from world
        // coordinates first.
        Vector2 from = ScreenInfo.FromWorld(list.CanvasNode!.WorldRect.Center);
        DeviceInput.FeedTouch(0, from, TouchPhase.Began);
        for (int i = 1; i < 6; i++)
        {
            Step();
            DeviceInput.FeedTouch(0, from + new Vector2(0, 30 * i), TouchPhase.Moved);
        }
        Step();
        DeviceInput.FeedTouch(0, from + new Vector2(0, 150), TouchPhase.Ended);
        Step(400);
        Assert.Equal(end, list.Content.AnchoredPosition.Y, 0.1f);
        // One drag gives one begin and one report of rest. Single fails if the handler was called
        // never or twice, and the reported value is the normalized position where the list stands.
        Assert.Equal((1, list.NormalizedPosition.Y), (begins, rests.Single()));
    }

    private static void Click(Vector2 place)
    {
        // Press and release get a frame each, so that the button sees two separate events.
        DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(place), TouchPhase.Began);
        Step();
        DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(place), TouchPhase.Ended);
        Step();
    }

    [Fact]
    public void Rows_that_close_together_leave_the_others_whole()
    {
        RecyclingList list = Make<RecyclingList>(size: new(100, 400));
        list.Template = Make<Image>("row", list.Content, new(100, 50)).Object;
        list.SetCount(6);
        list.StartTask(list.CloseRows(static row => row == 0));
        Step(6);
        // The second closing starts while the first is at work and names row 0 again. Rows 0 and 2
        // must end up closed, and the others must keep their height.
        list.StartTask(list.CloseRows(static row => row is 0 or 2));
        Step(30);
        Assert.Equal([true, false, true, false, false, false], Enumerable.Range(0, 6).Select(it => list.CellAt(it)!.CanvasNode!.Size.Y < 5));
        list.Share = null;
        // The cells that were closed serve again for the new count and must be back at the full
        // height of 50.
        list.SetCount(4);
        Step(30);
        Assert.All(Enumerable.Range(0, 4), it => Assert.Equal(50, list.CellAt(it)!.CanvasNode!.Size.Y));

        // Whoever fills it may come too late.
        list.Bind = static (_, _) => Assert.Fail("Nobody sees it");
        // After the destruction SetCount and Refresh must neither throw nor call Bind, which would
        // fail the test.
        list.Object.DestroyNow();
        list.SetCount(2);
        list.Refresh();
    }
}
