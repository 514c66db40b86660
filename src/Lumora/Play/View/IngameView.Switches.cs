namespace Lumora;

// What a play shows and which rules hold in it. Set before it loads.
public partial class IngameView
{
    public static bool EnableHud { get; set; } = true;
    public static bool EnableLeftHud { get; set; } = true;
    public static bool EnableRightHud { get; set; } = true;

    /// <summary>The shake and the word for a miss.</summary>
    public static bool EnableMiss { get; set; } = true;
    public static bool EnableJudgement { get; set; } = true;

    /// <summary>Effects of hits, and of held notes.</summary>
    public static bool EnableCoolbomb { get; set; } = true;
    public static bool EnableCoolbombLong { get; set; } = true;

    public static bool EnableNoteGuide { get; set; } = true;
    public static bool EnableCardData { get; set; } = true;
    public static bool EnableCardBonus { get; set; } = true;
    public static bool EnableCardAction { get; set; } = true;
    public static bool EnableCardChange { get; set; } = true;
    public static bool EnableTopScore { get; set; } = true;
    public static bool EnableMission { get; set; } = true;

    /// <summary>Life and fever.</summary>
    public static bool EnableRaveAndGauge { get; set; } = true;
    public static bool EnableRaveFx { get; set; } = true;
    public static bool EnableRaveParticle { get; set; } = true;
    public static bool EnableThemeBonus { get; set; } = true;
    public static bool EnableAnalytics { get; set; } = true;
    public static bool EnableNetwork { get; set; } = true;
    public static bool EnableCollectEvent { get; set; }

    /// <summary>A view of its own starts and ends the song: calibration or tutorial.</summary>
    public static bool IsCustomMode { get; set; }
    public static bool IsTutorialPlay { get; set; }

    /// <summary>Calibration.</summary>
    public static bool IsSyncMode { get; set; }

    /// <summary>Life cannot end the play.</summary>
    public static bool IsInvincible { get; set; }
    public static bool IsLogin { get; set; }
    public static bool IsTutorialNext { get; set; }

    public static void ResetSwitches()
    {
        EnableHud = EnableLeftHud = EnableRightHud = true;
        EnableMiss = EnableJudgement = EnableCoolbomb = EnableCoolbombLong = EnableNoteGuide = true;
        EnableCardData = EnableCardBonus = EnableCardAction = EnableCardChange = true;
        EnableTopScore = EnableMission = true;
        EnableRaveAndGauge = EnableRaveFx = EnableRaveParticle = EnableThemeBonus = true;
        EnableAnalytics = EnableNetwork = true;
        EnableCollectEvent = false;
        (CurrentCardTier, ScoreData.CurrentCardPointValue) = (-1, 0);
        IsCustomMode = IsTutorialPlay = IsSyncMode = IsInvincible = IsLogin = IsTutorialNext = false;
    }
}
