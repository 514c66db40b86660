using Lumora.Art;

namespace Lumora;

/// <summary>What one member of the group has earned.</summary>
public class ResultMemberView : View
{
    public CardFrame card = null!;
    public Text artistName = null!;
    public SceneObject crown = null!;
    public Text setName = null!;
    public Slider bar = null!;
    public Text score = null!;

    public void Show(CardScore member, bool isBest)
    {
        if (member.ArtistData is { } artist)
        {
            card.Picture.Sprite = CardPicture.Get(artist, member.CardItem?.Picture ?? 0);
            artistName.Value = artist.Name;
        }
        card.Show(member.CardItem?.Grade ?? CardGrade.EMPTY, member.CardItem?.Raw.level ?? 0);
        crown.SetActive(isBest && member.Score > 0);
        setName.Value = LocaleControl.GetString(100703003);
        setName.Object.SetActive(!UserControl.IsGuest);
    }

    /// <param name="points">So much of the score is counted.</param>
    /// <param name="best">The best member's score, which fills the bar.</param>
    public void Count(int points, int best)
    {
        bar.Value = best > 0 ? (float)points / best : 0;
        score.SetNumber(points, "#,0");
    }
}
