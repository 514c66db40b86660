/*
 * Binds the practice switch when the scene opens, and keeps the screen in step with it.
 * BindRehearsal sets the switch from GameControl and hooks its two events: the first asks whether
 * a turn may happen, the second stores it and redraws what depends on it. The settings popup
 * writes its choices straight into GameControl.
 */
namespace Lumora;

// Practice: nothing comes of it, and life cannot end it.
public partial class SelectMusicScene
{
    private void BindRehearsal()
    {
        RehearsalToggle toggle = view.toggleRehearsal;
        // A guest's plays have no stage on the server that could be a rehearsal, and the other leagues have none.
        bool isOffered = !UserControl.IsGuest && GameControl.IsLeagueModeWeekly;
        // With the switch hidden nobody could end a rehearsal chosen earlier, so it is ended here,
        // before the switch and the view are set from the state.
        if (!isOffered)
            GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        toggle.Object.SetActive(isOffered);
        toggle.Setup(GameControl.RehearsalModeState, "", "");
        view.ShowRehearsal(GameControl.RehearsalModeState);
        toggle.onValueChangedStart += static (isOn, answer) =>
        {
            SoundFx.Play(isOn ? AssetControl.SOUND_SELECT : AssetControl.SOUND_CANCEL);
            // Each path gives an answer: a turn off, or a turn on after the check has passed, is
            // granted at once; otherwise the popup's result decides.
            if (isOn && !SelectMusicControl.RehearsalCautionSameTodayCheck())
                ViewControl.OpenPopup("Custom/Popup_Rehearsal_Caution", new(), (_, result) => answer(result.isOk));
            else
                answer(true);
        };
        toggle.onValueChanged += isOn =>
        {
            GameControl.SelectedRehearsal = isOn ? Rehearsal.REHEARSAL : Rehearsal.STANDARD;
            view.ShowRehearsal(isOn);
            // Neither challenges nor items count, and another deck may play.
            ShowCollectEvent();
            ShowChallenge();
            ShowDeck();
            view.slotView.Refresh();
        };
        view.BindEvent(SelectMusicView.EVENT.Rehearsal, (_, _) => OpenRehearsalConfig());
    }

    private void OpenRehearsalConfig()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Choices are stored as they are made, so closing has nothing left to store and just shows
        // the deck, which may be another one now.
        ViewControl.OpenPopup("Custom/Popup_Rehearsal_Config", new RehearsalConfigPopup.Params
        {
            onEventDeck = static (_, index) => GameControl.SelectedRehearsalDeck = (RehearsalDeck)index,
            onEventRelease = static (_, index) => GameControl.SelectedRehearsalRelease = (RehearsalRelease)index,
            onEventBirthday = static (_, index) => GameControl.SelectedRehearsalBirthday = (RehearsalBirthday)index,
            onEventSoundEffect = static (_, index) => GameControl.SelectedRehearsalSE = (RehearsalSoundEffect)index,
            onEventHUD = static (_, index) => GameControl.SelectedRehearsalHUD = (RehearsalHUD)index,
        }, (_, _) => ShowDeck());
    }
}
