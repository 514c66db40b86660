namespace Lumora;

/// <summary>The order of the cards, and what stands at the top of them or is left out.</summary>
public sealed class InvenSortView : View
{
    public enum EVENT
    {
        LowGrade = 2,
        HighGrade,
        Newest,
        Group,
        Material,
        Lock,
    }

    /// <summary>The place in <see cref="switches"/>.</summary>
    public enum SWITCH_INDEX
    {
        Group,
        Material,
        Lock,
    }

    public Toggle[] switches = [];

    /// <summary>What the present order is called; a press opens the menu of all.</summary>
    public Text order = null!;
    public DropMenu menu = null!;

    /// <summary>Closes the menu from wherever it is touched.</summary>
    public SceneObject outside = null!;

    public Text[] orders = [];

    /// <param name="type">The order.</param>
    /// <param name="isOn">By switch.</param>
    /// <param name="isOfOneArtist">All cards are of one group then, and none of them only strengthens others.</param>
    public void Refresh(InventoryScene.SORT_TYPE type, ReadOnlySpan<bool> isOn, bool isOfOneArtist)
    {
        order.Value = orders[(int)type].Value;
        for (int i = 0; i < switches.Length; i++)
        {
            switches[i].SetQuietly(isOn[i]);
            switches[i].Object.SetActive(!isOfOneArtist || i == (int)SWITCH_INDEX.Lock);
        }
    }

    /// <returns>Whether the menu was open.</returns>
    public bool CloseMenu()
    {
        bool wasOpen = outside.ActiveSelf;
        SetOpen(false);
        return wasOpen;
    }

    // Called by the layout.
    private void OnPress(EVENT pressed)
    {
        SetOpen(false);
        DoEvent(pressed, null);
    }

    private void OnOpen()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetOpen(true);
    }

    private void OnClose() => SetOpen(false);

    private void SetOpen(bool isOpen)
    {
        outside.SetActive(isOpen);
        menu.Show(isOpen);
    }
}
