using Lumora.Art;

namespace Lumora;

/// <summary>One card of every set and live theme. Artists and grades take turns.</summary>
public sealed class SetsShow : Component
{
    private const int Members = 7;

    public CardFrame card = null!;

    protected override void Awake()
    {
        card.Object.SetActive(false);
        foreach ((int i, (int group, int picture)) in SetLook.Pictures.Index())
        {
            CardFrame it = card.Object.Clone(Node).Get<CardFrame>()!;
            it.Picture.Sprite = CardPicture.Get(group * ArtistData.CodesOfGroup + i % Members, picture);
            it.Show((CardGrade)(i % 5), i % 5 + 1);
            it.Object.SetActive(true);
        }
    }
}
