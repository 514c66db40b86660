namespace Lumora;

/// <summary>Offers the shop's free gift, and says how long until the next one.</summary>
public sealed class FreeGiftButton : Component
{
    public Button button = null!;
    public SceneObject label = null!, mark = null!;
    public Countdown time = null!;

    public void Show()
    {
        bool isReady = ADControl.IsEnabled(ADType.Lobby);
        Object.SetActive(ADControl.IsOffered(ADType.Lobby));
        button.Interactable = isReady;
        label.SetActive(isReady);
        mark.SetActive(isReady);
        time.Object.SetActive(!isReady);
        if (!isReady && Object.ActiveSelf)
            time.Run(ADControl.RemainingTime(ADType.Lobby), Show);
    }
}
