namespace Lumora;

/// <summary>A sound that could not be opened or played.</summary>
public sealed record ErrLogData(ErrLogData.STATE state, int ret, MiniAudioCS.PLAYTYPE playType, int handle, string? uri, DateTime time, string msg)
{
    public enum STATE
    {
        Open,
        Play,
    }
}
