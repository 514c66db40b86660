namespace Lumora.Server;

/// <summary>What players do, as far as missions ask for it.</summary>
public enum Deed
{
    SongCleared,
    CardUpgraded,

    /// <summary>Whether or not it succeeded.</summary>
    UpgradeTried,
    CardGained,
    PackOpened,
    LumoraLeaguePlayed,
    GiftTaken,

    /// <summary>The goal of another mission was reached.</summary>
    DailyMissionDone,
    WeeklyMissionDone,
    EventMissionDone,
}
