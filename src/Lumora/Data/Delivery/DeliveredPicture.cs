namespace Lumora;

/// <summary>
/// Shows a delivered picture on the image beside it, and until that is there the image's own; without one the image
/// waits unseen. What is asked for last takes the place of all before, so a row of a list only says what it shows now.
/// </summary>
public sealed class DeliveredPicture : Component
{
    /// <summary>Shown from the start: an address, or a file among the content that ships with the program.</summary>
    public string Address = "";

    /// <summary>The image takes on the size of each picture that comes.</summary>
    public bool SetsSize;

    private WWWFile.Result? load;
    private Graphic? image;

    // Copies of the object need them too: what it shows now is not their own.
    [LayoutField(Optional = true)] private Sprite? ownSprite;
    [LayoutField(Optional = true)] private Texture? ownTexture;
    [LayoutField(Optional = true)] private bool knowsOwn, isHidden;

    /// <summary>Shown when a picture cannot be loaded, in place of the image's own.</summary>
    public Texture? Missing { get; set; }

    /// <summary>Makes of each picture the one to show.</summary>
    public WWWManaged.OnPostProcess? Processing { get; set; }

    /// <summary>Makes any image show delivered pictures.</summary>
    public static DeliveredPicture On(Graphic image) => image.Object.GetOrAdd<DeliveredPicture>();

    /// <param name="path">The picture; null brings the image's own back.</param>
    /// <param name="done">Hears what is shown, if it is not the image's own. Not called when another picture is asked for meanwhile.</param>
    /// <returns>The load, which this component goes on to hold; null when there is nothing to load.</returns>
    public WWWFile.Result? Show(WWWFile.DownloadPath? path, Action<bool, Texture?>? done = null)
    {
        // A screen may have gone before what it asked for came back.
        if (!Object.IsAlive())
        {
            done?.Invoke(false, null);
            return null;
        }
        WWWFile.Result? before = load;
        load = null;
        Set(null);
        WWWFile.Result? started = null;
        if (path is not { HasAddress: true })
            Take(null);
        else
        {
            URLsControl.Resolve(path);
            WWWFile.TYPE type = path.Type == WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Texture;
            started = WWWFile.Load(type, path.Url, path.FilePath, path.Version, path.Locations, WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Default, result =>
            {
                load = result;
                Take(result.Value.Texture);
            });
            // What was there already has been taken, and whoever heard of it may have asked for another one.
            if (!started.Value.IsDone)
                load = started;
        }
        // Last, because it may be the same picture, still on its way.
        before?.Close();
        return started;

        void Take(Texture? picture)
        {
            picture ??= Missing;
            if (picture is not null && Processing is not null)
                picture = Processing(picture);
            Set(picture);
            done?.Invoke(picture is not null, picture);
        }
    }

    protected override void Awake()
    {
        if (Address.Length > 0 && load is null)
            Show(new(WWWFile.TYPE.Texture, Address));
    }

    protected override void OnDestroy()
    {
        load?.Close();
        load = null;
    }

    /// <param name="picture">Null for the image's own.</param>
    private void Set(Texture? picture)
    {
        image ??= Object.Get<Graphic>() ?? throw new InvalidOperationException($"'{Name}' has no image for a delivered picture");
        if (!knowsOwn)
            (ownSprite, ownTexture, knowsOwn) = ((image as Image)?.Sprite, (image as RawImage)?.Texture, true);
        if (!image.IsAlive())
            return;
        if (image is RawImage raw)
        {
            raw.Texture = picture ?? ownTexture;
            if (SetsSize && picture is not null)
                raw.SetNativeSize();
        }
        else if (image is Image it)
        {
            it.Sprite = picture is null ? ownSprite : new(picture);
            if (SetsSize && picture is not null)
                it.SetNativeSize();
        }
        bool isEmpty = picture is null && ownSprite is null && ownTexture is null;
        if (isEmpty ? image.Enabled : isHidden)
            (image.Enabled, isHidden) = (!isEmpty, isEmpty);
    }
}
