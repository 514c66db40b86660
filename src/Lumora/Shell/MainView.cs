namespace com.vexmoor.project.app.control.based;

/// <summary>The root of a scene that is drawn with the widget toolkit: the play scene.</summary>
public abstract class MainView : NView;
