namespace Lumora;

/// <summary>What there is for nothing now and then, by the place that offers it, as the server numbers it.</summary>
public enum ADType
{
    None,
    Lobby,
    Message,
    Reward,
    Schedule,
    Offerwall,
    NormalCardPack,
    PremiumCardPack,
    GamePlay,
    Announcement,
    TervikDummy,
}
