/*
 * Turns the rows of the "themes" and "voices" tables into products and moving cards, which
 * Products puts among the others. A product pairs a name and its sources with a function that
 * writes the files, so songs and voices are read only when that function runs. Codes tie it
 * together: dividing a theme's code gives its group, and a member's place is added to the
 * multiplied code of theme or group to name a card or an artist.
 */
using SkiaSharp;

namespace Lumora.Studio;

/// <summary>
/// What live themes and artist packs bring: "sound/livetheme/CARD.a.bytes" for each card of a theme, "video/livetheme/CARD.webm" for
/// some and "video/livetheme/THEME.webm" behind them, "sound/voice/ARTIST/MOMENT_PLACE.a.bytes".
/// </summary>
public sealed partial class Content
{
    private const int BarsOfCard = 2;

    private string Voices => Path.Combine(sounds, "artists.voices");

    private string Manners => Path.Combine(sounds, "voices.instruments");

    /// <summary>
    /// Sung themes and spoken lines share these sources; a theme adds its song and the band's
    /// instruments.
    /// </summary>
    private IEnumerable<string> VoiceSources => [Voices, Manners, Path.Combine(tool, "Voices"), .. SoundCode];

    /// <summary>
    /// The first six characters of the colour are parsed, so a shorter text throws. The colour is
    /// part of the product's name because the table is not among its sources.
    /// </summary>
    private IEnumerable<Product> ThemeMovies() =>
        from theme in SourceTable.Read("themes")
        where theme.Has("movie")
        let colour = SKColor.Parse(theme.Text("colour")[..6])
        select new Product($"movie theme {theme.Text("code")} {colour}", [Movies],
            folder => MovieFile.Make(Stage.ForTheme(colour), $"video/livetheme/{theme.Text("code")}.webm", folder));

    /// <summary>
    /// The "clip" column holds a member's place, which completes both the card's code and the
    /// artist's. The clip moves to the debut song of the group, not to the theme's own song.
    /// </summary>
    private IEnumerable<MovieCard> ThemeClips() =>
        from theme in SourceTable.Read("themes")
        where theme.Has("clip")
        let code = theme.Number<int>("code")
        let place = theme.Number<int>("clip")
        let card = code * LiveThemeCardData.CodesOfTheme + place
        let band = code / LiveThemeData.CodesOfGroup
        select new MovieCard($"livetheme/{card}", band * ArtistData.CodesOfGroup + place, LiveThemeData.PictureOf(code), DebutOf(band));

    private IEnumerable<Product> ThemeSounds() =>
        from theme in SourceTable.Read("themes")
        let code = theme.Number<int>("code")
        let song = Path.Combine(songs, "themes", $"{code}.song")
        select new Product($"theme {code}", [song, Band, .. VoiceSources], folder => MakeTheme(code, song, folder));

    private IEnumerable<Product> ArtistVoices() =>
        from pack in SourceTable.Read("voices")
        where pack.Has("turns")
        let artist = pack.Number<int>("artist")
        select new Product($"voice {artist}", [.. VoiceSources], folder =>
        {
            foreach ((string name, SoundReader.Sound sound) in ReadVoices().Lines(artist))
                folder.Write($"sound/voice/{artist}/{name}.a.bytes", OggFile.Encode(Master.Effect(sound), false));
        });

    /// <summary>
    /// Reads both files anew at each call, so products share no reader.
    /// </summary>
    private VoiceReader ReadVoices() => new(Voices, Instrument.ReadAll(Manners));

    /// <summary>Each member of the group sings the theme from another bar on.</summary>
    private void MakeTheme(int theme, string file, ProductFolder folder)
    {
        Song song = Read(file);
        // Both divisions drop the place and leave the group, so only singers of the theme's own
        // group are taken; if there are none, nothing is written.
        foreach (Singer singer in ReadVoices().Singers.Values.Where(it => it.Artist / ArtistData.CodesOfGroup == theme / LiveThemeData.CodesOfGroup))
        {
            // The remainder is the member's place, used twice: Sing gets it to choose the part,
            // and it ends the card's code in the file name.
            int place = singer.Artist % ArtistData.CodesOfGroup;
            folder.Write($"sound/livetheme/{theme * LiveThemeCardData.CodesOfTheme + place}.a.bytes",
                OggFile.Encode(Master.Effect(singer.Sing(song, place, BarsOfCard)), false));
        }
    }
}
