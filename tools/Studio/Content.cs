using Ext;
using Lumora.Art;

namespace Lumora.Studio;

/// <summary>
/// All that the game plays from "artifacts/content":
/// "music/CODE/CODE.a.bytes" with the charts "CODE_4.seq", "CODE_7.seq", "CODE_13.seq" and "CODE_preview.a.bytes" beside it,
/// "music/songs.json", the list of them, "sync" and "tutorial", "bgm", "soundfx" and "video";
/// below "zr" pictures of the kind that is delivered.
/// </summary>
public sealed partial class Content(string checkout)
{
    private readonly string tool = Path.Combine(checkout, "tools", "Studio");
    private readonly string songs = Path.Combine(checkout, "assets", "songs");
    private readonly string sounds = Path.Combine(checkout, "assets", "sounds");

    private string Band => Path.Combine(sounds, "band.instruments");
    private string Effects => Path.Combine(sounds, "effects.sounds");

    private string Groups => Path.Combine(checkout, "assets", "world", "groups.csv");

    /// <summary>What artists are drawn with.</summary>
    private IEnumerable<string> Artists =>
    [
        .. new[] { "", "Poses" }.Select(it => Path.Combine(checkout, "src", "Shared", "Art", it)),
        .. new[] { "artists", "motifs" }.Select(it => Path.Combine(checkout, "assets", "art", it + ".json")),
        .. Directory.GetFiles(Path.Combine(checkout, "assets", "art", "poses")).Order(StringComparer.Ordinal),
    ];

    private string EmblemArt => Path.Combine(checkout, "assets", "art", "emblems");

    /// <summary>The cover of the song whose rehearsal can be watched.</summary>
    private string Lighthouse => Path.Combine(checkout, "assets", "art", "covers", "1004.svg");

    /// <summary>What the game looks like, in a folder for each language.</summary>
    private string[] GuidePictures => Directory.GetFiles(Path.Combine(checkout, "assets", "guide"), "*.webp", SearchOption.AllDirectories);

    private string Movies => Path.Combine(tool, "Movies");

    private IEnumerable<string> SoundCode => new[] { "Text", "Instruments", "Songs", "Synth", "Effects", "Files" }.Select(it => Path.Combine(tool, it));

    /// <param name="Name">That of its file below "video".</param>
    /// <param name="Song">The file of the song that it moves to.</param>
    private sealed record MovieCard(string Name, int Artist, int Picture, string Song);

    public List<Product> Products()
    {
        string[] played = Played();
        string[] menus = [.. Directory.GetFiles(Path.Combine(songs, "menu"), "*.song").Order(StringComparer.Ordinal)];
        // What takes longest comes first, lest all wait for it in the end.
        return
        [
            new Product("movie title", [Movies], folder => MovieFile.Make(Stage.ForTitle(), "video/title_24.webm", folder)),
            new Product("movie main", [Movies], folder => MovieFile.Make(Stage.ForMenus(), "video/main_24.webm", folder)),
            new Product("movie rehearsal", [Movies, Lighthouse],
                folder => MovieFile.Make(Stage.ForSong(Emblems.Read(Lighthouse)), "video/rehearsal.webm", folder)),
            .. ThemeMovies(),
            .. from it in MovingCards().Concat(ThemeClips())
               let look = ArtistLook.Of(it.Artist, it.Picture)
               select new Product($"movie {it.Name.Replace('/', ' ')} {look.Pose} {look.Motif}", [Movies, .. Artists, it.Song, Band, .. SoundCode],
                   folder => MakeCard(it, folder)),
            .. played.Select(it => new Product("song " + Path.GetFileNameWithoutExtension(it), [it, Band, .. SoundCode], folder => MakeSong(it, folder))),
            .. menus.Select(it => new Product("menu " + Path.GetFileNameWithoutExtension(it), [it, Band, .. SoundCode], folder => MakeMenu(it, folder))),
            .. ThemeSounds(),
            .. ArtistVoices(),
            new Product("charts", [.. played, Band, .. SoundCode, Path.Combine(tool, "Charts")], folder => MakeCharts(played, folder)),
            new Product("effects", [Effects, Band, .. SoundCode], MakeEffects),
            new Product("emblems", [Groups, .. Directory.GetFiles(EmblemArt).Order(StringComparer.Ordinal), Path.Combine(tool, "Emblems.cs")],
                folder => Emblems.Make(EmblemArt, folder)),
            new Product("guide", GuidePictures, MakeGuide),
            new Product("picture title", [Movies], folder => folder.Write("video/title_24.jpg", MovieFile.FirstFrame(Stage.ForTitle()))),
            new Product("picture main", [Movies], folder => folder.Write("video/main_24.jpg", MovieFile.FirstFrame(Stage.ForMenus()))),
        ];
    }

