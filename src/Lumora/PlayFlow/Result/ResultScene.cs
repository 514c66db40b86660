namespace Lumora;

/// <summary>Drives the scene that shows what a play brought.</summary>
public class ResultScene : Scene;
