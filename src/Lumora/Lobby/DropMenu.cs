namespace Lumora;

/// <summary>A menu that drops out of the top bar. Its clips "Open" and "Close" let it come and go.</summary>
public sealed class DropMenu : Component
{
    private AnimationPlayer Player => Object.Get<AnimationPlayer>()!;

    public void Show(bool isOpen)
    {
        if (isOpen)
            Object.SetActive(true);
        if (Object.ActiveSelf)
            Player.Play(isOpen ? "Open" : "Close");
    }

    /// <summary>Called by the clip that closes it.</summary>
    public void Leave() => Object.SetActive(false);
}
