namespace Lumora.Art;

/// <summary>The pictures of cards, with round corners that fit <see cref="CardFrame"/>.</summary>
public static class CardPicture
{
    private const float Corner = 18;

    private static readonly Vector2 Size = new(200, 284);

    /// <param name="artist">The artist's code.</param>
    /// <param name="picture">Which of the artist's pictures; 0 is the one without a card.</param>
    public static Sprite Get(int artist, int picture) =>
        VectorArt.FromSvg($"card {artist} {picture}", () => ArtCut.Round(ArtistPicture.Card(ArtistLook.Of(artist, picture)), Size.X, Size.Y, Corner), Size);
}
