namespace Kiln;

public enum PlayState
{
    /// <summary>The play ended or was stopped; its id will not come back.</summary>
    Gone,

    /// <summary>Reserved and never started.</summary>
    Ready,
    Playing,
    Paused,

    /// <summary>Playing, but its stream has nothing decoded at the moment.</summary>
    Starved,
}

/// <summary>What can be known of one play.</summary>
/// <param name="Seconds">Place in the sound, exact between blocks too.</param>
/// <param name="Length">Seconds of the whole sound.</param>
public readonly record struct PlayStatus(PlayState State, double Seconds, double Length, float Volume, float Pan, bool Loop, SoundData? Data,
    SoundStream? Stream);
