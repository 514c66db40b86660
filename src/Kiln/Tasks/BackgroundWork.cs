namespace Kiln;

/// <summary>Work that goes on beside the frames.</summary>
public sealed class BackgroundWork<T> : IOperation
{
    public bool IsDone { get; private set; }

    /// <summary>Nothing until the end, and after a fault.</summary>
    public T? Result { get; private set; }

    /// <summary>What ended the work early.</summary>
    public Exception? Fault { get; private set; }

    internal void End(T? result, Exception? fault) => (Result, Fault, IsDone) = (result, fault, true);
}
