using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>What was cut or copied last, here or in another program.</summary>
public static class Clipboard
{
    private static string own = "";

    /// <summary>Without a window the program keeps a clipboard of its own.</summary>
    public static string Text
    {
        get => HasSystem ? SDL_GetClipboardText() ?? "" : own;
        set
        {
            own = value;
            if (HasSystem && !SDL_SetClipboardText(value))
                Log.Warning($"The text was not copied: {SDL_GetError()}");
        }
    }

    private static bool HasSystem => SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0;
}
