namespace Lumora;

/// <summary>The lobby. It is empty yet.</summary>
public class LobbyView : SceneView
{
    public void SetMenuButton(bool isActive) { }
}