    /// <summary>The sources of all songs that have charts.</summary>
    public string[] Played() => [.. Directory.GetFiles(songs, "*.song").Order(StringComparer.Ordinal)];

    /// <summary>Those of the menus and live themes as well.</summary>
    public string[] Written() => [.. Directory.GetFiles(songs, "*.song", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    public Song Read(string file) => SongReader.Read(file, Instrument.ReadAll(Band));

    /// <summary>The two songs of the first steps have folders of their own.</summary>
    private static string Place(string file, Song song)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        return name is "sync" or "tutorial" ? $"{name}/{name}" : $"music/{song.Code}/{song.Code}";
    }

    /// <summary>
    /// A card's code is that of the set and the place of the artist; the last digits of the set say which picture it is. It moves to the song of the group's
    /// debut.
    /// </summary>
    private IEnumerable<MovieCard> MovingCards() =>
        from row in SourceTable.Read("sets")
        where row.Has("movie")
        let set = row.Number<int>("code")
        let place = row.Number<int>("movie")
        select new MovieCard($"card/{set * 100 + place}", set / 100 * ArtistData.CodesOfGroup + place, set % 100, DebutOf(set / 100));

    /// <summary>The file of the song with which a group began.</summary>
    private string DebutOf(int group)
    {
        string title = SourceTable.Read("groups").First(it => it.Number<int>("code") == group).Text("single").Split('|')[0].Trim();
        return Played().First(file => File.ReadLines(file).Contains($"title {title}"));
    }

    private void MakeCard(MovieCard card, ProductFolder folder)
    {
        Song song = Read(card.Song);
        MovingCard scene = new(card.Artist, card.Picture, song.Tempo);
        MovieFile.Make(scene, $"video/{card.Name}.webm", folder, () => Master.Clip(song, scene.Seconds));
    }

    private void MakeSong(string file, ProductFolder folder)
    {
        Song song = Read(file);
        Stereo mix = Master.Song(song);
        string place = Place(file, song);
        folder.Write(place + ".a.bytes", OggFile.Encode(mix, false));
        if (place.StartsWith("music/"))
            folder.Write(place + "_preview.a.bytes", OggFile.Encode(Master.Preview(song, mix), false));
    }

    private void MakeMenu(string file, ProductFolder folder) =>
        folder.Write($"bgm/{Path.GetFileNameWithoutExtension(file)}.a.bytes", OggFile.Encode(Master.Song(Read(file)), true));

    private void MakeCharts(string[] files, ProductFolder folder)
    {
        List<SongInfo> list = [];
        foreach (string file in files)
        {
            Song song = Read(file);
            string place = Place(file, song), audio = Path.GetFileName(place) + ".a.bytes";
            if (!place.StartsWith("music/"))
            {
                folder.Write(place + ".seq", new Chart(song, 0).ToText(audio));
                continue;
            }
            if (list.Any(it => it.Code == song.Code))
                throw new SourceException(file, 1, $"another song has the code {song.Code} as well");
            Chart[] charts = [.. Enumerable.Range(0, Pace.All.Length).Select(it => new Chart(song, it))];
            foreach (Chart chart in charts)
                folder.Write(place + chart.Suffix + ".seq", chart.ToText(audio));
            list.Add(new()
            {
                Code = (short)song.Code,
                Title = song.Title,
                Group = song.Group,
                Emblem = song.Emblem,
                Levels = [.. charts.Select(it => it.Level)],
                Notes = [.. charts.Select(it => it.Notes)],
            });
        }
        folder.Write("music/songs.json", Json.Write(list.OrderBy(it => it.Code), isIndented: true) + "\n");
    }

    private void MakeGuide(ProductFolder folder)
    {
        foreach (string picture in GuidePictures)
        {
            string language = Path.GetFileName(Path.GetDirectoryName(picture)!);
            folder.Write($"zr/image/guide/{language}/{Path.GetFileNameWithoutExtension(picture)}.i.bytes", File.ReadAllBytes(picture));
        }
    }

    private void MakeEffects(ProductFolder folder)
    {
        Dictionary<string, Instrument> band = Instrument.ReadAll(Band);
        foreach ((string name, byte[] file) in SoundReader.ReadAll(Effects, band).AsParallel().AsOrdered()
            .Select(it => (it.Name, OggFile.Encode(Master.Effect(it), false))))
            folder.Write($"soundfx/{name}.a.bytes", file);
    }
}
