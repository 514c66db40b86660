namespace Lumora;

/// <summary>How a rehearsal is to be. Whoever opens it hears of each change, and keeps it.</summary>
public sealed class RehearsalConfigPopup : Popup<RehearsalConfigPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        // Each gets the place of the new choice, as the options of GameControl number them.
        public Action<RehearsalConfigPopup, int>? onEventDeck, onEventRelease, onEventBirthday, onEventSoundEffect, onEventHUD;
    }

    public ToggleGroup deck = null!, release = null!, birthday = null!, soundEffect = null!, hud = null!;

    /// <summary>What is shown now was chosen before.</summary>
    private bool isInit;

    public void OnDeck(int index) => Tell(Given.onEventDeck, index);

    public void OnRelease(int index) => Tell(Given.onEventRelease, index);

    public void OnBirthday(int index) => Tell(Given.onEventBirthday, index);

    public void OnSoundEffect(int index) => Tell(Given.onEventSoundEffect, index);

    public void OnHUD(int index) => Tell(Given.onEventHUD, index);

    protected override void OnRefresh()
    {
        base.OnRefresh();
        isInit = false;
        deck.ChosenIndex = (int)GameControl.SelectedRehearsalDeck;
        release.ChosenIndex = (int)GameControl.SelectedRehearsalRelease;
        birthday.ChosenIndex = (int)GameControl.SelectedRehearsalBirthday;
        soundEffect.ChosenIndex = (int)GameControl.SelectedRehearsalSE;
        hud.ChosenIndex = (int)GameControl.SelectedRehearsalHUD;
        isInit = true;
    }

    private void Tell(Action<RehearsalConfigPopup, int>? listener, int index)
    {
        if (!isInit || index < 0)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        listener?.Invoke(this, index);
    }
}
