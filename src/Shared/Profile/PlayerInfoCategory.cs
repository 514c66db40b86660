namespace Lumora;

/// <summary>The parts of <see cref="PlayerInfo"/> that a player changes one by one.</summary>
public enum PlayerInfoCategory
{
    InfoPopupTopColor,
    InfoPopupBottomColor,
    LeaderCard,
    LeaderTheme,
    LeaderBackground,
    StatusMsg,
}
