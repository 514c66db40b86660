namespace Lumora;

// By which rules cards and decks are worth something; the game configuration sets them.
public static partial class InventoryControl
{
    /// <summary>The configuration keys of <see cref="GradeThemeBonusMap"/> begin here.</summary>
    public const int GradeThemeBonusFirstIndex = (int)GameConfig.GROUP_GRADE_THEME_BONUS_NO0;

    public static int MaxCardLevel { get; set; } = 5;

    public static int MaxRCardLevel { get; set; } = 99;

    /// <summary>How far the cards of one set can strengthen a deck.</summary>
    public static int MaxThemeLevel { get; set; } = 3;

    public static int MaxCardScore { get; set; } = 99;

    public static int MaxCardEnergy { get; set; } = 99;

    public static int MinRCardScore { get; set; } = 100;

    public static int MaxRCardScore { get; set; } = 199;

    public static int MaxRCardTierRange { get; set; } = 10;

    /// <summary>Levels of the highest grade are told in tiers, from 1 on.</summary>
    public static int LevelRCardTier(int level) => (level - 1) / MaxRCardTierRange + 1;

    /// <summary>Cards that one upgrade takes.</summary>
    public static int MaxMaterial { get; set; } = 5;

    /// <summary>From these chances on an upgrade is said to be likelier.</summary>
    public static int Intensify_Percent_1 { get; set; }

    public static int Intensify_Percent_2 { get; set; }

    public static int Intensify_Percent_3 { get; set; }

    public static int Intensify_Percent_4 { get; set; }

    /// <summary>What a deck gains at the first, second and third level of its set.</summary>
    public static List<int> ThemeAbilityValues { get; } = [];

    /// <summary>A JSON array: what a deck gains, in percent, by the number of cards of a set.</summary>
    public static string ExtraThemeBonus
    {
        get;
        set => (field, ExtraThemeBonusList) = (value, Json.Read<List<float>>(value) ?? []);
    } = "[0,0,0,1,2,3,4,5,6,7,8,9,10]";

    public static List<float> ExtraThemeBonusList { get; private set; } = [0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    /// <summary>The bonus of a deck by its grade and the level of its set.</summary>
    public static Dictionary<short, int> GradeThemeBonusMap { get; } = [];

    public static void InitGradeThemeBonusMap() => GradeThemeBonusMap.Clear();

    public static void SetGradeThemeBonus(short key, int value) => GradeThemeBonusMap.Add(key, value);

    /// <summary>0 for an unknown key and while the inventory is closed.</summary>
    public static int GetGradeThemeBonus(short key) => IsOpened ? GradeThemeBonusMap.GetValueOrDefault(key) : 0;
}
