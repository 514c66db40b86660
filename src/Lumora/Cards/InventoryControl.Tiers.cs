namespace Lumora;

// Scores and levels of the highest grade go on in tiers, each of which fills a gauge anew.
public static partial class InventoryControl
{
    /// <summary>How far a score is above the least of the highest grade; -1 when it is not.</summary>
    public static int ScoreRCard(int score) => score > MinRCardScore ? score - MinRCardScore : -1;

    public static float ScoreRCard(float score) => score > MinRCardScore ? score - MinRCardScore : -1;

    /// <summary>The place within its tier, from 1 on.</summary>
    public static float ModRCardTierValue(int value) => (value - 1) % MaxRCardTierRange + 1;

    public static float ModRCardTierValue(float value) => (value - 1) % MaxRCardTierRange + 1;

    /// <summary>From 1 on; 0 below all tiers.</summary>
    public static int ScoreRCardTier(int score) => score <= MinRCardScore ? 0 : (score - MinRCardScore - 1) / MaxRCardTierRange + 1;

    public static int LevelRCardTier(int level) => (level - 1) / MaxRCardTierRange + 1;
}
