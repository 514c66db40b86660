/*
 * Sends fingers and text through the input and checks which objects hear of it and in what order.
 * AddArea makes a sprite that can be touched and carries an Ear, which writes down each message as
 * a word; Touch feeds one event and steps a frame. The later tests put buttons, checkboxes and a
 * switch on such areas and read their state instead. Positions are in kit units, while drag
 * distances arrive in screen pixels, 1.5 to the unit.
 */
namespace Lumora.Tests.Widgets;

/// <summary>Fingers on the kit: who gets which message.</summary>
public sealed class TouchTest : WidgetTest
{
    /// <summary>
    /// The kit finds these methods by name and calls them as messages, so their names and
    /// parameters have to stay as they are.
    /// </summary>
    private sealed class Ear : Component
    {
        public readonly List<string> Heard = [];

        public void OnPress(bool isPressed) => Heard.Add(isPressed ? "down" : "up");

        public void OnClick() => Heard.Add("click");

        public void OnDrag(Vector2 delta) => Heard.Add($"drag {delta.X}");

        public void OnDrop(SceneObject dropped) => Heard.Add($"drop {dropped.Name}");

        public void OnSelect(bool isSelected) => Heard.Add(isSelected ? "selected" : "left");

        public void OnInput(string text) => Heard.Add(text);

        /// <summary>
        /// Destroys its own object in the middle of the broadcast that called it.
        /// </summary>
        public void OnLeave() => TESSELTools.Destroy(Object);

        public string Take()
        {
            string all = string.Join(", ", Heard);
            Heard.Clear();
            return all;
        }
    }

    private Ear AddArea(string name, Vector2 at, Node? parent = null)
    {
        // At 100 x 50 an area reaches 50 to each side of its centre, which decides what the
        // positions in the tests hit.
        UISprite sprite = AddSprite("a", at, new(100, 50), parent);
        sprite.Object.Name = name;
        sprite.Object.Add<TouchBox>();
        return sprite.Object.Add<Ear>();
    }

    /// <summary>One event a frame, in units of the kit from the middle of the screen.</summary>
    private static void Touch(TouchPhase phase, float x, float y = 0, int finger = 0)
    {
        DeviceInput.FeedTouch(finger, ScreenInfo.FromWorld(new Vector2(x, y) * 1.5f), phase);
        Step();
    }

