using System.Numerics;

namespace Kiln;

/// <summary>
/// Fingers, pointer, keys and typed text of this frame. Positions are logical pixels counted from the lower left
/// corner of the screen. Whatever feeds it (the window, a test, a script) may do so at any time between two frames.
/// </summary>
public static class DeviceInput
{
    public const int MaxTouches = 16;

    private static FingerQueue fingers = new();
    private static KeyQueue keys = new();
    private static Vector2 waitingWheel;

    /// <summary>The keys by their places, for <see cref="KeyPlace"/>.</summary>
    internal static KeyQueue Places { get; private set; } = new();

    /// <summary>All fingers that are down or that left in this frame, in the order in which they came.</summary>
    public static ReadOnlySpan<Touch> Touches => fingers.Touches;

    /// <summary>When off, a second finger is not seen until the first one is up.</summary>
    public static bool IsMultiTouch { get; set; } = true;

    /// <summary>Where the mouse is, pressed or not; null while it is outside or there is none.</summary>
    public static Vector2? Pointer { get; private set; }

    /// <summary>Notches that the wheel turned in this frame: y away from the player, x to the right.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>What was typed in this frame, after the input method is done with it.</summary>
    public static string EnteredText => keys.Text;

    /// <summary>The same for a field that writes it down: nobody gets it twice.</summary>
    public static string TakeText() => keys.TakeText();

    /// <summary>What the input method shows but has not entered yet; empty most of the time.</summary>
    public static string Composition { get; private set; } = "";

    /// <summary>Place of the cursor within <see cref="Composition"/>, in characters.</summary>
    public static int CompositionCursor { get; private set; }

    public static bool IsTextInputOn { get; private set; }

    /// <summary>Marks a finger as one that belongs to the canvas until it is lifted.</summary>
    public static void Take(int finger) => fingers.Take(finger);

    public static bool IsDown(Key key) => keys.IsDown(key);

    public static bool WentDown(Key key) => keys.WentDown(key);

    public static bool WentUp(Key key) => keys.WentUp(key);

    /// <summary>Went down in this frame or was repeated by the keyboard, as text fields want it.</summary>
    public static bool WasTyped(Key key) => keys.WasTyped(key);

    /// <summary>When the key changed last, in seconds as <see cref="Clock.Now"/> counts them.</summary>
    public static double TimeOf(Key key) => keys.TimeOf(key);

    /// <summary>Asks the system for text: input method on, keyboard shown on devices that draw one.</summary>
    /// <param name="area">The text cursor in world space, at which the input method opens its own window.</param>
    public static void StartTextInput(Rect area)
    {
        IsTextInputOn = true;
        Window.Current?.StartTextInput(area);
    }

    public static void StopTextInput()
    {
        IsTextInputOn = false;
        Composition = "";
        Window.Current?.StopTextInput();
    }

    /// <summary>A finger came down, moved or left; without a time, it did so now.</summary>
    public static void FeedTouch(int finger, Vector2 position, TouchPhase phase, double? time = null)
        => fingers.Add(finger, position, phase, time ?? Clock.Now);

    /// <summary>The mouse is somewhere else; null when it left the window.</summary>
    public static void FeedPointer(Vector2? position) => Pointer = position;

    public static void FeedWheel(Vector2 notches) => waitingWheel += notches;

    /// <summary>A key went down or up; down again without an up is the keyboard's repetition.</summary>
    /// <param name="key">By what is written on it.</param>
    /// <param name="down">It went down.</param>
    /// <param name="time">Now, when left out.</param>
    /// <param name="place">Where it lies; as on a US keyboard, when left out.</param>
    public static void FeedKey(Key key, bool down, double? time = null, Key? place = null)
    {
        keys.Add(key, down, time ?? Clock.Now);
        Places.Add(place ?? key, down, time ?? Clock.Now);
    }

    public static void FeedText(string text)
    {
        keys.Add(text);
        Composition = "";
    }

    public static void FeedComposition(string text, int cursor)
    {
        Composition = text;
        CompositionCursor = Math.Clamp(cursor, 0, text.Length);
    }

    /// <summary>
    /// The window lost its fingers and keys: what is down is cancelled, or it would stay down for ever. The input method forgets
    /// what it was composing, which belongs to the text.
    /// </summary>
    public static void FeedLoss()
    {
        if (Composition != "")
            FeedText(Composition);
        fingers.CancelAll(Clock.Now);
        keys.ReleaseAll(Clock.Now);
        Places.ReleaseAll(Clock.Now);
        Pointer = null;
    }

    internal static void BeginFrame()
    {
        fingers.BeginFrame(IsMultiTouch);
        keys.BeginFrame();
        Places.BeginFrame();
        Wheel = waitingWheel;
        waitingWheel = Vector2.Zero;
    }

    internal static void Reset()
    {
        fingers = new();
        keys = new();
        Places = new();
        Pointer = null;
        waitingWheel = Wheel = Vector2.Zero;
        Composition = "";
        CompositionCursor = 0;
        IsTextInputOn = false;
        IsMultiTouch = true;
    }
}
