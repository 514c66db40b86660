namespace Kiln;

/// <summary>Something that goes on beside the frames; a task that yields it waits for its end.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
