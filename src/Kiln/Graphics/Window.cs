using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>The window, or the unseen picture in its place on a machine without a display.</summary>
public sealed unsafe class Window : IDisposable
{
    /// <summary>The art is drawn for a new size only when the window has kept it for so many frames.</summary>
    private const int FramesUntilSharp = 10;

    /// <summary>Seconds after which what the player set in motion has come to rest.</summary>
    private const double CalmAfter = 1.5;

    /// <summary>Seconds after which the player is taken to be elsewhere.</summary>
    private const double AwayAfter = 20;

    private const int IconSize = 128;

    private const string FullScreenKey = "full_screen", MaximizedKey = "window_maximized";
    private const string WidthKey = "window_width", HeightKey = "window_height";

    private readonly SDL_Window* window;
    private readonly WindowInput input = new();
    private readonly bool tellsOfFocus, isRemembered;
    private Vector2 size;
    private int framesSinceResize;
    private double lastUse;

    private Window(SDL_Window* window, DrawingDevice device, AppOptions options)
    {
        this.window = window;
        tellsOfFocus = !options.PlaysItself;
        isRemembered = IsRemembered(options);
        Device = device;
        FollowDisplay();
        Fit();
        ScreenInfo.Sharpen();
        StayAwake(ScreenInfo.StaysAwake);
        framesSinceResize = FramesUntilSharp;
    }

    internal static Window? Current { get; private set; }

    internal DrawingDevice Device { get; private set; }

    /// <summary>Pictures a second that the display shows; 0 when it does not say.</summary>
    internal float RefreshRate { get; private set; }

    /// <summary>Where each picture costs the processor dearly, a third of them will do for a stage that nobody touches.</summary>
    internal bool IsCalm => Device.IsSlow && !Renderer.IsLively && Clock.Now - lastUse > CalmAfter;

    /// <summary>The same, and nobody has touched anything for long.</summary>
    internal bool IsLeftAlone => IsCalm && Clock.Now - lastUse > AwayAfter;

