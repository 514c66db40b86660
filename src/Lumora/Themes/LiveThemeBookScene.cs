namespace Lumora;

/// <summary>Drives the scene that shows the collected live themes.</summary>
public class LiveThemeBookScene : Scene;
