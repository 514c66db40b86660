using System.Collections;
using System.Text;

namespace Lumora;

/// <summary>
/// Texts over plain web requests, beside the game's own server and the content delivery. One that is kept on this
/// machine has a second file with its version, which is written last.
/// </summary>
public static class CustomAssetControl
{
    public enum DOWNLOAD_RESULT
    {
        Ok,
        Except,
    }

    public enum CHECK_VERSION_RESULT
    {
        /// <summary>The copy on this machine is the newest.</summary>
        Saved,
        New,
        Except,
    }

    /// <summary>A server that says nothing for so long counts as dead.</summary>
    private const int SilenceSeconds = 20;

    /// <param name="callback">Gets the text, or what went wrong; nothing once the signal is given.</param>
    public static void Download(CancellableSignal? signal, string url, Action<DOWNLOAD_RESULT, string>? callback) =>
        CoroutineTaskManager.AddTask(OnDownload(signal, url, callback));

    public static IEnumerator OnDownload(CancellableSignal? signal, string url, Action<DOWNLOAD_RESULT, string>? callback)
    {
        if (CancellableSignal.IsCanceled(signal))
            yield break;
        using HttpRequest request = new(url) { SilenceSeconds = SilenceSeconds };
        yield return request.Send();
        if (CancellableSignal.IsCanceled(signal))
            yield break;
        if (request.IsSucceeded)
            callback?.Invoke(DOWNLOAD_RESULT.Ok, request.AnswerText);
        else
            callback?.Invoke(DOWNLOAD_RESULT.Except, $"URL:{url}, ERROR:{request.Error}");
    }

    /// <param name="callback">Gets the newest version, or what went wrong.</param>
    public static void CheckVersion(CancellableSignal? signal, string verUrl, string verFilePath, string dataFilePath,
        Action<CHECK_VERSION_RESULT, string>? callback) =>
        Download(signal, verUrl, (result, version) => callback?.Invoke(
            result == DOWNLOAD_RESULT.Except ? CHECK_VERSION_RESULT.Except
            : WWWFile.VersionExists(verFilePath, version) && File.Exists(dataFilePath) ? CHECK_VERSION_RESULT.Saved
            : CHECK_VERSION_RESULT.New, version));

    /// <summary>Fetches a text and keeps it.</summary>
    /// <param name="newVersion">Asked for when it is not known.</param>
    /// <param name="callback">Gets the text, or what went wrong.</param>
    public static void Update(CancellableSignal? signal, string verUrl, string verFilePath, string dataUrl, string dataFilePath, string? newVersion,
        Action<DOWNLOAD_RESULT, string>? callback)
    {
        Download(signal, dataUrl, (result, data) =>
        {
            if (result == DOWNLOAD_RESULT.Except)
                callback?.Invoke(result, data);
            else if (newVersion is not null)
                Keep(DOWNLOAD_RESULT.Ok, newVersion);
            else
                Download(signal, verUrl, Keep);

            void Keep(DOWNLOAD_RESULT result, string version)
            {
                if (result == DOWNLOAD_RESULT.Ok && (Write(dataFilePath, data) ?? Write(verFilePath, version)) is { } fault)
                    (result, version) = (DOWNLOAD_RESULT.Except, fault);
                callback?.Invoke(result, result == DOWNLOAD_RESULT.Ok ? data : version);
            }
        });
    }

    /// <summary>Null when all went well.</summary>
    private static string? Write(string path, string text)
    {
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return $"WRITE_FAILED:FILE:{path}, EXCEPT:{fault.Message}";
        }
    }
}
