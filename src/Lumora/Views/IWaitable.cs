namespace com.vexmoor.project.app.view;

/// <summary>Something that loads in the background; a screen waits until all of them below it are done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
