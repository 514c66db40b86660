namespace Lumora;

/// <summary>Drives the scene in which a song is played.</summary>
public class IngameScene : Scene;
