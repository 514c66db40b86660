namespace Lumora;

/// <summary>Drives the scene that shows the title.</summary>
public class TitleScene : Scene;
