/*
 * Feeds touches, keys, text and wheel turns to DeviceInput and checks what the following frames
 * show of them. Fed events wait for Step, so the order of feeding and the number of steps decide
 * what a test sees; NextFrame steps once and returns the touches as tuples. Two tests reach
 * further: one sends an SDL key event through WindowInput, the other has X11Time work out ages
 * from two clocks.
 */
using SDL;

namespace Lumora.Tests.Kiln;

public class DeviceInputTest : EngineTest
{
    private static readonly Vector2 Here = new(100, 50), There = new(300, 60);

    [Fact]
    public void A_frame_shows_one_phase_of_a_finger_and_loses_none()
    {
        // Finger 3 gets four events before the first frame. They spread over three frames: Began,
        // then Ended with the move folded into it, then the new Began.
        DeviceInput.FeedTouch(3, Here, TouchPhase.Began, time: 1.25);
        DeviceInput.FeedTouch(3, There, TouchPhase.Moved);
        DeviceInput.FeedTouch(3, There, TouchPhase.Ended, time: 1.5);
        DeviceInput.FeedTouch(3, Here, TouchPhase.Began);
        DeviceInput.FeedTouch(4, There, TouchPhase.Began);

        Assert.Equal([(3, Here, TouchPhase.Began), (4, There, TouchPhase.Began)], NextFrame());
        Assert.Equal(1.25, DeviceInput.Touches[0].Time);
        Assert.Equal([(3, There, TouchPhase.Ended), (4, There, TouchPhase.Stationary)], NextFrame());
        Assert.Equal(1.5, DeviceInput.Touches[0].Time);
        // Finger 3 left and came back, so it now stands behind finger 4, which stayed down.
        Assert.Equal([(4, There, TouchPhase.Stationary), (3, Here, TouchPhase.Began)], NextFrame());
        DeviceInput.FeedTouch(4, Here, TouchPhase.Moved);
        Assert.Equal([(4, Here, TouchPhase.Moved), (3, Here, TouchPhase.Stationary)], NextFrame());
    }

    [Fact]
    public void A_taken_finger_stays_taken_until_it_is_up()
    {
        DeviceInput.FeedTouch(0, Here, TouchPhase.Began);
        Step();
        DeviceInput.Take(0);
        DeviceInput.FeedTouch(0, There, TouchPhase.Moved);
        Step();
        Assert.True(DeviceInput.Touches[0].IsTaken);
        DeviceInput.FeedTouch(0, There, TouchPhase.Ended);
        DeviceInput.FeedTouch(0, There, TouchPhase.Began);
        // The first step shows the end of the taken touch, the second the new one, which has the
        // same finger number but must not inherit the taking.
        Step(2);
        Assert.False(DeviceInput.Touches[0].IsTaken);
    }

    [Fact]
    public void Without_multi_touch_a_second_finger_waits_for_the_first_to_leave()
    {
        DeviceInput.IsMultiTouch = false;
        DeviceInput.FeedTouch(1, Here, TouchPhase.Began);
        DeviceInput.FeedTouch(2, There, TouchPhase.Began);
        Step();
        // Finger 2 went down while finger 1 was held, so neither its start nor this move shows up,
        // even after 1 has left. Finger 5 starts after the end of 1 was fed and gets the frame
        // after that end.
        DeviceInput.FeedTouch(2, Here, TouchPhase.Moved);
        DeviceInput.FeedTouch(1, Here, TouchPhase.Ended);
        DeviceInput.FeedTouch(5, There, TouchPhase.Began);
        Assert.Equal([(1, Here, TouchPhase.Ended)], NextFrame());
        Assert.Equal([(5, There, TouchPhase.Began)], NextFrame());
    }

    [Fact]
    public void Lost_fingers_and_keys_are_let_go()
    {
        DeviceInput.FeedTouch(0, Here, TouchPhase.Began);
        DeviceInput.FeedKey(Key.A, down: true);
        Step();
        DeviceInput.FeedTouch(0, There, TouchPhase.Moved);
        DeviceInput.FeedLoss();
        // The move to There was still waiting when the loss came and is dropped: the touch is
        // cancelled at Here, the last place a frame has shown.
        Assert.Equal([(0, Here, TouchPhase.Canceled)], NextFrame());
        Assert.True(DeviceInput.WentUp(Key.A));
        Step();
        Assert.Equal(0, DeviceInput.Touches.Length);
    }

    [Fact]
    public void A_quick_key_press_is_seen_going_down_and_up()
    {
        DeviceInput.FeedKey(Key.Escape, down: true);
        DeviceInput.FeedKey(Key.Escape, down: false);
        // Down, up and down again before one step are spread over three frames, so no change of
        // the key is swallowed.
        DeviceInput.FeedKey(Key.Escape, down: true);
        Step();
        Assert.True(DeviceInput.WentDown(Key.Escape) && DeviceInput.IsDown(Key.Escape) && DeviceInput.WasTyped(Key.Escape));
        Step();
        Assert.True(DeviceInput.WentUp(Key.Escape) && !DeviceInput.IsDown(Key.Escape));
        Step();
        Assert.True(DeviceInput.WentDown(Key.Escape));
        // The key is already down, so this counts as a repeat: it is typed again without going
        // down again.
        DeviceInput.FeedKey(Key.Escape, down: true);
        Step();
        Assert.True(DeviceInput.WasTyped(Key.Escape) && !DeviceInput.WentDown(Key.Escape));
    }

