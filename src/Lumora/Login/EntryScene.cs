namespace Lumora;

/// <summary>Drives the scene that shows the publisher's logo.</summary>
public class EntryScene : Scene;
