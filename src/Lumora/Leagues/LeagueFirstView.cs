namespace Lumora;

/// <summary>Who leads a league, in full splendour. In the hub a press shows more of the player.</summary>
public sealed class LeagueFirstView : Component
{
    private const float NameWidth = 240;

    /// <summary>What is seen of somebody, and of nobody yet.</summary>
    public SceneObject leader = null!, nobody = null!;

    /// <summary>The player leads.</summary>
    public SceneObject mine = null!;
    public Profile profile = null!;
    public NickName nickname = null!;
    public Emblem emblem = null!;
    public Text groupName = null!, score = null!;
    public GoodsView reward = null!;
    public CardSmallView card = null!;

    /// <summary>A light passes over it.</summary>
    public AnimationPlayer shine = null!;

    private Ranking? shown;

    /// <param name="first">Null when nobody has played yet.</param>
    public void Show(RankingItem.Params? first)
    {
        shown = first?.Ranking;
        leader.SetActive(first is not null);
        nobody.SetActive(first is null);
        Object.Get<Button>()!.Enabled = first is not null;
        mine.SetActive(first is { IsMine: true });
        if (first is null)
            return;
        Ranking ranking = first.Ranking;
        GroupControl.Data? group = GroupControl.Find(ranking.GetEmblemGroupCode());
        profile.UpdateFace(ViewControl.ToProfilePath(ranking.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(ranking.Name, ranking.SpecialUserCode), checkFontSize: true, NameWidth);
        emblem.Object.SetActive(group is not null);
        emblem.UpdateEmblem(group?.EmblemImagePath);
        groupName.Value = group?.Name ?? "";
        score.SetNumber(ranking.Score, "#,0");
        reward.Show(first.Reward);
        card.Object.SetActive(ranking.CardItem is not null);
        if (ranking.CardItem is not null)
            card.Refresh(ViewControl.GetSmallCardViewData(ranking.CardItem));
    }

    // Called by the layout.
    private void OnPress()
    {
        if (shown is not null)
            Object.GetInParents<LeaguePopup>()?.OnRanking(shown);
    }
}
