namespace Lumora;

/// <summary>Empties what can be fetched again and starts the game anew.</summary>
public sealed class CacheClearPopup : Popup
{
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
