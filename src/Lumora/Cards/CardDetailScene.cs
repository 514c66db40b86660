namespace Lumora;

/// <summary>Drives the scene that shows one card.</summary>
public class CardDetailScene : Scene;
