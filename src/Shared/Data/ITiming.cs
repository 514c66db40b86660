namespace com.vexmoor.project.client.itf;

/// <summary>A record that is current within a window of time, in milliseconds since 1970; a side without a value is open.</summary>
public interface ITiming
{
    long? timeStartAt { get; }

    long? timeEndAt { get; }
}
