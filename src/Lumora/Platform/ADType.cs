namespace Lumora;

/// <summary>What an advert pays for, as the server numbers it.</summary>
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