    [Fact]
    public void Text_wheel_and_composition_belong_to_one_frame()
    {
        DeviceInput.FeedComposition("にほ", 2);
        Step();
        Assert.Equal(("", "にほ", 2), (DeviceInput.EnteredText, DeviceInput.Composition, DeviceInput.CompositionCursor));
        DeviceInput.FeedText("日");
        DeviceInput.FeedText("本");
        DeviceInput.FeedWheel(new(0, 1));
        DeviceInput.FeedWheel(new(0, 0.5f));
        Step();
        // Texts fed before the same step are joined in order and wheel turns are added up, 1 + 0.5
        // = 1.5. The next frame starts with both empty.
        Assert.Equal(("日本", "", 1.5f), (DeviceInput.EnteredText, DeviceInput.Composition, DeviceInput.Wheel.Y));
        Step();
        Assert.Equal(("", 0f), (DeviceInput.EnteredText, DeviceInput.Wheel.Y));
    }

    [Theory]
    // A German keyboard.
    [InlineData(SDL_Scancode.SDL_SCANCODE_Z, SDL_Keycode.SDLK_Y, Key.Y, Key.Z)]
    // A French one, on which a digit is written with Shift.
    [InlineData(SDL_Scancode.SDL_SCANCODE_0, SDL_Keycode.SDLK_0, Key.Digit0, Key.Digit0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_SEMICOLON, SDL_Keycode.SDLK_M, Key.M, Key.Semicolon)]
    // A letter that we know, in a place without a name.
    [InlineData(SDL_Scancode.SDL_SCANCODE_APOSTROPHE, SDL_Keycode.SDLK_MINUS, Key.Minus, Key.None)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_LSHIFT, SDL_Keycode.SDLK_LSHIFT, Key.Shift, Key.Shift)]
    // Written by a program.
    [InlineData(SDL_Scancode.SDL_SCANCODE_UNKNOWN, SDL_Keycode.SDLK_D, Key.D, Key.D)]
    public void A_key_is_known_by_its_letter_and_by_its_place(SDL_Scancode place, SDL_Keycode written, Key letter, Key expected)
    {
        // The scancode carries the place and the keycode the letter. In the first row the key at
        // the place of Z writes Y, so DeviceInput must report Y and KeyPlace Z.
        SDL_KeyboardEvent press = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = place, key = written, down = true };
        new WindowInput().Feed(new() { key = press }, 1, ScreenInfo.Size);
        Step();
        // Asking for all keys also catches a second one that goes down by mistake.
        Assert.Equal([letter], Enum.GetValues<Key>().Where(DeviceInput.WentDown));
        Assert.Equal(expected == Key.None ? [] : [expected], Enum.GetValues<Key>().Where(static key => new KeyPlace(key).WentDown));
        // A loss has to release the key under its letter as well as under its place.
        DeviceInput.FeedLoss();
        Step();
        Assert.DoesNotContain(Enum.GetValues<Key>(), static key => DeviceInput.IsDown(key) || new KeyPlace(key).IsDown);
    }

    [Fact]
    public void The_display_server_tells_how_old_an_event_is()
    {
        // Its clock starts over after two seconds; ours is a minute ahead.
        uint server = uint.MaxValue - 2000, ahead = 60_000;
        // This first event arrives 20 late and the next one on time. If the first stayed the
        // measure of no delay, the 300 below would come out as 280, outside the tolerance of 2.
        AgeAfter(0, late: 20);
        AgeAfter(100, late: 0);
        Assert.Equal(300, AgeAfter(1000, late: 300), 2f);
        // The server's clock wraps in this call: 900 below the maximum plus 1000 gives 99.
        Assert.Equal(0, AgeAfter(1000, late: 0), 2f);
        Assert.Equal(300, AgeAfter(1000, late: 300), 2f);
        // Ours runs too fast for an hour, and then is set.
        for (int i = 0; i < 360; i++, ahead++)
            AgeAfter(10_000, late: 0);
        // Our clock has gained 360 ms in 360 rounds of ten seconds. With the old offset the answer
        // would be about 400 instead of 40.
        Assert.Equal(40, AgeAfter(100, late: 40), 2f);
        // Both values are computed before the loop changes ahead, so our clock first jumps 500
        // seconds forward and then back again. The punctual event after each jump lets the new
        // offset settle before an age is checked.
        foreach (uint set in (uint[])[ahead + 500_000, ahead])
        {
            ahead = set;
            AgeAfter(100, late: 0);
            Assert.Equal(40, AgeAfter(100, late: 40), 2f);
        }

        // Each call moves the server's clock on, so the calls build on one another and cannot be
        // reordered.
        float AgeAfter(uint passed, uint late) => X11Time.AgeOf(server += passed, server + ahead + late);
    }

    private static (int, Vector2, TouchPhase)[] NextFrame()
    {
        // Touches keep the order of DeviceInput, so comparing the arrays checks that order too.
        Step();
        return [.. DeviceInput.Touches.ToArray().Select(it => (it.Finger, it.Position, it.Phase))];
    }
}
