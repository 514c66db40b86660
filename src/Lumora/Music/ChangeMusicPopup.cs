/*
 * Shows today's league song with the fee for changing it, then swaps the view once a purchase has
 * gone through. OnBuild sets the state before the change, Change runs the purchase as a coroutine,
 * and Reveal receives the server's new song and shows it through ShowChanged. The change button
 * then stays hidden until the popup is built again.
 */
using System.Collections;

namespace Lumora;

/// <summary>Puts another song in the place of today's in the league, once for each opening.</summary>
public sealed class ChangeMusicPopup : Popup<ChangeMusicPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public AlbumLumItemView.Params itemParams = new();

        /// <summary>Plays the new song.</summary>
        public MusicPreviewAssist? preview;
    }

    private const int Changed = 21700057;

    public AlbumLumItemView prevAlbumItem = null!, lastAlbumItem = null!;
    public SceneObject placeholder = null!, changeButton = null!;
    public AnimationPlayer appear = null!;
    public PriceView cost = null!;

    /// <summary>
    /// Worked out from the change count given at opening, so the price shown and the price charged
    /// agree.
    /// </summary>
    private StoreBuyPopup.Price Price => new(LumoraLeagueControl.Rules.ChangeFee(Given.itemParams.changeCount));

    protected override void OnBuild()
    {
        base.OnBuild();
        prevAlbumItem.Refresh(Given.itemParams);
        cost.Show(Price);
        ShowChanged(null);
    }

    /// <summary>
    /// Null means not changed yet: button, cost and placeholder show, and OK stays hidden until
    /// there is a song.
    /// </summary>
    private void ShowChanged(AlbumLumItemView.Params? song)
    {
        BtnOkVisible = song is not null;
        changeButton.SetActive(song is null);
        cost.Object.SetActive(song is null);
        placeholder.SetActive(song is null);
        appear.Object.SetActive(song is not null);
        if (song is null)
            return;
        TitleString = LocaleControl.GetString(Changed);
        lastAlbumItem.Refresh(song);
        appear.ForcePlay(rewind: true);
    }

    /// <summary>Called by the layout.</summary>
    private void OnClickMusicChange() => StartTask(Change());

    private IEnumerator Change()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The pattern fails both when there is no league song and when it has expired, so nothing
        // is bought for a past day.
        if (LumoraLeagueControl.Music is not { IsExpired: false })
        {
            // The day of this song is over; the choice behind shows the next one.
            Close();
            yield break;
        }
        yield return new Purchase
        {
            Prices = [Price],
            Call = () => LumoraLeagueControl.ChangeMusic(Reveal),
            Show = static _ => null,
            Refused = code => StepAside(Purchase.Explain(code)),
        }.Make();
    }

    private void Reveal(ChangeMusic song)
    {
        MusicControl.Data? music = MusicControl.GetData((short)song.music);
        LumoraLeagueMusic.MusicInfo day = new() { music = song.music, score = song.score, count = song.count, changeCount = song.changeCount };
        // The server counts days from 1 and the view from 0, so day 3 becomes index 2.
        ShowChanged(ViewControl.GetAlbumLumItemViewData(song.day - 1, music, day));
        Given.preview?.PlayPreview(music);
    }
}
