namespace Lumora;

/// <summary>Drives the scene that shows what is seen while a play loads.</summary>
public class IngameLoadingScene : Scene;
