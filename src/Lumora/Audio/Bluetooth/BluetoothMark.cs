namespace Lumora;

/// <summary>Is seen while songs begin earlier for wireless earphones.</summary>
public sealed class BluetoothMark : Component
{
    protected override void Awake()
    {
        this.Listen<string, object[]>("com.vexmoor.update.bluetooth", _ => Show());
        Show();
    }

    private void Show() => Object.SetActive(GameControl.IsBluetooth);
}
