namespace Lumora;

/// <summary>The season pass. None is on sale yet.</summary>
public abstract class StarPassControl : Catalogue<short, StarPassData, StarPassControl.Data>
{
    public sealed class Data(StarPassData model) : IEntry<StarPassData, Data>
    {
        public static Data Of(StarPassData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>How far the player is in a pass.</summary>
    public sealed class DataInfo
    {
        /// <returns>The tier before the points came.</returns>
        public short AddTierPointLevel(short experience) => 0;

        public short CurrentStarPassTier() => 1;
    }

    /// <summary>Null for a pass that is not open.</summary>
    public static DataInfo? GetDisplayData(int starPassID) => null;

    /// <summary>The pass of this season.</summary>
    public static int StarPassID { get; set; } = -1;

    /// <summary>The player has bought the better half of it.</summary>
    public static bool StarPassPremiumState(int starpassID) => false;

    /// <summary>Takes a mission's progress; gives its name when the reward can be claimed.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    /// <summary>Fetches the passes of this season and their missions.</summary>
    public static void GetStarPassState(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
