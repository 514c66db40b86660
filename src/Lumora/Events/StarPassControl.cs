namespace Lumora;

/// <summary>The season pass. None is on sale yet.</summary>
public static class StarPassControl
{
    /// <summary>The pass of this season.</summary>
    public static int StarPassID { get; set; } = -1;

    /// <summary>The player has bought the better half of it.</summary>
    public static bool StarPassPremiumState(int starpassID) => false;
}
