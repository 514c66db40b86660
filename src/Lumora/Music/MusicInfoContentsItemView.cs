/*
 * Draws one picture or movie as a list cell and passes a press on to the MusicInfoPopup above it.
 * Show derives the whole look from the status that UserControl holds: locked, ready to be taken,
 * or owned. After a successful take the popup runs ShowTaken, which draws the cell again from the
 * new status under a fading flash.
 */
using System.Collections;

namespace Lumora;

/// <summary>A picture or movie about a song, as far as the player has come to it.</summary>
public sealed class MusicInfoContentsItemView : Component, ICell<MusicContentsDataControl.Data>
{
    private const int Watch = 186000013, Take = 186000014, Look = 186000015, Picture = 186000016, Movie = 186000017;
    private const float LockedAlpha = 0.3f, FlashAlpha = 0.6f, FlashSeconds = 0.25f;

    public Image photoImg = null!, kindIcon = null!;
    public Text nameText = null!, kindText = null!, actionText = null!;

    /// <summary>Seen while it can be taken, while it cannot, and while it is no news.</summary>
    public SceneObject[] newObj = [];
    public SceneObject lockObj = null!, ownObj = null!, playObj = null!;
    public Box flash = null!;

    /// <summary>
    /// Null until the first Show; the popup and ShowTaken read it to learn what the cell stands
    /// for.
    /// </summary>
    public MusicContentsDataControl.Data Content { get; private set; } = null!;

    public void Show(MusicContentsDataControl.Data item)
    {
        Content = item;
        // Content that UserControl knows nothing about is drawn as locked.
        MusicContentInfo.Status status = UserControl.GetMusicContentInfo(item.Code)?.status ?? MusicContentInfo.Status.NotHave;
        bool isNew = status == MusicContentInfo.Status.Receivable, isLocked = status == MusicContentInfo.Status.NotHave,
            isMovie = item.Type == MusicContentInfo.Type.Video;
        DeliveredPicture.On(photoImg).Show(item.PreviewImage);
        photoImg.Color = Color.White.WithAlpha(isLocked ? LockedAlpha : 1);
        nameText.Value = item.ContentName;
        kindIcon.Sprite = VectorArt.Get(isMovie ? "icons/movie" : "icons/picture");
        kindText.Value = LocaleControl.GetString(isMovie ? Movie : Picture);
        actionText.Value = LocaleControl.GetString(isNew ? Take : isLocked ? Look : Watch);
        // Each part is set in both directions, so nothing remains from what the cell showed
        // before.
        foreach (SceneObject part in newObj)
            part.SetActive(isNew);
        ownObj.SetActive(!isNew);
        lockObj.SetActive(isLocked);
        playObj.SetActive(isMovie && !isLocked);
    }

    /// <summary>Called by the layout.</summary>
    private void OnItem() => Object.GetInParents<MusicInfoPopup>()!.Open(this);

    /// <summary>It has become the player's.</summary>
    public IEnumerator ShowTaken()
    {
        // The status has changed since the last Show, so this removes the marks of something new
        // before the flash begins.
        Show(Content);
        for (double start = Clock.RealTime; Clock.RealTime - start < FlashSeconds;)
        {
            // Falls evenly from 0.6 to 0: after 0.125 of the 0.25 seconds it is 0.3.
            flash.Color = Color.White.WithAlpha(FlashAlpha * (1 - (float)(Clock.RealTime - start) / FlashSeconds));
            yield return Until.NextFrame;
        }
        // The last frame of the loop may still leave a little of the flash, so it is cleared here.
        flash.Color = Color.White.WithAlpha(0);
    }
}
