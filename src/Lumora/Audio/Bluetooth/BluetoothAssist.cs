namespace Lumora;

/// <summary>Lets the player measure by ear how late wireless earphones play.</summary>
public static class BluetoothAssist
{
    /// <param name="isOk">The player saved a delay.</param>
    public delegate void CompleteCallback(bool isOk);

    public static void Open(CompleteCallback? callback)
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
            callback?.Invoke(result.isOk);
            BgmPlayer.isBluetoothSync = false;
        }, static _ => BgmPlayer.isBluetoothSync = true, setColor: true);
    }
}
