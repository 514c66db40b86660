namespace Lumora;

/// <summary>All options below each other. A tab leads to its part and follows the list.</summary>
public sealed class SettingPopup : Popup
{
    private const float ScrollSeconds = 0.3f;

    public Toggle[] tabs = [];
    public ScrollView list = null!;
    public SettingView[] parts = [];

    private bool isLed;

    /// <summary>Called by the layout.</summary>
    public void OnTab(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        isLed = true;
        list.ScrollToStart(parts[index].CanvasNode!, ScrollSeconds);
    }

    protected override void OnStart()
    {
        base.OnStart();
        list.Scrolled += ShowPart;
        list.Rested += () => isLed = false;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // The parts get their places with the first picture.
        isLed = true;
        list.NormalizedPosition = new(0, 1);
        isLed = false;
        ShowTab(0);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        foreach (SettingView part in parts)
            part.Refresh();
    }

    private void ShowPart()
    {
        if (isLed)
            return;
        float top = list.CanvasNode!.WorldRect.Center.Y;
        ShowTab(Math.Max(Array.FindLastIndex(parts, part => part.CanvasNode!.WorldRect.YMax > top), 0));
    }

    private void ShowTab(int chosen)
    {
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].SetQuietly(i == chosen);
    }
}
