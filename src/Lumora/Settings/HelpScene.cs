namespace Lumora;

/// <summary>Drives the scene that shows help.</summary>
public class HelpScene : Scene;
