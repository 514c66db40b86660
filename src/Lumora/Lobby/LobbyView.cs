namespace Lumora;

/// <summary>The lobby. Only the way to the songs is there yet.</summary>
public class LobbyView : SceneView
{
    public enum EVENT
    {
        SelectMusic,
    }

    public void SetMenuButton(bool isActive) { }

    /// <summary>Called by the layout.</summary>
    public void OnSelectMusic() => DoEvent(EVENT.SelectMusic, null);
}
