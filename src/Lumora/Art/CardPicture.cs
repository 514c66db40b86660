namespace Lumora.Art;

/// <summary>The pictures of cards, with round corners that fit <see cref="CardFrame"/>.</summary>
public static class CardPicture
{
    private const float Corner = 18;

    private static readonly Vector2 Size = new(200, 284);

    /// <param name="card">The card's code; 0 is the artist without a card.</param>
    public static Sprite Get(ArtistControl.Data artist, int card) =>
        VectorArt.FromSvg($"card {artist.Code} {card}", () => ArtCut.Round(ArtistPicture.Card(artist.Look(card)), Size.X, Size.Y, Corner), Size);
}
