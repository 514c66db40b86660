using Lumora.Art;

namespace Lumora;

/// <summary>Puts pictures, grades and levels into the frames of a page.</summary>
public sealed class CardsShow : Component
{
    public CardFrame[] Cards = [];

    /// <summary>What each frame shows, and its stars.</summary>
    public CardGrade[] Grades = [];
    public int[] Levels = [];

    protected override void Start()
    {
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        ArtistControl.Data[] artists = [.. ArtistControl.Map.Values];
        for (int i = 0; i < Cards.Length; i++)
        {
            Cards[i].Picture.Sprite = CardPicture.Get(artists[i % artists.Length].Code, i);
            Cards[i].Show(Grades[i], Levels[i]);
        }
    }
}
