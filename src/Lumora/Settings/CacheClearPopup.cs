using System.Globalization;

namespace Lumora;

/// <summary>Tells how much can be fetched again, empties it and starts the game anew.</summary>
public sealed class CacheClearPopup : Popup
{
    private const float Kilo = 1 << 10, Mega = 1 << 20, Giga = 1 << 30;

    /// <summary>A size of files as people read it.</summary>
    public static string GetMemorySize(long size) => size switch
    {
        > (long)Giga => string.Create(CultureInfo.InvariantCulture, $"{size / Giga:F2} GB"),
        > (long)Mega => string.Create(CultureInfo.InvariantCulture, $"{size / Mega:F0} MB"),
        > (long)Kilo => string.Create(CultureInfo.InvariantCulture, $"{size / Kilo:F0} KB"),
        _ => $"{size} B",
    };

    protected override void OnBuild()
    {
        base.OnBuild();
        SetMessageString(1, GetMemorySize(AssetControl.GetDirSize(AssetPathControl.PATH_FOLDER_DOCUMENT)));
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (!IsOK)
            return true;
        AssetControl.EmptySoundDirectory();
        AssetControl.EmptyAllCaches();
        Client.assetVersion = 0;
        Restart.Open();
        return false;
    }
}
