namespace Lumora;

/// <summary>Drives the scene that shows the player's cards.</summary>
public class InventoryScene : Scene;
