using System.Globalization;

namespace Lumora;

/// <summary>A profile picture to choose, and below it what stands between it and the player.</summary>
public sealed class ProfileItemView : Component
{
    private const float LockedAlpha = 0.42f;

    public Profile profile = null!;

    /// <summary>Seen while the player shows the picture to others.</summary>
    public SceneObject inUse = null!;

    /// <summary>Seen while the picture is for sale, and while only an event gives it.</summary>
    public SceneObject[] saleMarks = [], eventMarks = [];

    /// <summary>Seen while the picture is for sale for a time.</summary>
    public SceneObject limitedMark = null!;

    public Image costIcon = null!;
    public Text costNow = null!;

    private ProfileControl.Data picture = null!;

    public void Show(ProfileControl.Data picture)
    {
        this.picture = picture;
        profile.UpdateFace(picture.ProfileImagePath);
        profile.UpdateNew(picture.ProfileType == 1);
        costIcon.Sprite = Popup.GetCashSprite(picture.Currency) ?? costIcon.Sprite;
        costNow.Value = picture.Price.ToString("#,0", CultureInfo.InvariantCulture);
        profile.UpdateFaceColor(Color.White.WithAlpha(picture.IsLocked ? LockedAlpha : 1));
        Refresh(isChosen: false);
    }

    /// <param name="isChosen">The player shows it to others.</param>
    public void Refresh(bool isChosen)
    {
        bool isLocked = picture.IsLocked;
        profile.UpdateTier(isChosen ? 1 : 0);
        profile.UpdateLocking(isLocked);
        inUse.SetActive(isChosen);
        foreach (SceneObject mark in saleMarks)
            mark.SetActive(isLocked && picture.EventType == 0);
        limitedMark.SetActive(isLocked && picture is { EventType: 0, EndAt: > 0 });
        foreach (SceneObject mark in eventMarks)
            mark.SetActive(isLocked && picture.EventType > 0);
    }

    /// <summary>The picture has just been bought.</summary>
    public void Unlock()
    {
        profile.UpdateLocking(true);
        Object.Get<AnimationPlayer>()!.Play("Unlock");
    }
}
