/*
 * Feeds simulated touches, mouse moves and key presses to buttons, toggles, lists and nested
 * canvases and checks which controls answer, and in what order. PutButton makes buttons that
 * append their name to clicks when clicked, and most tests compare that list with the expected
 * names. Frames pass only as the helpers inherited from CanvasTest run them, so Step(DoubleClick)
 * stands wherever a press must not count as the second half of the one before. Where a quick
 * second press is itself the subject, that wait is left out on purpose.
 */
namespace Lumora.Tests.Kiln;

public class CanvasInputTest : CanvasTest
{
    /// <summary>Frames after which a click is one of its own.</summary>
    private const int DoubleClick = 38;

    /// <summary>
    /// Names of the clicked buttons, oldest first. xUnit makes a new instance for each test, so the
    /// list starts empty in each.
    /// </summary>
    private readonly List<string> clicks = [];

    /// <summary>
    /// Records the given name from a handler attached before the button is returned. A handler that
    /// a test adds later therefore runs after the name is in clicks.
    /// </summary>
    private Button PutButton(Node parent, string name, float x, float y, float width = 200, float height = 80) =>
        Put<Button>(parent, name, x, y, width, height, button =>
    {
        button.Object.Add<Box>();
        button.Clicked += () => clicks.Add(name);
    });

    [Fact]
    public void The_front_most_element_gets_the_touch_and_keeps_it_from_the_game()
    {
        // The buttons overlap from left to right: x 100 to 300, 200 to 400 and 250 to 450. The tap
        // at 110 meets only "below", the one at 210 also meets "above", which wins as the later
        // sibling, and the one at 260 meets all three, where the canvas of order 5 wins.
        PutButton(Screen, "below", 100, 100);
        PutButton(Screen, "above", 200, 100);
        Button popup = PutButton(NewCanvas("Popups", order: 5).Node, "popup", 250, 100);

        Tap(110, 110);
        Tap(210, 110);
        Tap(260, 110);
        Assert.Equal(["below", "above", "popup"], clicks);

        // An offset this large counts as hidden, so the popup stays active but no longer catches
        // the tap at 260, which falls through to "above".
        popup.Node.LocalPosition += new System.Numerics.Vector3(0, 1_100_000, 0);
        Step(DoubleClick);
        Tap(260, 110);
        Assert.Equal("above", clicks[^1]);

        // Nothing lies at 900, 900, so that touch is left to the game. Touches is indexed by the
        // order in which fingers came down, not by finger number: finger 1 is at index 0 and
        // finger 2 at index 1.
        Finger(900, 900, TouchPhase.Began, finger: 1);
        Assert.False(DeviceInput.Touches[0].IsTaken);
        Finger(110, 110, TouchPhase.Began, finger: 2);
        Assert.True(DeviceInput.Touches[1].IsTaken);
    }

    [Fact]
    public void Beside_the_screen_a_touch_hits_what_is_seen_there()
    {
        // "waiting" and "next" both begin 20 beyond the right edge, but only "next" sits in a clip
        // with ReachesWindow set. The tap at y 110 lies within the rectangle of "waiting" and
        // still goes to "ground", while the one at 410 reaches "next".
        PutButton(Screen, "ground", 0, 0, ScreenInfo.Width, ScreenInfo.Height);
        PutButton(Screen, "waiting", ScreenInfo.Width + 20, 100);
        PutButton(Put<Clip>(Screen, "row", 0, 400, ScreenInfo.Width, 200, static clip => clip.ReachesWindow = true).Node, "next", ScreenInfo.Width + 20, 0);
        // Only the window gets wider: the taps below read ScreenInfo.Width again and count on it
        // being unchanged.
        ScreenInfo.Fit(2 * ScreenInfo.Width, ScreenInfo.Height);
        Tap(ScreenInfo.Width + 50, 110);
        Tap(ScreenInfo.Width + 50, 410);
        // The size is shared static state, so it is put back before the assertion, which would
        // skip this line if it failed.
        ScreenInfo.Fit(ScreenInfo.Width, ScreenInfo.Height);
        Assert.Equal(["ground", "next"], clicks);
    }

