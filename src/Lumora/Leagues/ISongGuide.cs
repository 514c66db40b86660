namespace Lumora;

/// <summary>A screen whose songs lead to the song choice.</summary>
public interface ISongGuide
{
    /// <param name="music">The song; a negative one leads nowhere.</param>
    void GoToSong(int music);
}
