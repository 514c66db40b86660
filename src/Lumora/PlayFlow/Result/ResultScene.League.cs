namespace Lumora;

// What the leagues make of a play.
public partial class ResultScene
{
    /// <summary>Rivals whom the play has led past, and who have brought a headphone each.</summary>
    private int whelmCount;

    /// <summary>The player has them now, and hears of it on the way out: the next play may need one.</summary>
    private void TakeHeadphones(int count)
    {
        whelmCount = count;
        if (count == 0)
            return;
        UserControl.UpdateHeadphone(force: true);
        UserControl.FreeHeadphone += Math.Clamp(UserControl.MaxHeadphone - UserControl.Headphone, 0, count);
    }

    /// <summary>Null when others know the player by the same card as before, or did not know them yet.</summary>
    private PopupAnswer? OpenLeaderCard()
    {
        Ranking? week = LeagueControl.MyRanking, arena = ArenaControl.MyRanking;
        // Who plays in both is known by the better song of them.
        Ranking? known = week is null || arena?.TopRecord?.Score > week.TopRecord?.Score ? arena : week;
        if (known?.CardItem is not { } before || results.LeaderCard is not { } now || known.TopRecord?.Score >= results.TotalScore
            || (before.CardID == now.CardID && before.Grade == now.Grade))
            return null;
        return ViewControl.Ask("Custom/Popup_League_LeaderCard",
            new LeagueLeaderCardPopup.Params { score = results.TotalScore, prevCard = before, nextCard = now });
    }
}
