/*
 * Carries the sound options between the stored state and the controls, and applies them to what is
 * playing. Music, effects, voice and note timing go through the inherited Change. The earphones
 * take their own path, because switching them on first leads through a question and perhaps a
 * measurement of their delay, which the second earphone handler also starts directly.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Music, effects, voices, wireless earphones and the timing of notes.</summary>
public sealed class SettingSoundView : SettingView
{
    private const float Volume = 0.7f;

    public Toggle bgm = null!, effect = null!, voice = null!, earphones = null!;
    public ToggleGroup timing = null!;
    public SceneObject voiceCell = null!;

    /// <summary>How late the earphones play.</summary>
    public Text delay = null!;

    public override void Refresh()
    {
        bgm.IsOn = LoginControl.IsPlayBgmSound;
        effect.IsOn = LoginControl.IsPlayEffectSound;
        voiceCell.SetActive(ArtistPackDataControl.IsOnArtistPack);
        voice.IsOn = Setting.ArtistVoice == 0;
        earphones.IsOn = GameControl.IsBluetooth;
        delay.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(40404113), GameControl.BluetoothEarphonesDelayTime);
        timing.ChosenIndex = Setting.NoteSync;
    }

    public void OnEventBgm(bool isOn)
    {
        // Leaving here for an unchanged value keeps music that is already playing from being
        // started again.
        if (!Change(isOn, LoginControl.IsPlayBgmSound, static it => LoginControl.IsPlayBgmSound = it))
            return;
        LoginControl.SetBgmSound();
        if (!isOn)
            BgmPlayer.StopAllBgm();
        // The song choice plays its songs.
        else if (SceneControl.SceneId is not (SceneControl.SCENE_TYPE.SelectMusic or SceneControl.SCENE_TYPE.SelectMusicLum))
            BgmPlayer.PlaySaveBgm(Volume);
    }

    /// <summary>
    /// SetEffectSound belongs inside the stored action: Change plays the select sound after it, so
    /// that sound already follows the new setting.
    /// </summary>
    public void OnEventEffect(bool isOn) => Change(isOn, LoginControl.IsPlayEffectSound, static it =>
    {
        LoginControl.IsPlayEffectSound = it;
        LoginControl.SetEffectSound();
    });

    public void OnEventArtistVoice(bool isOn) => Change(isOn ? 0 : 1, Setting.ArtistVoice, static it => Setting.ArtistVoice = it);

    public void OnEventBgmSync(int index) => Change(index, Setting.NoteSync, static it => Setting.NoteSync = it);

    public void OnBluetoothEarphones(bool isOn)
    {
        // Change isn't used here, since switching on is stored only after the popup has been
        // answered.
        if (isOn == GameControl.IsBluetooth)
            return;
        PlaySelect();
        if (isOn)
            Popup.StepAside(ExplainEarphones());
        else
            GameControl.IsBluetooth = false;
    }

    public void OnBluetoothEarphonesConfig()
    {
        PlaySelect();
        Popup.StepAside(MeasureDelay());
    }

    /// <summary>They are on whatever the player answers; the question is whether to set their delay now.</summary>
    private IEnumerator ExplainEarphones()
    {
        PopupAnswer answer = ViewControl.Ask(61);
        yield return answer;
        GameControl.IsBluetooth = true;
        // Waiting for the inner task keeps this one running until the measurement is over.
        if (answer.IsOk)
            yield return StartTask(MeasureDelay());
    }

    private IEnumerator MeasureDelay()
    {
        // The music is muted while the delay is measured, and then set to the fixed Volume of 0.7,
        // not to a remembered level.
        BgmPlayer.SetVolume(0);
        yield return BluetoothAssist.Open();
        BgmPlayer.SetVolume(Volume);
        // The delay text is written only in Refresh, so a new delay would not show without this
        // call.
        Refresh();
    }
}
