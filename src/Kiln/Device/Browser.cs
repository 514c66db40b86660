using SDL;

namespace Kiln;

/// <summary>The system's web browser.</summary>
public static class Browser
{
    /// <summary>Opens a web page; anything but an http or https address is refused, since links come from outside.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"'{address}' is no web page and stays closed");
            return false;
        }
        if (SDL3.SDL_OpenURL(uri.AbsoluteUri))
            return true;
        Log.Warning($"No browser opened {uri.AbsoluteUri}: {SDL3.SDL_GetError()}");
        return false;
    }
}
