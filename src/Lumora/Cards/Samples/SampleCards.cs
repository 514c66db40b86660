/*
 * Builds a small world of groups, artists, sets, cards and one player in the static controls that
 * the rest of the program reads. Open works from the bottom up: texts, groups and artists first,
 * then the rows of sets and cards, then the controls over them, and last the user and the
 * inventory, which picks from the finished catalogue. Draw supplies the pictures as local files,
 * which the card rows share.
 */
namespace Lumora;

/// <summary>Cards for samples and measurements: those of the groups that come with the program, with pictures that are drawn here.</summary>
internal static class SampleCards
{
    /// <summary>The first one that has cards.</summary>
    public const int Group = 18;

    private const int Sets = 5, Pictures = 24;

    /// <summary>Sets are called like songs here.</summary>
    private const int SongTitles = TextCodes.SongTitles + 1000;

    /// <summary>
    /// Spread over the player's cards from first to last by i * 14 / count. With 60 cards, card 5
    /// gets entry 1 and card 59 entry 13, so the index stays inside the array. Below 14 cards the
    /// divisor remains 14, and card i simply gets entry i.
    /// </summary>
    private static readonly CardGrade[] Grades = [CardGrade.R, CardGrade.R, CardGrade.S, CardGrade.S, CardGrade.S, CardGrade.A, CardGrade.A, CardGrade.A,
        CardGrade.B, CardGrade.B, CardGrade.B, CardGrade.C, CardGrade.C, CardGrade.C];

    /// <summary>Fills the tables and gives the player these cards, the best ones in the deck.</summary>
    public static void Open(int count)
    {
        LocaleControl.Open();
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        ArtistControl.Data[] artists = [.. ArtistControl.Map.Values.Where(static it => it.GroupCode >= Group)];
        string[] pictures = Draw(artists);
        // A set's code is its group times 100 plus its number, so group 18 has 1801 to 1805. The
        // titles repeat from group to group.
        Storage<int, ThemeData>.Open([.. GroupControl.Map.Keys.SelectMany(static _ => Enumerable.Range(0, Sets),
            static (group, i) => new ThemeData { code32 = (group * 100) + i + 1, index = (short)(i + 1), localeName = SongTitles + i + 1 })],
            static it => it.code32);
        // The theme must equal a set's code above. An artist of group 18 with index 3 gets 180203
        // in set 2, which stays unique while indices are below 100.
        Storage<int, CardData>.Open(
        [
            .. artists.SelectMany(static _ => Enumerable.Range(1, Sets), (artist, set) => new CardData
            {
                code32 = (((artist.GroupCode * 100) + set) * 100) + artist.Index,
                theme = (artist.GroupCode * 100) + set,
                group = artist.GroupCode,
                artist = artist.Code,
                percentage = 1,
                cardImageSmall = pictures[(artist.Code + set) % pictures.Length],
                cardImageLarge = pictures[(artist.Code + set) % pictures.Length],
            }),
        ], static it => it.code32);
        ThemeControl.Open();
        CardControl.Open();
        UserControl.Open(new() { objectID = 1, maxCardInvenCount = count, language = (Language)LocaleControl.LanguageCode });
        CardControl.Data[] cards = [.. CardControl.Map.Values];
        // Object ids fall from count to 1. Steps of seven mix the catalogue, and a card comes up
        // again only after a full round if its length is no multiple of seven. Only the first
        // round can be equipped, so that no card is in the deck twice then.
        InventoryControl.Open(Enumerable.Range(0, count).Select(i => new Card
        {
            objectID = count - i,
            cardID = cards[i * 7 % cards.Length].Code,
            grade = Grades[i * Grades.Length / Math.Max(count, Grades.Length)],
            level = (short)(i % 5 + 1),
            score = 90 - i % 60,
            energy = 70 - i % 50,
            isEquip = i < cards.Length && i * 7 % cards.Length < 5,
            isLock = i == 1,
        }));
        // With 10 cards only the one with id 9 is new.
        foreach (InventoryControl.CardItem card in InventoryControl.CardMap.Values)
            card.IsNew = card.ObjectID % 9 == 0;
    }

    /// <summary>
    /// Texts are opened first and closed last.
    /// </summary>
    public static void Close()
    {
        UserControl.Close();
        CardControl.Close();
        ThemeControl.Close();
        GroupControl.Close();
        ArtistControl.Close();
        AssetControl.ClearDownloadPaths();
        DisposeMap.DisposeAll();
        LocaleControl.Close();
    }

    private static string[] Draw(ArtistControl.Data[] artists)
    {
        string folder = Path.Combine(AppFolders.TemporaryCache, "samples");
        string[] files = [.. Enumerable.Range(0, Pictures).Select(i => Path.Combine(folder, $"card{i}.png"))];
        // Each turn writes only its own file, so the turns can run in parallel. Existing files are
        // kept, so a change to the drawing shows only once they are deleted. At least one artist
        // is needed, as the index is taken modulo their number.
        Parallel.For(0, Pictures, i =>
        {
            if (!File.Exists(files[i]))
                Kiln.Pictures.Save(CardAtlas.Draw(artists[i % artists.Length].Look(i / artists.Length + 1)), files[i]);
        });
        return [.. files.Select(static file => "file://" + file)];
    }
}
