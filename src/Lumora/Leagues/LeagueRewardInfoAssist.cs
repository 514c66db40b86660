namespace Lumora;

/// <summary>Tells what each class of the weekly league brings, and each place in it.</summary>
public static class LeagueRewardInfoAssist
{
    public static PopupAnswer Open() => ViewControl.Ask("Custom/Popup_League_Reward_Info");
}
