namespace Lumora;

/// <summary>Who has reached what in a song, and when; a press tells more of them.</summary>
public sealed class NewWorldRecordItemView : Component
{
    public Profile profile = null!;
    public NickName nickname = null!;
    public Text score = null!, time = null!;

    private Ranking? shown;
    private Action<long>? visit;

    /// <param name="ranking">Who it is.</param>
    /// <param name="press">Gets the player's number.</param>
    public void Show(Ranking ranking, Action<long>? press)
    {
        (shown, visit) = (ranking, press);
        profile.UpdateFace(ViewControl.ToProfilePath(ranking.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(ranking.Name, ranking.SpecialUserCode), checkFontSize: true);
        score.SetNumber(ranking.Score, "#,0");
        time.Value = ranking.UpdatedTimeMs < 0 ? "" : TimeControl.LongDateAndTime(ranking.UpdatedTimeMs.MsToDateTime());
    }

    // Called by the layout.
    private void OnPress()
    {
        if (shown is { ObjectID: > 0 and var player })
            visit?.Invoke(player);
    }
}
