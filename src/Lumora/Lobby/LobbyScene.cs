namespace Lumora;

/// <summary>Drives the scene that shows the hub of the game.</summary>
public class LobbyScene : Scene;
