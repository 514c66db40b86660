namespace Lumora;

/// <summary>Drives the scene that shows the card book.</summary>
public class CardBookScene : Scene;
