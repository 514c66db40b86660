/*
 * Carries the display options between the stored state and the controls. Each option handler turns
 * a toggle or an index into the stored value and passes it to the inherited Change; its answer
 * decides whether others are told. The touch calibration instead leaves the settings and starts a
 * play.
 */
namespace Lumora;

/// <summary>Graphics, what the lobby shows, the size of notes, and the way to the calibration.</summary>
public sealed class SettingDisplayView : SettingView
{
    private const int High = -1, Low = 0;
    private const float FadeSeconds = 0.5f;

    public ToggleGroup graphic = null!, noteScale = null!;
    public Toggle liveTheme = null!, lettering = null!;
    public SceneObject liveThemeCell = null!, letteringCell = null!;

    public override void Refresh()
    {
        graphic.ChosenIndex = Setting.IsLowQuality ? 1 : 0;
        liveThemeCell.SetActive(LiveThemeControl.IsLiveThemeOpen);
        // The stored state is 0 for on and 1 for off, as with the lettering below; the handlers
        // write it the same way round.
        liveTheme.IsOn = GameControl.MyLobbyLiveThemeState == 0;
        letteringCell.SetActive(ArtistPackDataControl.IsOnArtistPack);
        lettering.IsOn = Setting.ArtistLettering == 0;
        noteScale.ChosenIndex = GameControl.NoteScaleIndex;
    }

    public void OnEventGraphic(int index) => Change(index == 0 ? High : Low, Setting.Quality, static it => Setting.Quality = it);

    public void OnEventLiveTheme(bool isOn)
    {
        // Tapping the state that holds already makes Change return false, so no refresh is
        // broadcast.
        if (Change(isOn ? 0 : 1, GameControl.MyLobbyLiveThemeState, static it => GameControl.MyLobbyLiveThemeState = it))
            BroadcastTunnel<string, object[]>.Notify("com.vexmoor.livethemecard.refresh", null);
    }

    public void OnEventArtistLettering(bool isOn)
    {
        if (Change(isOn ? 0 : 1, Setting.ArtistLettering, static it => Setting.ArtistLettering = it))
            ArtistPackDataControl.TellSignatures();
    }

    /// <summary>
    /// The scale is compared, but index and scale are stored together, so the lambda captures the
    /// index and can't be static. The index must lie within NoteScaleConst.
    /// </summary>
    public void OnEventNoteSize(int index) => Change(GameControl.NoteScaleConst[index], GameControl.NoteScale, it =>
    {
        GameControl.NoteScaleIndex = index;
        GameControl.NoteScale = it;
    });

    public void OnEventTouchSync()
    {
        PlaySelect();
        GameControl.IsAprilHardOn = GameControl.IsFoolHardOn = false;
        // Closing and starting wait in the callback of the fade; the scene is read there, not at
        // the tap.
        Fade.Out(Color.Black, FadeSeconds, () =>
        {
            Popup.Close();
            GameControl.StartPlay(GameControl.PLAYMODE_TYPE.AutoSync, SceneControl.SceneId);
        }, 0);
    }
}
