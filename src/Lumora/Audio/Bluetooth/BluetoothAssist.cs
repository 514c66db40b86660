namespace Lumora;

/// <summary>Lets the player measure by ear how late wireless earphones play.</summary>
public static class BluetoothAssist
{
    /// <param name="callback">Told whether the player saved a delay.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Of<bool>(Measure, callback);

    private static void Measure(Action<bool> done)
    {
        BluetoothPopup.Params p = new()
        {
            bluetoothTime = GameControl.BluetoothEarphonesDelayTime,
            // The row of notes belongs to the delay that it was opened with.
            recycle = false,
        };
        ViewControl.OpenPopup("Custom/Popup_BluetoothTiming", p, (popup, result) =>
        {
            if (result.isOk)
            {
                popup?.DoEvent(BluetoothPopup.EventType.Save, null);
                Toast.Show(LocaleCodes.BLUETOOTH_SETTING_SUCCESS);
            }
            done(result.isOk);
            BgmPlayer.isBluetoothSync = false;
        }, static _ => BgmPlayer.isBluetoothSync = true, setColor: true);
    }
}
