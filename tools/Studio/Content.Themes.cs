using System.Globalization;
using SkiaSharp;

namespace Lumora.Studio;

/// <summary>
/// What live themes and artist packs bring: "sound/livetheme/CARD.a.bytes" for each card of a theme, "video/livetheme/CARD.webm" for
/// some and "video/livetheme/THEME.webm" behind them, "sound/voice/ARTIST/MOMENT_PLACE.a.bytes".
/// </summary>
public sealed partial class Content
{
    private const int BarsOfCard = 2;

    private string Themes => Path.Combine(checkout, "assets", "world", "themes.csv");

    /// <summary>The artists whose voices can be had.</summary>
    private string Packs => Path.Combine(checkout, "assets", "world", "voices.csv");

    private string Voices => Path.Combine(sounds, "artists.voices");

    private string Manners => Path.Combine(sounds, "voices.instruments");

    private IEnumerable<string> VoiceSources => [Voices, Manners, Path.Combine(tool, "Voices"), .. SoundCode];

    private IEnumerable<Product> ThemeMovies() =>
        from theme in WorldTable.Rows(Themes)
        where theme["movie"].Length > 0
        let colour = SKColor.Parse(theme["colour"][..6])
        select new Product($"movie theme {theme["code"]} {colour}", [Movies],
            folder => MovieFile.Make(Stage.ForTheme(colour), $"video/livetheme/{theme["code"]}.webm", folder));

    private IEnumerable<MovieCard> ThemeClips() =>
        from theme in WorldTable.Rows(Themes)
        where theme["clip"].Length > 0
        let code = int.Parse(theme["code"], CultureInfo.InvariantCulture)
        let place = int.Parse(theme["clip"], CultureInfo.InvariantCulture)
        let card = code * LiveThemeCardData.CodesOfTheme + place
        let band = code / LiveThemeData.CodesOfGroup
        select new MovieCard($"livetheme/{card}", band * 1000 + place, LiveThemeData.PictureOf(code), DebutOf(band));

    private IEnumerable<Product> ThemeSounds() =>
        from theme in WorldTable.Rows(Themes)
        let code = int.Parse(theme["code"], CultureInfo.InvariantCulture)
        let song = Path.Combine(songs, "themes", $"{code}.song")
        select new Product($"theme {code}", [song, Band, .. VoiceSources], folder => MakeTheme(code, song, folder));

    private IEnumerable<Product> ArtistVoices() =>
        from pack in WorldTable.Rows(Packs)
        where pack["turns"].Length > 0
        let artist = int.Parse(pack["artist"], CultureInfo.InvariantCulture)
        select new Product($"voice {artist}", [.. VoiceSources], folder =>
        {
            foreach ((string name, SoundReader.Sound sound) in ReadVoices().Lines(artist))
                folder.Write($"sound/voice/{artist}/{name}.a.bytes", OggFile.Encode(Master.Effect(sound), false));
        });

    private VoiceReader ReadVoices() => new(Voices, Instrument.ReadAll(Manners));

    /// <summary>Each member of the group sings the theme from another bar on.</summary>
    private void MakeTheme(int theme, string file, ProductFolder folder)
    {
        Song song = Read(file);
        foreach (Singer singer in ReadVoices().Singers.Values.Where(it => it.Artist / 1000 == theme / LiveThemeData.CodesOfGroup))
        {
            int place = singer.Artist % 1000;
            folder.Write($"sound/livetheme/{theme * LiveThemeCardData.CodesOfTheme + place}.a.bytes",
                OggFile.Encode(Master.Effect(singer.Sing(song, place, BarsOfCard)), false));
        }
    }
}