    /// <summary>Null, with a line in the log, when a player would see nothing, or not even an unseen picture can be drawn.</summary>
    public static Window? Open(AppOptions options)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        // Text fields show what is being composed themselves, at the caret.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // Where the graphics library draws with the processor it would take every core, and lose more by that than it wins.
        SDL_setenv_unsafe("LP_NUM_THREADS", $"{Math.Max(1, Environment.ProcessorCount / 2)}", 0);
        // An unseen window draws the same picture: first through the graphics library, then by the processor alone.
        ReadOnlySpan<string> drivers = options.Headless ? ["offscreen", "dummy"] : [DisplayDriver, "offscreen", "dummy"];
        foreach (string driver in drivers)
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, driver);
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            {
                IsSeen = SDL_GetCurrentVideoDriver() is not ("offscreen" or "dummy");
                if (TryOpen(options) is { } opened)
                {
                    Current = opened;
                    if (options.Icon is { } icon)
                        Background.Run(() => VectorArt.Draw(icon, IconSize, IconSize), opened.ShowIcon);
                    return opened;
                }
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            }
            if (driver != DisplayDriver)
                continue;
            if (options is { PlaysItself: false, Shot: null })
            {
                Log.Error($"No window can be opened: {SDL_GetError()}");
                return null;
            }
            Log.Warning($"No window can be opened, drawing unseen: {SDL_GetError()}");
        }
        Log.Error($"Nothing can be drawn: {SDL_GetError()}");
        return null;
    }

    /// <summary>Empty: the system's own. Asking for a display server that is not there would print its complaints.</summary>
    private static string DisplayDriver
        => OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")) ? "x11" : "";

    private static Window? TryOpen(AppOptions options)
    {
        (int width, int height) = options.WindowSize is { Width: > 0, Height: > 0 } asked ? asked : OwnSize();
        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (IsRemembered(options) && Prefs.GetInt(MaximizedKey) == 1)
            flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (IsRemembered(options) && Prefs.GetInt(FullScreenKey) == 1)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        // Made for the card from the start: a window that the drawing makes anew may come back with its title bar above the screen.
        SDL_Window* window = OperatingSystem.IsLinux() ? SDL_CreateWindow(options.Title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL) : null;
        if (window == null)
            window = SDL_CreateWindow(options.Title, width, height, flags);
        if (window == null)
            return null;
        if (DrawingDevice.Open(window) is { } device)
            return new(window, device, options);
        SDL_DestroyWindow(window);
        return null;
    }

    private void FollowDisplay()
    {
        SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        RefreshRate = mode == null ? 0 : mode->refresh_rate;
        Device.Follow(RefreshRate);
    }

    private static bool IsRemembered(AppOptions options) => IsSeen && options.WindowSize == default;

    /// <summary>
    /// As the player left it, at first the logical screen at the scale of everything else on the display; never larger
    /// than leaves room for the title bar.
    /// </summary>
    private static (int, int) OwnSize()
    {
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(display, &free) || free.w <= 0 || !IsSeen)
            return (ScreenInfo.Width, ScreenInfo.Height);
        float scale = SDL_GetDisplayContentScale(display) is > 0 and var asked ? asked : 1f;
        float highest = free.h - 40 * scale;
        if (Prefs.GetInt(WidthKey) is > 0 and var wide && Prefs.GetInt(HeightKey) is > 0 and var high)
            return (Math.Min(wide, free.w), Math.Min(high, (int)highest));
        scale = Math.Min(scale, Math.Min(free.w / (float)ScreenInfo.Width, highest / ScreenInfo.Height));
        return ((int)(ScreenInfo.Width * scale), (int)(ScreenInfo.Height * scale));
    }

    /// <summary>Full screen is remembered where the player asks for it, and the size below it stays.</summary>
    private void RememberSize()
    {
        SDL_WindowFlags flags = SDL_GetWindowFlags(window);
        if (!isRemembered || (flags & (SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0)
            return;
        bool isMaximized = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        Prefs.SetInt(MaximizedKey, isMaximized ? 1 : 0);
        if (isMaximized)
            return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        Prefs.SetInt(WidthKey, width);
        Prefs.SetInt(HeightKey, height);
    }

    /// <summary>Passes on what has happened since the last frame; while the window is minimised it does not return.</summary>
    internal void ReadEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next) || Engine.IsPaused && !Engine.IsQuitting && SDL_WaitEvent(&next))
            Handle(next);
        if (framesSinceResize < FramesUntilSharp && ++framesSinceResize == FramesUntilSharp)
            RememberSize();
        if (framesSinceResize == FramesUntilSharp && !ScreenInfo.KeepsSharpness)
            ScreenInfo.Sharpen();
    }

    private void Handle(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Engine.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Fit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                FollowDisplay();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                DeviceInput.FeedLoss();
                Engine.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Engine.SetPaused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                input.Feed(next, PixelsPerPoint, size);
                if (tellsOfFocus)
                    World.Tell(next.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED
                        ? static component => component.OnWindowFocus(true)
                        : static component => component.OnWindowFocus(false));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Device.ForgetPicture();
                break;
            case SDL_EventType.SDL_EVENT_RENDER_TARGETS_RESET:
            case SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET:
                // After a sleep or a new driver the card may have lost all that it was sent.
                Device.ForgetTextures();
                break;
            case SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST:
                Renew();
                break;
            case SDL_EventType.SDL_EVENT_USER:
                // A window that fills the screen would lose its size by this.
                if (SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
                    SDL_RestoreWindow(window);
                SDL_RaiseWindow(window);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(next.key):
                if (!next.key.repeat)
                    SwitchFullScreen();
                break;
            default:
                // Keys, mouse, sticks and fingers stand in one row; devices that come and go are nobody's doing.
                if (next.Type is >= SDL_EventType.SDL_EVENT_KEY_DOWN and < SDL_EventType.SDL_EVENT_CLIPBOARD_UPDATE)
                    lastUse = Clock.Now;
                input.Feed(next, PixelsPerPoint, size);
                break;
        }
    }

    /// <summary>The card is gone for good, with all that it was sent: another one, or the processor, takes its place.</summary>
    private void Renew()
    {
        Device.Dispose();
        if (DrawingDevice.Open(window) is not { } device)
        {
            Log.Error($"Nothing can be drawn any more: {SDL_GetError()}");
            Engine.Quit(1);
            return;
        }
        Device = device;
        FollowDisplay();
    }

    /// <summary>F11, and Alt with Enter.</summary>
    private static bool IsForFullScreen(in SDL_KeyboardEvent pressed) => pressed.key == SDL_Keycode.SDLK_F11
        || (pressed.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER && (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    private void SwitchFullScreen()
    {
        bool isFull = !SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        if (SDL_SetWindowFullscreen(window, isFull))
            Prefs.SetInt(FullScreenKey, isFull ? 1 : 0);
    }

    /// <summary>There is a display that shows it.</summary>
    internal static bool IsSeen { get; private set; }

    /// <summary>Somebody sits before it, who can't play what they don't see.</summary>
    public static bool IsAttended => Current is { tellsOfFocus: true };

    /// <summary>Brings the window to the front, even if it was minimised; callable from any thread.</summary>
    internal static void Call()
    {
        SDL_Event call = new() { type = (uint)SDL_EventType.SDL_EVENT_USER };
        if (Current is not null)
            SDL_PushEvent(&call);
    }

    /// <summary>Shows the frame that was drawn last.</summary>
    public void Present()
    {
        if (!Device.IsNew)
            return;
        Device.Present();
        // No display sets the pace: without this wait pictures pile up, until one of them has to wait for all.
        if (!IsSeen)
            Device.Finish();
    }

    internal bool Save(string file) => Pictures.Save(Device.Read(), file);

    internal void StayAwake(bool on) => _ = on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();

    private void ShowIcon(Texture? icon, Exception? fault)
    {
        if (icon is null || Current != this)
            return;
        fixed (byte* pixels = icon.Pixels)
        {
            SDL_Surface* surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, DrawingDevice.Format, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    internal void StartTextInput(Rect area)
    {
        Vector2 upperLeft = ScreenInfo.ToWindow(ScreenInfo.FromWorld(new(area.XMin, area.YMax))) / PixelsPerPoint;
        Vector2 extent = area.Size * ScreenInfo.ViewportScale / PixelsPerPoint;
        SDL_Rect place = new() { x = (int)upperLeft.X, y = (int)upperLeft.Y, w = (int)extent.X, h = (int)extent.Y };
        SDL_SetTextInputArea(window, &place, 0);
        SDL_StartTextInput(window);
    }

    internal void StopTextInput() => SDL_StopTextInput(window);

    public void Dispose()
    {
        Current = null;
        Device.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        ScreenInfo.Fit(ScreenInfo.Width, ScreenInfo.Height);
        ScreenInfo.Sharpen();
    }

    /// <summary>The system places the pointer in points, which are larger than pixels on fine displays.</summary>
    private float PixelsPerPoint => SDL_GetWindowPixelDensity(window) is > 0 and var density ? density : 1f;

    /// <summary>Puts the logical screen into the middle of the window, as large as it fits.</summary>
    private void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        size = new(width, height);
        ScreenInfo.Fit(width, height);
        framesSinceResize = 0;
    }
}
