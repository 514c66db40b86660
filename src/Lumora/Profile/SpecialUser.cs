namespace Lumora;

/// <summary>The icon before the name of a special player, with something that moves around it.</summary>
public sealed class SpecialUser : View, IWaitable
{
    /// <summary>Shows the layout's own icon until there is another.</summary>
    public Image iconImage = null!;

    /// <summary>One of them is seen.</summary>
    public SceneObject[] fxList = [];

    private WWWFile.DownloadPath? curIconPath;
    private WWWFile.Result? load;

    public bool IsDone => !IsActivate || load is not { Value.IsDone: false };

    /// <param name="path">The same one is not loaded again.</param>
    /// <param name="effectCode">Counted from 1; an unknown one is the first.</param>
    public void UpdateIcon(WWWFile.DownloadPath? path, short effectCode)
    {
        if (path is null || path.Url != curIconPath?.Url)
            load = DeliveredPicture.On(iconImage).Show(path);
        curIconPath = path;
        bool isKnown = effectCode >= 1 && effectCode <= fxList.Length;
        if (!isKnown)
            DebugX.LogError($"There is no effect {effectCode} for special players");
        int shown = isKnown ? effectCode - 1 : 0;
        for (int i = 0; i < fxList.Length; i++)
            fxList[i].SetActive(i == shown);
    }
}
