namespace Lumora;

/// <summary>
/// A face: the picture of a player, of an artist or of a group, in its ring. Every layout has it from "Controls/Profile";
/// what a layout leaves out is passed over.
/// </summary>
public sealed class Profile : View, IWaitable
{
    /// <summary>Shows its own picture until there is another.</summary>
    public Image face = null!;

    /// <summary>Stands in for the face where all of them are meant.</summary>
    public SceneObject? all;

    /// <summary>The rings, of which one is seen: as usual, and chosen.</summary>
    public Graphic[] tiers = [];

    /// <summary>Marks of a larger unit, of what the player does not own, and of what is new.</summary>
    public SceneObject? tierMajor, locking, newItem;

    public Text? profileName;

    /// <summary>Alpha of what cannot be chosen.</summary>
    public float offAlpha = 0.3f;

    private WWWFile.Result? load;

    /// <summary>A picture is on its way.</summary>
    public bool IsDone => !IsActivate || load is not { Value.IsDone: false };

    /// <param name="path">Null for the layout's own picture.</param>
    /// <param name="isAllTexture">Without a picture, all of them are meant.</param>
    public void UpdateFace(WWWFile.DownloadPath? path, bool isAllTexture = false)
    {
        load = DeliveredPicture.On(face).Show(path);
        bool isAll = isAllTexture && path is null && all is not null;
        all?.SetActive(isAll);
        face.Object.SetActive(!isAll);
    }

    /// <param name="index">A ring that the layout does not have changes nothing.</param>
    public void UpdateTier(int index)
    {
        if (index < 0 || index >= tiers.Length)
            return;
        for (int i = 0; i < tiers.Length; i++)
            tiers[i].Object.SetActive(i == index);
    }

    public void UpdateFaceColor(Color32 color) => face.Color = color;

    public void UpdateLocking(bool isLocked) => locking?.SetActive(isLocked);

    public bool IsLocking() => locking is { ActiveSelf: true };

    public void UpdateNew(bool isNew) => newItem?.SetActive(isNew);

    public void UpdateMajor(bool isMajor) => tierMajor?.SetActive(isMajor);

    public void UpdateProfileName(string name) => profileName?.Value = name;

    /// <summary>Dims what cannot be chosen now.</summary>
    public void SetEnalbe(bool enable) => Object.GetOrAdd<CanvasGroup>().Alpha = enable ? 1 : offAlpha;
}
