namespace Kiln;

/// <summary>Something that goes on beside the frames; a task that yields it waits for its end.</summary>
public interface IOperation
{
    bool IsDone { get; }

    /// <summary>It was called off and will never be done: whoever waits for it is called off, too.</summary>
    bool IsCancelled => false;
}
