using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>Translates what the system tells the window into fingers, keys and text.</summary>
internal sealed class WindowInput
{
    /// <summary>The system's names of the fingers that are down; the place is the finger's number. 0 is the mouse.</summary>
    private readonly (SDL_TouchID Device, SDL_FingerID Finger)?[] fingers = new (SDL_TouchID, SDL_FingerID)?[DeviceInput.MaxTouches];

    /// <summary>Where letters and signs lie on a US keyboard; the other keys lie alike on all.</summary>
    private static readonly SDL_Scancode[] Places = [.. Enum.GetValues<Key>().Select(PlaceOf)];

    public WindowInput() => X11Time.Follow();

    /// <param name="next">What happened.</param>
    /// <param name="pixelsPerPoint">Mouse places come in points, not in pixels.</param>
    /// <param name="windowSize">In pixels.</param>
    public void Feed(in SDL_Event next, float pixelsPerPoint, Vector2 windowSize)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Vector2 place = ScreenInfo.FromWindow(new Vector2(next.motion.x, next.motion.y) * pixelsPerPoint);
                DeviceInput.FeedPointer(place);
                DeviceInput.FeedTouch(0, place, TouchPhase.Moved, TimeOf(next));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                DeviceInput.FeedTouch(0, ScreenInfo.FromWindow(new Vector2(next.button.x, next.button.y) * pixelsPerPoint),
                    next.button.down ? TouchPhase.Began : TouchPhase.Ended, TimeOf(next));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                DeviceInput.FeedWheel(new(next.wheel.x, next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                DeviceInput.FeedPointer(null);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                FeedFinger(next, TouchPhase.Began, windowSize);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                FeedFinger(next, TouchPhase.Moved, windowSize);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                FeedFinger(next, TouchPhase.Ended, windowSize);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                FeedFinger(next, TouchPhase.Canceled, windowSize);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                Key key = KeyOf(next.key.key);
                DeviceInput.FeedKey(key, next.key.down, TimeOf(next), KeyAt(next.key.scancode, key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                DeviceInput.FeedText(next.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                // One goes on writing behind the part that is marked.
                DeviceInput.FeedComposition(next.edit.GetText() ?? "", next.edit.start + Math.Max(next.edit.length, 0));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // Whether the system will tell of their end is open, and there are only so many numbers.
                Array.Clear(fingers);
                DeviceInput.FeedLoss();
                break;
        }
    }

    private void FeedFinger(in SDL_Event next, TouchPhase phase, Vector2 windowSize)
    {
        (SDL_TouchID, SDL_FingerID) name = (next.tfinger.touchID, next.tfinger.fingerID);
        int number = Array.IndexOf(fingers, name);
        if (number < 0 && phase == TouchPhase.Began)
            number = Array.IndexOf(fingers, null, 1);
        if (number < 0)
            return;
        fingers[number] = phase is TouchPhase.Ended or TouchPhase.Canceled ? null : name;
        DeviceInput.FeedTouch(number, ScreenInfo.FromWindow(new Vector2(next.tfinger.x, next.tfinger.y) * windowSize), phase, TimeOf(next));
    }

    /// <summary>The system counts from another start.</summary>
    private static double TimeOf(in SDL_Event next) => Clock.Now - (SDL_GetTicksNS() - next.common.timestamp) * 1e-9;

    /// <summary>What the player's keyboard has in the place of a key; null for a key without a letter or sign.</summary>
    public static char? LetterAt(Key place)
        => (uint)SDL_GetKeyFromScancode(Places[(int)place], SDL_Keymod.SDL_KMOD_NONE, true) is > ' ' and < char.MaxValue and var code
            ? char.ToUpperInvariant((char)code)
            : null;

    private static Key KeyAt(SDL_Scancode place, Key written)
    {
        int at = Array.IndexOf(Places, place);
        if (at > 0)
            return (Key)at;
        // A letter may lie where a US keyboard has none of ours; keys that a program presses may have no place at all.
        return place == SDL_Scancode.SDL_SCANCODE_UNKNOWN || Places[(int)written] == SDL_Scancode.SDL_SCANCODE_UNKNOWN ? written : Key.None;
    }

    private static SDL_Scancode PlaceOf(Key key) => key switch
    {
        >= Key.A and <= Key.Z => SDL_Scancode.SDL_SCANCODE_A + (key - Key.A),
        Key.Digit0 => SDL_Scancode.SDL_SCANCODE_0,
        > Key.Digit0 and <= Key.Digit9 => SDL_Scancode.SDL_SCANCODE_1 + (key - Key.Digit1),
        Key.Comma => SDL_Scancode.SDL_SCANCODE_COMMA,
        Key.Period => SDL_Scancode.SDL_SCANCODE_PERIOD,
        Key.Semicolon => SDL_Scancode.SDL_SCANCODE_SEMICOLON,
        Key.Slash => SDL_Scancode.SDL_SCANCODE_SLASH,
        Key.Minus => SDL_Scancode.SDL_SCANCODE_MINUS,
        Key.Equals => SDL_Scancode.SDL_SCANCODE_EQUALS,
        _ => SDL_Scancode.SDL_SCANCODE_UNKNOWN,
    };

    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.Digit0 + (int)(code - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Return,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => Key.Control,
        SDL_Keycode.SDLK_LALT or SDL_Keycode.SDLK_RALT => Key.Alt,
        SDL_Keycode.SDLK_LGUI or SDL_Keycode.SDLK_RGUI => Key.Command,
        SDL_Keycode.SDLK_COMMA => Key.Comma,
        SDL_Keycode.SDLK_PERIOD => Key.Period,
        SDL_Keycode.SDLK_SEMICOLON => Key.Semicolon,
        SDL_Keycode.SDLK_SLASH => Key.Slash,
        SDL_Keycode.SDLK_MINUS => Key.Minus,
        SDL_Keycode.SDLK_EQUALS => Key.Equals,
        _ => Key.None,
    };
}
