namespace Ext.Kiln3D.Cdn;

/// <summary>Delivered pictures for those who want to hear of them, or have no image to show them on.</summary>
public static class WWWManaged
{
    /// <summary>Makes of a picture the one to show.</summary>
    public delegate Texture OnPostProcess(Texture texture);

    /// <summary>Loads a picture and shows it; only the picture that was asked for last is ever shown on an image.</summary>
    /// <param name="target">Null, or an image that has gone, loads nothing.</param>
    /// <param name="path">The picture; null for none.</param>
    /// <param name="emptyTexture">Shown when it cannot be loaded.</param>
    /// <param name="handleResult">Hears what is shown.</param>
    /// <param name="autoSize">The image takes on the size of the picture.</param>
    /// <param name="autoEnabled">Switches the image on when the picture is there.</param>
    /// <param name="processing">Changes the picture first.</param>
    public static WWWFile.Result? SetCdnTexture(RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture, Action<bool, Texture?>? handleResult,
        bool autoSize, bool autoEnabled, OnPostProcess? processing)
    {
        if (!target.IsAlive())
            return null;
        DeliveredPicture picture = DeliveredPicture.On(target);
        (picture.Missing, picture.SetsSize, picture.Processing) = (emptyTexture, autoSize, processing);
        if (autoEnabled)
            target.Enabled = true;
        return picture.Show(path, handleResult);
    }

    /// <summary>Loads a picture for another use. Whoever keeps the result keeps the picture in memory.</summary>
    public static WWWFile.Result GetCdnTexture(WWWFile.DownloadPath path, Action<bool, Texture?>? handleResult) =>
        URLsControl.LoadFrom_Ram_or_File_or_Location(path.Type == WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Texture, path.Url, path.FilePath,
            path.Version,
            path.Locations, WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Default, result => handleResult?.Invoke(result.Value.IsSucceed, result.Value.Texture));
}
