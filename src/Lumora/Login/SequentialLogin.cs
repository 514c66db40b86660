namespace Lumora;

/// <summary>A place in the queue before a full server.</summary>
public sealed class SequentialLogin
{
    public ulong id;
    public long wait_milliseconds;

    /// <summary>How many stand there.</summary>
    public long count;
}