    [Fact]
    public void A_press_is_clicked_dragged_or_dropped()
    {
        Ear button = AddArea("button", default), other = AddArea("other", new(200, 0));
        Step();
        Touch(TouchPhase.Began, 10);
        Touch(TouchPhase.Moved, 20);
        Touch(TouchPhase.Ended, 20);
        // A finger that moves only 10 units still clicks. The message up comes before selected and
        // click.
        Assert.Equal("down, up, selected, click", button.Take());
        DeviceInput.FeedText("é");
        Step();
        // Typed text goes to the object that the click selected.
        Assert.Equal("é", button.Take());

        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Moved, 100);
        Touch(TouchPhase.Moved, 200);
        Touch(TouchPhase.Ended, 200);
        // Each move of 100 units is 150 pixels. A drag ends without a click, and the object under
        // the finger hears of the drop, not the one that was dragged.
        Assert.Equal("down, drag 150, drag 150, up", button.Take());
        Assert.Equal("drop button", other.Take());

        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Canceled, 0);
        // A cancelled touch gives no click; whether the area is selected again is left open here.
        Assert.Equal("down, up", button.Take().Replace(", selected", ""));
    }

    [Fact]
    public void Everybody_hears_a_message_also_when_some_leave_at_it()
    {
        Ear first = AddArea("first", default), second = AddArea("second", default);
        UIRoot.Broadcast("OnLeave");
        // Both have lost their parent, so the loss of the first did not make the broadcast skip
        // the second.
        Assert.Equal((null, null), (first.Node.Parent, second.Node.Parent));
    }

    [Fact]
    public void Touches_reach_neither_what_lies_behind_nor_what_a_panel_cuts_off_nor_anything_under_a_canvas()
    {
        Ear back = AddArea("back", default);
        UIPanel list = new SceneObject("List", Panel.Node).Add<UIPanel>();
        list.clipping = UIDrawCall.Clipping.HardClip;
        // Shows only -20 to 20 of the front area, which by itself reaches from -50 to 50.
        list.clipRange = new(0, 0, 40, 40);
        Ear front = AddArea("front", default, list.Node);
        front.Node.LocalPosition = new(0, 0, -1);
        Step();
        Touch(TouchPhase.Began, 10);
        Touch(TouchPhase.Ended, 10);
        Assert.Equal(("down, up, selected, click", ""), (front.Take(), back.Take()));
        // 30 lies on the front area but outside the panel's range, so the touch passes through to
        // the one behind.
        Touch(TouchPhase.Began, 30);
        Touch(TouchPhase.Ended, 30);
        Assert.Equal("down, up, selected, click", back.Take());
        Assert.Equal(-1, front.Node.LocalPosition.Z);

        SceneObject popup = new("Popup", onCanvas: true);
        popup.Add<Canvas>();
        // Covers the same spot on a canvas. The back area must hear nothing of this touch, nor of
        // the one after it, made with touch processing switched off; the check at the end covers
        // both.
        popup.Add<Box>();
        Touch(TouchPhase.Began, 30);
        Touch(TouchPhase.Ended, 30);
        popup.DestroyNow();
        UICamera.EnableProcessTouch = false;
        Touch(TouchPhase.Began, 30);
        Touch(TouchPhase.Ended, 30);
        Assert.Equal("", back.Take());
    }

    [Fact]
    public void Buttons_turn_grey_while_pressed_and_when_switched_off()
    {
        UIButton button = AddArea("button", default).Object.Add<UIButton>();
        UISprite sprite = button.Object.Get<UISprite>()!;
        // Lets the button settle in its normal colour before the first press.
        Step(20);
        Touch(TouchPhase.Began, 0);
        Step(15);
        Assert.Equal(0.5f, sprite.color.R, 0.01f);
        Touch(TouchPhase.Ended, 0);
        Step(15);
        Assert.Equal(1, sprite.color.R, 0.01f);
        button.enabledImmediate = false;
        // Read without a frame in between: this property skips the fade that a press goes through.
        Assert.Equal(0.5f, sprite.color.R, 0.01f);
        button.Object.Get<Ear>()!.Take();
        Touch(TouchPhase.Began, 0);
        // The button was still selected from its earlier click. Pressing it now only takes the
        // selection away and brings neither a press nor a click.
        Assert.Equal("left", button.Object.Get<Ear>()!.Take());
    }

    [Fact]
    public void A_group_of_checkboxes_has_one_tick_and_tells_who_set_it()
    {
        List<UICheckbox.FLAG> told = [];
        UICheckbox[] boxes = [.. Enumerable.Range(0, 3).Select(i =>
        {
            // The centres lie at -150, 0 and 150, so the areas of 100 do not overlap and a touch
            // at 0 hits only the second box.
            UICheckbox box = AddArea($"{i}", new(i * 150 - 150, 0)).Object.Add<UICheckbox>();
            (box.startsChecked, box.radioButtonRoot) = (i == 0, Panel.Node);
            return box;
        })];
        Step();
        boxes[1].onStateChange += told.Add;
        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Ended, 0);
        Assert.Equal([false, true, false], boxes.Select(static it => it.isChecked));
        // The group must keep one tick, so taking away the only one is refused and brings no
        // event.
        boxes[1].isChecked = false;
        Assert.True(boxes[1].isChecked);
        boxes[2].isChecked = true;
        // Only the second box is listened to. It reports Checked for the touch and Auto when the
        // third box takes the tick from it.
        Assert.Equal([UICheckbox.FLAG.Checked, UICheckbox.FLAG.Auto], told);
    }

    [Fact]
    public void A_dragged_knob_stays_on_its_way_and_switches_past_the_middle()
    {
        // Stays inactive until the checkbox, the knob and its bounds are in place, as the switch
        // finds its parts when it wakes.
        UISwitch it = new SceneObject("Switch", Panel.Node, active: false).Add<UISwitch>();
        it.Chk = new SceneObject("Chk", it.Node).Add<UICheckbox>();
        it.Chk.startsChecked = false;
        UISprite track = AddSprite("a", default, new(300, 50), it.Node), knob = AddSprite("b", default, new(100, 50), it.Node);
        knob.Object.Add<TouchBox>();
        it.Button = knob.Object.Add<UIDragAndDrop>();
        (it.Button.Bounds, it.Button.UseY) = (track.Node, false);
        it.Object.SetActive(true);
        Step(2);
        // The track reaches 150 to each side and the knob is 100 wide, so its centre can go from
        // -100 to 100; unchecked is the left end.
        Assert.Equal(-100, knob.Node.LocalPosition.X, 0.1f);

        Touch(TouchPhase.Began, -100);
        Touch(TouchPhase.Moved, -40);
        Assert.Equal(-40, knob.Node.LocalPosition.X, 0.1f);
        Touch(TouchPhase.Ended, -40);
        Step(30);
        // Let go at -40, short of the middle, the knob glides back and the box stays unchecked.
        Assert.Equal((false, -100), (it.Chk.isChecked, MathF.Round(knob.Node.LocalPosition.X)));
        Touch(TouchPhase.Began, -100);
        Touch(TouchPhase.Moved, 400, 80);
        // The finger goes far past the end, but the knob stops at 100, and with UseY off it
        // ignores the 80 upwards.
        Assert.Equal((100, 0), (MathF.Round(knob.Node.LocalPosition.X), MathF.Round(knob.Node.LocalPosition.Y)));
        Touch(TouchPhase.Ended, 400, 80);
        Assert.True(it.Chk.isChecked);
    }
}
