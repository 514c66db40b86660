using System.Collections;

namespace Lumora;

/// <summary>The addresses of files that are delivered, by their codes.</summary>
public static class URLsControl
{
    /// <summary>The player waits for a picture no longer than this.</summary>
    private const int PictureSeconds = 15;

    /// <summary>Shows a delivered picture; null when there is no element to show it on. Nothing is delivered yet.</summary>
    public static WWWFile.Result? SetCdnTexture(RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture, Action<bool, Texture?>? handleResult,
        bool autoSize, bool autoEnabled, Func<Texture, Texture>? processing) => null;

    /// <summary>Loads a file from this machine when it has that version, else from one of its locations. Nothing is kept on this machine yet.</summary>
    public static WWWFile.Result LoadFrom_File_or_Location(WWWFile.TYPE type, string filePath, string? version, WWWFile.Location[] locs, uint options,
        WWWFile.ORDER order, WWWFile.OnResultCallback? callback) => LoadFrom_Location(type, locs, options, order, callback);

    /// <summary>Loads a file from the network. Only pictures are delivered yet.</summary>
    /// <returns>The load, which goes on; whoever keeps it keeps the picture.</returns>
    public static WWWFile.Result LoadFrom_Location(WWWFile.TYPE type, WWWFile.Location[] locs, uint options, WWWFile.ORDER order, WWWFile.OnResultCallback? callback)
    {
        WWWFile.Result result = new();
        if (type == WWWFile.TYPE.Texture)
            CoroutineTaskManager.AddTask(LoadPicture(locs[0].url, result, callback));
        else
            callback?.Invoke(result);
        return result;
    }

    private static IEnumerator LoadPicture(string url, WWWFile.Result result, WWWFile.OnResultCallback? callback)
    {
        result.Value.IsDone = false;
        using HttpRequest request = new(url) { TimeoutSeconds = PictureSeconds };
        yield return request.Send();
        result.Value.Texture = request.IsSucceeded ? Pictures.Decode(request.Answer, url) : null;
        result.Value.IsDone = true;
        callback?.Invoke(result);
    }
}
