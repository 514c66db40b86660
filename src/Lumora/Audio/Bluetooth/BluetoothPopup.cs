/*
 * Lets the player set the sound delay of wireless earphones by ear, in steps between a lower and
 * an upper limit. OnBuild takes over the given delay and sets the notes going; plus and minus then
 * change the number and the row together through Change. The new delay reaches GameControl only
 * with the Save event, which BluetoothAssist sends after OK. Other ways out pass through
 * AskToLeave.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The player shifts a row of notes until their ticks are heard where they pass the mark.</summary>
public sealed class BluetoothPopup : Popup<BluetoothPopup.Params>
{
    public enum EventType
    {
        Save,
    }

    public new class Params : Popup.Params
    {
        /// <summary>The delay to begin with, in seconds.</summary>
        public float bluetoothTime;

        public string? contentsText;
    }

    /// <summary>How far the row moves with each step.</summary>
    private const float NoteShift = 9f;

    public Text timeLabel = null!, contentsLabel = null!;
    public BluetoothSyncView syncNoteView = null!;
    public float INTERVAL_MIN, INTERVAL_MAX = 1f, INTERVAL_VALUE = 0.05f;

    private float bluetoothTime;

    public override void OnBack() => OnExit();

    public void OnMinus()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (bluetoothTime > INTERVAL_MIN)
            Change(-1);
    }

    public void OnPlus()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (bluetoothTime < INTERVAL_MAX)
            Change(1);
    }

    public void OnExit()
    {
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        StartTask(AskToLeave());
    }

    public void OnSave() => GameControl.BluetoothEarphonesDelayTime = bluetoothTime;

    public void SetSyncNoteView(bool play)
    {
        if (syncNoteView.IsAlive())
            syncNoteView.IsBluetoothSettingSound = play;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        BindEvent(EventType.Save, (_, _) => OnSave());
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        WordsFor(contentsLabel, Given.contentsText);
        bluetoothTime = Given.bluetoothTime;
        ShowTime();
        SetSyncNoteView(true);
    }

    /// <summary>Whatever does not save asks first.</summary>
    protected override bool OnClickOverride(object? pressed)
    {
        if (!IsOK)
            StartTask(AskToLeave());
        return IsOK;
    }

    private IEnumerator AskToLeave()
    {
        // The row stands still and silent while the question is open, and goes on only if the
        // player stays.
        SetSyncNoteView(false);
        PopupAnswer isSure = ViewControl.Ask(PopupCodes.BLUETOOTH_SETTING_CANCEL_POPUP);
        yield return StepAside(isSure);
        if (isSure.IsOk)
            Close();
        else
            SetSyncNoteView(true);
    }

    private void Change(int steps)
    {
        // Rounding to two places keeps float errors from adding up over many presses, which would
        // upset the comparisons with the limits.
        bluetoothTime = (float)Math.Round(bluetoothTime + steps * INTERVAL_VALUE, 2);
        ShowTime();
        // BluetoothSyncView.Init places the row by the same measure, 9 units for each 0.05
        // seconds, so a delay of 0.10 lies 18 to the right. NoteShift and INTERVAL_VALUE must keep
        // to that ratio.
        syncNoteView.Node.LocalPosition += new Vector3(steps * NoteShift, 0, 0);
    }

    private void ShowTime() => timeLabel.Value = bluetoothTime.ToString("0.00", CultureInfo.InvariantCulture);
}
