namespace Lumora;

/// <summary>The bonus plays that are drawn after a play. There are none yet.</summary>
public static class HiddenGameControl
{
    /// <summary>One bonus play.</summary>
    public sealed class Data(short musicCode, Difficult? forceDifficult)
    {
        public short MusicCode => musicCode;

        /// <summary>Null leaves the player's choice.</summary>
        public Difficult? ForceDifficult => forceDifficult;
    }
}
