namespace Lumora;

/// <summary>The bonus plays that are drawn after a play. There are none yet.</summary>
public abstract class HiddenGameControl : Catalogue<short, HiddenGameData, HiddenGameControl.Data>
{
    /// <summary>One bonus play.</summary>
    public sealed class Data(HiddenGameData model) : IEntry<HiddenGameData, Data>
    {
        public static Data Of(HiddenGameData row) => new(row);

        public short MusicCode => model.musicCode;

        /// <summary>Null leaves the player's choice.</summary>
        public Difficult? ForceDifficult => model.forceDifficult;
    }
}
