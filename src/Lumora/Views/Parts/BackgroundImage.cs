/*
 * Picks one of the server's title pictures at random, loads it over several frames and puts it on
 * a raw image, or falls back on a picture file of the game when that load fails.
 * SetBackgroundImage clears both flags and hands Load to the task manager. Load raises IsSetDone
 * as its last step, so a caller can poll that flag and then read IsValid to tell the server's
 * picture from any other outcome.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>A still picture behind the title: one of those that the server names, else the one that came with the game.</summary>
public sealed class BackgroundImage : View
{
    private const string Path = "BackgroundSystemCanvas/Layout/Background";

    private static readonly string BuiltIn = $"{AppFolders.StreamingAssets}/zr/image/background/title_background.bytes";

    private static BackgroundImage? instance;

    public RawImage? backgroundRawImage;

    /// <summary>Found on the root object, or made there.</summary>
    public static BackgroundImage? Instance
    {
        get
        {
            // Without the root object or the place below it, this gives back what is held, which
            // may be null.
            if (instance.IsAlive() || World.Find("Game")?.FindObject(Path) is not { } place)
                return instance;
            instance = place.GetOrAdd<BackgroundImage>();
            instance.backgroundRawImage ??= place.FindComponent<RawImage>("Image");
            return instance;
        }
    }

    /// <summary>The choice is made, whatever it was.</summary>
    public bool IsSetDone { get; private set; }

    /// <summary>A picture of the server's is shown.</summary>
    public bool IsValid { get; private set; }

    /// <summary>The address of any of the server's pictures.</summary>
    public string GetRandomTitleBackgroundUrl
    {
        get
        {
            // Each read draws anew and keeps the number, because Load names the local file after
            // it: a 3 goes into the address and into bg3.i.bytes. Load must therefore read the
            // address before it builds the file name.
            lastSetBackgroundIndex = Engine.Random.Next(NetworkControl.TitleBackgroundCount);
            return NetworkControl.TitleBackgroundUrl.Replace("{0}", lastSetBackgroundIndex.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        }
    }

    private int lastSetBackgroundIndex;

    public void ShowBackgroundImage() => Active();

    public void HideBackgroundImage() => Inactive();

    public void SetBackgroundImage(CancellableSignal? signal)
    {
        IsSetDone = IsValid = false;
        // Without an address nothing is loaded, and the image stays as it is.
        if (NetworkControl.TitleBackgroundUrl.Length == 0)
            IsSetDone = true;
        else
            CoroutineTaskManager.AddTask(Load(signal));
    }

    protected override void Awake() => instance = this;

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }

    private IEnumerator Load(CancellableSignal? signal)
    {
        string url = GetRandomTitleBackgroundUrl, file = $"{AssetPathControl.PATH_FOLDER_IMAGE_TITLE}bg{lastSetBackgroundIndex}.i.bytes";
        WWWFile.Data load = URLsControl.LoadFrom_File_or_Location(WWWFile.TYPE.Texture, file, UriQuery.ExtractQueryText(url),
            WWWFile.Location.CreateNet(url), WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Foremost, null).Value;
        while (!load.IsDone)
        {
            yield return Until.NextFrame;
            // A cancelled load leaves here with IsSetDone still false.
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        if (load.IsSucceed)
        {
            Show(load.Texture);
            IsValid = true;
        }
        else if (File.Exists(BuiltIn))
        {
            BackgroundWork<Texture?> picture = Pictures.LoadAsync(BuiltIn);
            yield return picture;
            Show(picture.Result);
        }
        // Reached with no picture at all too, so that a failed load does not keep anyone waiting.
        IsSetDone = true;
    }

    private void Show(Texture? texture)
    {
        // The image may have gone during the frames that the load took.
        if (texture is null || !backgroundRawImage.IsAlive())
            return;
        backgroundRawImage.Texture = texture;
        backgroundRawImage.Object.SetActive(true);
    }
}
