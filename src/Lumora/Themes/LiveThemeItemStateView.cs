namespace Lumora;

/// <summary>Whether a card has a sound or a movie, and whether the player has that.</summary>
public sealed class LiveThemeItemStateView : Component
{
    public SceneObject onObject = null!, offObject = null!;

    public void Refresh(LiveThemeItemState state)
    {
        Object.SetActive(state != LiveThemeItemState.NONE);
        onObject.SetActive(state == LiveThemeItemState.ON);
        offObject.SetActive(state == LiveThemeItemState.OFF);
    }
}
