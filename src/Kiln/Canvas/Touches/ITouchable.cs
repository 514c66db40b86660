namespace Kiln;

/// <summary>
/// A component that hears of touches in its rectangle. A touch looks for its receiver from the front-most object upwards
/// through the parents: one object for pressing and clicking, one for dragging. All its components hear of it.
/// </summary>
public interface ITouchable;
