/*
 * Plays the card's sound or its clip and keeps the buttons in step with that. While IsBusy holds,
 * OnSound and OnVideo give only their click. Update calls ShowButtons, and StopAll runs when
 * another card is brought or the popup closes.
 */
using System.Collections;

namespace Lumora;

// The card's sound and its clip: one at a time, and the menu's music pauses meanwhile.
public sealed partial class LiveThemePopup
{
    private int sound = -1;

    /// <summary>The card turns to the front before its clip begins.</summary>
    private bool isClipNext;

    private bool IsSounding => MiniAudioCS.GetState(sound) == MiniAudioCS.MINA_STATE_PLAYING;

    /// <summary>
    /// isClipNext covers the 0.3 seconds of the turn, when nothing plays yet; without it a second
    /// touch could start a sound in between.
    /// </summary>
    private bool IsBusy => isClipNext || IsSounding || canvas.IsClipPlaying;

    /// <summary>Ends what is heard.</summary>
    public void StopSound()
    {
        MiniAudioCS.Stop(sound);
        sound = -1;
    }

    private void StopAll()
    {
        // A PlayClip that still waits for the turn finds this false and ends without starting the
        // clip.
        isClipNext = false;
        canvas.StopClip();
        StopSound();
    }

    private void ShowButtons()
    {
        foreach (Button button in soundButton)
            Show(button, Shown?.SoundState);
        foreach (Button button in videoButton)
            Show(button, Shown?.VideoState);

        void Show(Button button, LiveThemeItemState? state)
        {
            // Null, as before a card is shown, hides the button; OFF leaves it visible but not to
            // be pressed.
            button.Object.SetActive(state is LiveThemeItemState.ON or LiveThemeItemState.OFF);
            button.Interactable = state == LiveThemeItemState.ON && !IsBusy;
        }
    }

    // Called by the layout.
    private void OnSound()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (IsBusy)
            return;
        Play(Given.media.Sound);
        if (!Setting.IsLowQuality)
            Play(waves, "Spread");
    }

    private void OnVideo()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (!IsBusy)
            CoroutineTaskManager.AddTask(PlayClip());
    }

    private IEnumerator PlayClip()
    {
        isClipNext = true;
        canvas.torque.TurnToFront();
        yield return Until.Seconds(AddTorque.SecondsToFront);
        if (!isClipNext)
            yield break;
        isClipNext = false;
        canvas.PlayClip();
        if (canvas.IsClipPlaying)
            Play(Given.media.ClipSound);
        else if (!canvas.IsClipPlayable)
            StepAside(Flow.Of(ViewControl.OpenLiveThemeLivePhotoLoadFailPopup));
    }

    private void Play(string? file)
    {
        if (file is null)
            return;
        sound = MiniAudioCS.OpenAndPlayOneshotStreaming(MakeFileUri.Rebuild(file, isRootSlash: true), 1, 0.5f, 0);
        // IsBusy goes in as a delegate that reads the state anew at each call, so the sound has to
        // be set before this.
        CoroutineTaskManager.AddTask(BgmPlayer.StepBack(() => IsBusy, isMusic: true));
    }
}
