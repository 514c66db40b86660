namespace Lumora;

/// <summary>What one member of the group has earned: a row of the list.</summary>
public sealed class ResultCardScoreItem : Component, ICell<ResultCardScoreItem.Params>
{
    /// <param name="Member">Who it is.</param>
    /// <param name="IsLeader">Nobody has earned more.</param>
    /// <param name="Best">The best member's score, which fills the bar.</param>
    public sealed record Params(CardScore Member, bool IsLeader, int Best)
    {
        /// <summary>So much of the score is counted.</summary>
        public int Counted { get; set; }
    }

    public CardSmallView card = null!;
    public Text textArtistName = null!;
    public SceneObject objLeaderIcon = null!;
    public Text textThemeName = null!;
    public ProgressBar imageGaugeBar = null!;
    public Text textScore = null!;

    /// <summary>Parts it from the row above.</summary>
    public SceneObject line = null!;

    private Params shown = null!;

    public void Show(Params item)
    {
        shown = item;
        (_, ArtistControl.Data? artist, InventoryControl.CardItem? owned) = item.Member;
        card.Refresh(ViewControl.GetSmallCardViewData(owned, artist));
        card.Place!.SetActive(false);
        textArtistName.Value = artist?.Name ?? "";
        textThemeName.Value = owned?.Card?.Theme?.Name ?? LocaleControl.GetString(100703003);
        textThemeName.Object.SetActive(!UserControl.IsGuest);
        objLeaderIcon.SetActive(item is { IsLeader: true, Best: > 0 });
        line.SetActive(!item.IsLeader);
        Refresh();
    }

    public void Refresh()
    {
        imageGaugeBar.Value = shown.Best > 0 ? (float)shown.Counted / shown.Best : 0;
        textScore.SetNumber(shown.Counted, "#,0");
    }
}
