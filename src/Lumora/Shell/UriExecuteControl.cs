/*
 * Hands the address to the browser, then reports Ok if a callback was given. Ok means that the
 * call returned, not that a page was shown.
 */
namespace Lumora;

/// <summary>Follows links. So far it only opens web pages.</summary>
public static partial class UriExecuteControl
{
    public enum URI_RESULT
    {
        Ok,
        Cancel,
    }

    public enum URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE
    {
        OPEN,
        CLOSE,
    }

    public static void OpenUrlSafe(string url, bool external, float delay, Action<URI_RESULT>? resultAction, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        Browser.Open(url);
        resultAction?.Invoke(URI_RESULT.Ok);
    }
}
