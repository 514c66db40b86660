/*
 * Makes the table of songs from the build's songs.json, joined by code with the optional lines of
 * the source "songs". ToRow fills what one song can tell by itself; Make then goes over all rows
 * for what depends on the others, which is their two orders and their track numbers. After that
 * the rows are added and dated, and the built-in first songs follow, completed by FirstSteps.
 * Groups and artists must be in the world before, because ToRow looks them up.
 */
using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>The songs: what the build has made of them, and what the world adds.</summary>
public static partial class SongTables
{
    /// <summary>From here on a score counts for the month, and for the world.</summary>
    private const int MonthlyGoal = 100_000, WorldGoal = 50_000;

    public static void Make(WorldDraft world)
    {
        SongInfo[] songs = Json.Read<SongInfo[]>(File.ReadAllText(Path.Combine(AppFolders.StreamingAssets, "music", "songs.json")))!;
        Dictionary<short, SourceRow> sources = SourceTable.ReadBy<short>("songs", "code");
        // Without this check a mistyped code would go unnoticed, since the join below starts from
        // the songs.
        if (sources.Values.FirstOrDefault(it => !songs.Any(song => song.Code == it.Number<short>("code"))) is { } unknown)
            throw unknown.Wrong("code", "which no song has");

        // Rows keep the order of songs; each Zip below relies on that.
        MusicData[] rows = [.. songs.Select(song => ToRow(world, song, sources.GetValueOrDefault(song.Code)))];
        foreach ((MusicData row, SongInfo song) in rows.Zip(songs))
            if (!world.Texts.Has(row.localeName))
                world.Texts.Add(row.localeName, song.Title);
        // The newest song gets 0. Songs without a date sort last, and equal ones keep their order
        // in the list.
        Number(rows.OrderByDescending(static it => it.releaseDate), static (row, place) => row.index = place);
        // Orders by the last entry of Levels, and among equals by the last entry of Notes, lowest
        // first.
        Number(rows.Zip(songs).OrderBy(static it => it.Second.Levels[^1]).ThenBy(static it => it.Second.Notes[^1]).Select(static it => it.First),
            static (row, place) => row.index2 = place);
        // A song without an album has its own title as albumName, so it is alone in its group and
        // gets track 1.
        foreach (IGrouping<int, MusicData> album in rows.GroupBy(static it => it.albumName))
            Number(album, static (row, place) => row.trackNumber = (short)(place + 1));
        world.Add(rows);
        foreach (MusicData row in rows.Where(it => sources.ContainsKey(it.code)))
            world.Date(row, sources[row.code]);
        world.Add(BuiltInTables.FirstSongs.Select(row => FirstSteps(world, row)));
    }

    private static MusicData ToRow(WorldDraft world, SongInfo song, SourceRow? source)
    {
        // Groups without an emblemIndex are passed over even when their emblem fits.
        GroupData group = world.Rows<GroupData>().FirstOrDefault(it => it.emblemBuiltInResId == song.Emblem && it.emblemIndex is not null)
            ?? throw new InvalidDataException($"The song {song.Title} belongs to the emblem '{song.Emblem}', which no group of assets/world/groups.csv has");
        // An empty list stands for all artists of the group, as artistCode below shows; otherwise
        // only those whose index is named.
        int[] places = source is null ? [] : Array.ConvertAll(source.Words("singers"), int.Parse);
        string cover = File.ReadAllText(Path.Combine(AppFolders.Assets, "art", "covers", $"{song.Code}.svg")), files = $"music/{song.Code}/{song.Code}";
        return new()
        {
            code = song.Code,
            isLocked = source?.Has("locked") ?? false,
            priorMusic = source?.Has("after") == true ? source.Number<short>("after") : null,
            localeName = TextCodes.SongTitles + song.Code,
            localeDisplayGroupName = TextCodes.GroupNames + group.code32,
            composer = source?.Text("composer") ?? "",
            albumBgColor = GroundColour().Match(cover).Groups[1].Value + "FF",
            albumFontColor = "FFFFFFFF",
            // Both are one file, which is there as soon as the song is listed.
            album = world.Addresses.Picture($"cover/{song.Code}"),
            image = world.Addresses.Picture($"cover/{song.Code}"),
            sound = $"{files}.a.bytes{AddressBook.Shipped}",
            previewSound = $"{files}_preview.a.bytes{AddressBook.Shipped}",
            seqEasy = $"{files}_4.seq{AddressBook.Shipped}",
            seqNormal = $"{files}_7.seq{AddressBook.Shipped}",
            seqHard = $"{files}_13.seq{AddressBook.Shipped}",
            analyticsData = $"{song.Code}",
            challengable = true,
            easyPatternCount = (short)song.Notes[0],
            normalPatternCount = (short)song.Notes[1],
            hardPatternCount = (short)song.Notes[2],
            group = group.code32,
            oneStarMaxMiss = 100,
            twoStarMaxMiss = 15,
            threeStarMaxMiss = 5,
            albumName = source?.Has("album") == true ? world.Texts.Add(source.Text("album")) : TextCodes.SongTitles + song.Code,
            releaseDate = source?.Time("released", world),
            musicType = string.Join(',', source?.Words("types") ?? []),
            artistCode = Json.Write(world.Rows<ArtistData>().Where(it => it.group == group.code32 && (places.Length == 0 || places.Contains(it.index)))
                .Select(static it => it.code32)),
            myrecordQualifyingScore = MonthlyGoal,
            worldrecordQualifyingScore = WorldGoal,
        };
    }

    /// <summary>
    /// Completes a built-in row by changing it in place. A row may pass here only once, because
    /// each += would append the mark again.
    /// </summary>
    private static MusicData FirstSteps(WorldDraft world, MusicData row)
    {
        // Undoes the sum that ToRow makes: GroupNames + 3 gives group 3.
        row.group = row.localeDisplayGroupName - TextCodes.GroupNames;
        row.album = row.image = world.Addresses.Picture($"cover/{row.code}");
        row.sound += AddressBook.Shipped;
        row.seqEasy += AddressBook.Shipped;
        row.seqNormal += AddressBook.Shipped;
        row.seqHard += AddressBook.Shipped;
        (row.oneStarMaxMiss, row.twoStarMaxMiss, row.threeStarMaxMiss) = (100, 15, 5);
        return row;
    }

    /// <summary>
    /// Hands each row its place in the given order, counted from 0, as a short.
    /// </summary>
    private static void Number(IEnumerable<MusicData> rows, Action<MusicData, short> set)
    {
        foreach ((int place, MusicData row) in rows.Index())
            set(row, (short)place);
    }

    /// <summary>
    /// Takes six hex digits, with capital letters only: "#1A2B3C" in the cover becomes the
    /// albumBgColor "1A2B3CFF".
    /// </summary>
    [GeneratedRegex("data-ground=\"#([0-9A-F]{6})\"")]
    private static partial Regex GroundColour();
}
