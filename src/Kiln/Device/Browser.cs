using SDL;

namespace Kiln;

/// <summary>The system's web browser.</summary>
public static class Browser
{
    /// <summary>Nothing is opened, though it looks so: whoever presses at random must not fill the desktop.</summary>
    public static bool StaysClosed { get; set; }

    /// <summary>Opens a web page; anything but an http or https address is refused, since links come from outside.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"'{address}' is no web page and stays closed");
            return false;
        }
        return Hand(uri.AbsoluteUri);
    }

    /// <summary>Opens a file of the game's own in the program that the system has for it; not where nobody could see it.</summary>
    public static bool OpenFile(string path) => Window.IsSeen && Hand(new Uri(path).AbsoluteUri);

    private static bool Hand(string address)
    {
        if (StaysClosed || SDL3.SDL_OpenURL(address))
            return true;
        Log.Warning($"Nothing opened {address.Split('?')[0]}: {SDL3.SDL_GetError()}");
        return false;
    }
}