    /// <summary>
    /// Each text is one run of the theory below. "canceled" has no case in the switch there,
    /// because it changes only the phase with which the touch ends.
    /// </summary>
    public static readonly TheoryData<string> WaysToLoseAPress = ["moved off", "too far", "switched off", "destroyed", "hidden", "covered", "canceled",
        "group off"];

    [Theory]
    [MemberData(nameof(WaysToLoseAPress))]
    public void A_press_that_is_lost_clicks_nothing(string way)
    {
        // The button sits in a scroll view so that a moving finger can be taken over as a drag,
        // and under a group so that it can be disabled from above.
        Put<ScrollView>(Screen, "scroll", 0, 0, 800, 800, scroll => scroll.Content = new SceneObject("Content", scroll.Node).CanvasNode);
        Node content = Screen.Find("scroll/Content")!;
        ((CanvasNode)content).Stretch();
        CanvasGroup group = content.Object.Add<CanvasGroup>();
        Button button = PutButton(content, "button", 100, 100);
        // A first complete click proves that the button works. The list must then still hold just
        // this one entry after the second press is lost.
        Tap(150, 150);
        Assert.Equal(["button"], clicks);

        Finger(150, 150, TouchPhase.Began);
        Assert.Equal(ControlState.Pressed, button.State);
        (float x, float y) = (150, 150);
        switch (way)
        {
            // The button spans y 100 to 180. With the threshold at 1000, moving to 300 is no drag,
            // so the press is lost only by leaving the button.
            case "moved off": CanvasInput.DragThreshold = 1000; y = 300; break;
            // 175 is still on the button, but 25 away from where the finger came down, which is
            // far enough to become a drag.
            case "too far": y = 175; break;
            case "switched off": button.Interactable = false; break;
            case "destroyed": button.Object.Destroy(); break;
            case "hidden": content.Object.SetActive(false); break;
            // The cover is a button too and would add "popup" if it took over the press, so the
            // unchanged list shows that neither of them is clicked.
            case "covered": PutButton(NewCanvas("Popups", order: 1).Node, "popup", 0, 0, 900, 900); break;
            case "group off": group.Interactable = false; break;
        }
        Finger(x, y, TouchPhase.Moved);
        Finger(x, y, way == "canceled" ? TouchPhase.Canceled : TouchPhase.Ended);
        Assert.Equal(["button"], clicks);
        Assert.NotEqual(ControlState.Pressed, button.State);
        // Matters above all for "destroyed", where the touch moves and ends after its button is
        // gone.
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_canvas_within_a_canvas_lies_on_its_own_layer_and_obeys_the_groups_around_it()
    {
        // The inner button and "outer" cover the same point, and "outer" is the later one. Order 1
        // lifts the inner canvas above it, order -1 puts it behind, and at order 1 again the group
        // on the holder keeps touches from the inner canvas although that has its own layer.
        Box holder = Put<Box>(Screen, "holder", 0, 0, 500, 500);
        Canvas inner = Put<Canvas>(holder.Node, "inner", 100, 100, 200, 200, canvas => canvas.Order = 1);
        PutButton(inner.Node, "inner", 0, 0);
        PutButton(Screen, "outer", 100, 100);
        Tap(150, 150);
        Step(DoubleClick);
        inner.Order = -1;
        Tap(150, 150);
        Step(DoubleClick);
        inner.Order = 1;
        holder.Object.Add<CanvasGroup>().TakesTouches = false;
        Tap(150, 150);
        Assert.Equal(["inner", "outer", "outer"], clicks);
    }

    [Fact]
    public void The_second_half_of_a_double_click_presses_nothing_that_came_by_the_first()
    {
        // "open" ends at x 300 and "beside" starts at 301. The taps at 295 and 305 are quick and
        // close together, yet both count, because both buttons were there before the first tap.
        Button open = PutButton(Screen, "open", 100, 100);
        PutButton(Screen, "beside", 301, 100);
        Tap(150, 150);
        Tap(152, 150);
        Tap(295, 150);
        Tap(305, 150);
        Assert.Equal(["open", "open", "open", "beside"], clicks);

        Node popup = NewCanvas("Popups", order: 1).Node;
        // "buy" has the same place as "open" on a higher canvas, so once shown it lies right under
        // the finger that opened it.
        Button buy = PutButton(popup, "buy", 100, 100), focused = PutButton(popup, "focused", 100, 300);
        buy.Object.SetActive(false);
        open.Clicked += () =>
        {
            buy.Object.SetActive(true);
            CanvasFocus.Set(focused);
        };
        Tap(150, 150);
        // This tap lands on "buy", which appeared through the tap before, so it is swallowed: it
        // clicks nothing and leaves the focus on "focused".
        Tap(152, 150);
        Assert.Equal("open", clicks[^1]);
        Assert.Same(focused, CanvasFocus.Current);
        Step(DoubleClick);
        Tap(150, 150);
        Assert.Equal("buy", clicks[^1]);
        // The same button may ask something else.
        CanvasInput.Renew();
        Tap(150, 150);
        Assert.Equal(6, clicks.Count);
    }

    [Fact]
    public void The_second_half_of_a_double_Enter_presses_nothing_that_came_by_the_first()
    {
        Button ask = PutButton(Screen, "ask", 100, 100), buy = PutButton(NewCanvas("Popups", order: 1).Node, "buy", 100, 100);
        ask.GoesOn = buy.GoesOn = true;
        buy.Object.SetActive(false);
        // The click hands GoesOn over: afterwards "buy" is the only button that Enter could press,
        // so only the time since the first Enter can hold the second one back.
        ask.Clicked += () =>
        {
            ask.GoesOn = false;
            buy.Object.SetActive(true);
        };
        Press(Key.Return);
        Press(Key.Return);
        Assert.Equal(["ask"], clicks);
        Step(DoubleClick);
        Press(Key.Return);
        Assert.Equal(["ask", "buy"], clicks);
    }

    [Fact]
    public void A_list_that_moves_on_under_the_finger_is_pressed_as_quickly_as_ever()
    {
        // Each click scrolls by 100, the distance between the buttons, so the next one slides
        // under the same point. The quick taps count, because these buttons existed before and
        // only moved.
        ScrollView list = Put<ScrollView>(Screen, "list", 0, 0, 300, 200);
        list.Content = Put<Box>(list.Node, "Content", 0, 0, 300, 500).CanvasNode;
        for (int i = 0; i < 5; i++)
            PutButton(list.Content!, $"{i}", 0, i * 100).Clicked += () => list.ScrollTo(list.Offset + new Vector2(0, 100), 0);
        for (int i = 0; i < 3; i++)
            Tap(150, 50);
        Assert.Equal(["0", "1", "2"], clicks);
    }

    [Fact]
    public void Two_fingers_press_a_button_once()
    {
        // Both fingers are on the button and the second lifts first. The two releases together
        // must give one click, not one each.
        PutButton(Screen, "button", 100, 100);
        Finger(150, 150, TouchPhase.Began);
        Finger(160, 150, TouchPhase.Began, finger: 1);
        Finger(160, 150, TouchPhase.Ended, finger: 1);
        Finger(150, 150, TouchPhase.Ended);
        Assert.Single(clicks);
    }

    [Fact]
    public void Clips_and_groups_decide_what_can_be_touched()
    {
        // The button reaches from x 200 to 400, but the clip ends at 300, so 250 hits and 350 does
        // not. The box itself takes no touch, so once the group refuses them too, the finger at
        // 250 is left to the game.
        Box window = Put<Box>(Screen, "window", 100, 100, 200, 200, box => box.TakesTouch = false);
        window.Object.Add<Clip>();
        PutButton(window.Node, "button", 100, 0);
        Tap(250, 110);
        Tap(350, 110);
        Assert.Single(clicks);

        CanvasGroup group = window.Object.Add<CanvasGroup>();
        group.TakesTouches = false;
        Finger(250, 110, TouchPhase.Began);
        Assert.False(DeviceInput.Touches[0].IsTaken);
    }

    /// <summary>
    /// Receives the calls that controls make by method name. The private methods are found as well
    /// as the public one, and their parameters differ so that each kind of argument is tried.
    /// </summary>
    private sealed class Screenful : Component
    {
        public List<string> Calls { get; } = [];

        public void OnPlain() => Calls.Add("plain");
        /// <summary>
        /// Gets the object of the button, not of this component, which is why the test expects "a"
        /// and not "view".
        /// </summary>
        private void OnObject(SceneObject it) => Calls.Add(it.Name);
        private void OnTab(int index) => Calls.Add($"tab {index}");
        private void OnSwitch(bool on) => Calls.Add($"switch {on}");
    }

    [Fact]
    public void Layouts_name_the_methods_that_controls_call()
    {
        Screenful screen = Put<Screenful>(Screen, "view", 0, 0, 1000, 1000);
        // "OnTab(2)" carries its argument in the text. "Nowhere" matches no method, so pressing
        // that button logs one error with the name in it and calls nothing.
        foreach (string click in new[] { "OnPlain", "OnObject", "OnTab(2)", "Nowhere" })
            Put<Button>(screen.Node, "a", 0, 0, 10, 10, button => button.Click = click).Press();
        Put<Toggle>(screen.Node, "b", 0, 0, 10, 10, toggle => toggle.Change = "OnSwitch").IsOn = true;
        Assert.Equal(["plain", "a", "tab 2", "switch True"], screen.Calls);
        Assert.Contains("Nowhere", Assert.Single(Errors));
    }

    [Fact]
    public void The_keyboard_goes_from_control_to_control_that_can_be_seen()
    {
        PutButton(Screen, "left", 100, 100);
        PutButton(Screen, "right", 500, 120);
        PutButton(Screen, "low", 100, 400);
        PutButton(Screen, "off", 500, 400).Interactable = false;
        // Without a focus, and with no button that goes on, this Enter presses nothing. Tab then
        // picks "left". Down from "right" passes over "off", which lies straight below but is
        // disabled, and reaches "low".
        Press(Key.Return);
        Press(Key.Tab);
        Press(Key.Return);
        Press(Key.Right);
        Press(Key.Space);
        Press(Key.Down);
        Press(Key.Return);
        Assert.Equal(["left", "right", "low"], clicks);

        Node popups = NewCanvas("Popups", order: 1).Node;
        // The veil covers the whole screen, so the Enter below cannot press "low" behind it. "ok"
        // is the only button left in sight, so two Tabs still end on it.
        Put<Box>(popups, "veil", 0, 0, 1704, 960);
        PutButton(popups, "ok", 700, 500);
        Press(Key.Return);
        Press(Key.Tab);
        Press(Key.Tab);
        Press(Key.Return);
        Assert.Equal("ok", clicks[^1]);
        Assert.Equal(4, clicks.Count);

        // Enter alone goes on, wherever that is clear; elsewhere it chooses nothing.
        CanvasFocus.Set(null);
        Put<Toggle>(popups, "menu", 0, 0, 100, 100);
        Press(Key.Return);
        Assert.Null(CanvasFocus.Current);
        PutButton(popups, "on", 900, 500).GoesOn = true;
        Step(DoubleClick);
        Press(Key.Return);
        Assert.Equal("on", clicks[^1]);
        // With two buttons that go on, Enter has no clear choice and presses neither, so the count
        // stays at 5.
        PutButton(popups, "on too", 1100, 500).GoesOn = true;
        Press(Key.Return);
        Assert.Equal(5, clicks.Count);

        // A screen that waits for a touch hears both keys, though Enter presses a button before it.
        Node top = NewCanvas("Top", order: 2).Node;
        Put<Box>(top, "veil", 0, 0, 1704, 960);
        PutButton(top, "screen", 700, 500).IsScreen = true;
        Step(DoubleClick);
        Press(Key.Return);
        Press(Key.Space);
        // From here Enter belongs to "next", while Space still goes to the button with IsScreen
        // set.
        PutButton(top, "next", 900, 500).GoesOn = true;
        Step(DoubleClick);
        Press(Key.Return);
        Step(DoubleClick);
        Press(Key.Space);
        Assert.Equal(["screen", "screen", "next", "screen"], clicks[^4..]);

        // While that button cannot be pressed, Enter shows what is to be chosen first.
        Node form = NewCanvas("Form", order: 3).Node;
        Put<Box>(form, "veil", 0, 0, 1704, 960);
        Toggle tick = Put<Toggle>(form, "tick", 700, 500, 100, 100);
        Button ready = PutButton(form, "ready", 900, 500);
        (ready.GoesOn, ready.Interactable) = (true, false);
        Put<Toggle>(NewCanvas("Bar", order: 4).Node, "menu", 0, 0, 100, 100);
        tick.IsAside = true;
        Press(Key.Return);
        Press(Key.Return);
        Assert.False(tick.IsOn);
        tick.IsAside = false;
        // The first Enter only brings the focus to the toggle and the second switches it. If both
        // switched it, it would be off again. While IsAside was set, the same two presses left it
        // alone.
        Press(Key.Return);
        Press(Key.Return);
        Assert.True(tick.IsOn);
        form.Object.DestroyNow();

        // Behind it the keys go on where they were.
        top.Object.DestroyNow();
        popups.Object.DestroyNow();
        // "left" lies straight above "low", so ending on "low" shows that this key only brings the
        // focus back and does not move it on.
        Press(Key.Up);
        Press(Key.Return);
        Assert.Equal("low", clicks[^1]);
    }

    [Fact]
    public void A_screen_that_reads_the_keys_itself_has_no_focus_and_presses_what_a_finger_could()
    {
        Button play = PutButton(Screen, "play", 100, 100);
        Press(Key.Tab);
        CanvasFocus.IsOn = false;
        Assert.Null(CanvasFocus.Current);
        Node ring = NewCanvas("Ring", order: 1).Node;
        // The veil hides "play" from fingers, so Press, though called with the button itself, does
        // nothing until the ring is destroyed.
        Put<Box>(ring, "veil", 0, 0, 1704, 960);
        CanvasFocus.Press(play);
        Assert.Empty(clicks);

        ring.Object.DestroyNow();
        CanvasFocus.Press(play);
        // What it has opened is not asked by the second half of the press.
        CanvasFocus.IsOn = true;
        PutButton(NewCanvas("Popups", order: 1).Node, "fee", 700, 500).GoesOn = true;
        Press(Key.Return);
        Assert.Equal(["play"], clicks);
    }

    [Fact]
    public void The_arrows_scroll_on_to_what_lies_out_of_sight()
    {
        ScrollView list = Put<ScrollView>(Screen, "list", 0, 0, 300, 200);
        list.Content = Put<Box>(list.Node, "Content", 0, 0, 300, 500).CanvasNode;
        for (int i = 0; i < 5; i++)
            PutButton(list.Content!, $"{i}", 0, i * 100);
        PutButton(Screen, "below", 0, 200);
        Press(Key.Tab);
        // Four steps lead from "0" to "4", scrolling the list along, the fifth leaves it for
        // "below", and the rest find nothing further. Up then returns to "4" with the offset still
        // at its end, 500 - 200 = 300.
        for (int i = 0; i < 10; i++)
        {
            Press(Key.Down);
            Step(20);
        }
        Press(Key.Return);
        Press(Key.Up);
        Press(Key.Return);
        Assert.Equal(["below", "4"], clicks);
        Assert.Equal(300, list.Offset.Y, 1f);
    }

    [Fact]
    public void In_a_menu_that_a_finger_has_opened_the_arrows_begin_where_it_was()
    {
        PutButton(Screen, "far", 100, 100);
        Button menu = PutButton(Screen, "menu", 900, 100);
        // The tap leaves no focus but marks a place, so the first arrow settles on "menu" and not
        // on "far", which was made earlier.
        Tap(950, 110);
        Press(Key.Up);
        Assert.Same(menu, CanvasFocus.Current);
        CanvasFocus.Set(null);
        // Covers the buttons made so far, like the area around an open menu that closes it, and
        // takes no focus itself. Down then chooses "row", just below the tapped place, rather than
        // "other" at the far left.
        PutButton(Screen, "outside", 0, 0, 1704, 960).TakesFocus = false;
        PutButton(Screen, "other", 100, 300);
        PutButton(Screen, "row", 900, 200);
        Press(Key.Down);
        Press(Key.Return);
        Assert.Equal(["menu", "row"], clicks);
    }

    [Fact]
    public void The_mouse_lights_up_what_it_is_over_until_it_drags()
    {
        Button button = PutButton(Screen, "button", 100, 100);
        DeviceInput.FeedPointer(At(150, 150));
        Step(2);
        Assert.Equal(ControlState.Over, button.State);
        Finger(150, 150, TouchPhase.Began);
        Assert.Equal(ControlState.Pressed, button.State);
        Assert.Equal(0.96f, Settled(button), 0.001f);
        Finger(400, 400, TouchPhase.Moved);
        Assert.Equal(ControlState.Normal, button.State);
        Finger(400, 400, TouchPhase.Ended);
        Assert.Equal(1, Settled(button));

        // Lets 15 frames pass for the change of scale to finish, then compares the width seen with
        // the 200 the button was made with: 192 gives 0.96.
        static float Settled(Button button)
        {
            Step(15);
            return button.CanvasNode!.WorldRect.Width / 200;
        }
    }

    [Fact]
    public void A_group_has_one_toggle_on()
    {
        ToggleGroup group = Put<ToggleGroup>(Screen, "tabs", 0, 0, 600, 64);
        List<string> changes = [];
        Toggle[] tabs = [.. Enumerable.Range(0, 3).Select(i => Put<Toggle>(group.Node, $"{i}", i * 200, 0, 200, 64))];
        foreach (Toggle tab in tabs)
            tab.ValueChanged += on => changes.Add($"{tab.Name} {on}");
        group.Changed += index => changes.Add($"now {index}");
        // The second tap on the chosen tab changes nothing while AllowsNone is off. A change
        // reports the old tab going off, then the new one going on, and the group last.
        Tap(10, 10);
        Tap(10, 10);
        Tap(210, 10);
        Assert.Equal(["0 True", "now 0", "0 False", "1 True", "now 1"], changes);
        Assert.Same(tabs[1], group.Chosen);

        // A tab that comes back keeps its number.
        tabs[0].Object.SetActive(false);
        tabs[0].Object.SetActive(true);
        group.ChosenIndex = 0;
        Assert.Equal((0, "now 0"), (group.ChosenIndex, changes[^1]));
        group.AllowsNone = true;
        // With AllowsNone set, a tap on the chosen tab switches it off, which the group reports as
        // index -1.
        Tap(10, 10);
        Assert.Null(group.Chosen);
        Assert.Equal("now -1", changes[^1]);
    }

    [Fact]
    public void A_progress_bar_leaves_fingers_and_keys_to_what_it_lies_on()
    {
        Button row = PutButton(Screen, "row", 0, 0, 600, 100);
        ProgressBar bar = Put<ProgressBar>(row.Node, "bar", 100, 40, 400, 20,
            static it => (it.Fill, it.Value) = (Put<Box>(it.Node, "Fill", 0, 0, 400, 20).CanvasNode!, 0.9f));
        // The point lies on the bar, which spans x 100 to 500 and y 40 to 60, and the row behind
        // it is clicked. Tab twice still ends on the row, as the bar is no stop for the focus.
        Tap(200, 50);
        Press(Key.Tab);
        Press(Key.Tab);
        Press(Key.Return);
        Assert.Equal(["row", "row"], clicks);
        Assert.Equal((0.9f, 0.9f), (bar.Value, bar.Fill.AnchorMax.X));
    }
}
