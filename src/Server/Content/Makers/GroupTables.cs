/*
 * Makes the groups and their artists, joined by code: an artist's code begins with that of the
 * group. Make ranks the groups by name and by debut, then adds each one followed by its artists,
 * and at the end refuses an artist whose group is missing. Artist takes what members have in
 * common, such as the debut and whether they are hidden, from the group's row.
 */
namespace Lumora.Server;

/// <summary>Groups and artists.</summary>
public static class GroupTables
{
    public static void Make(WorldDraft world)
    {
        List<SourceRow> groups = SourceTable.Read("groups"), artists = SourceTable.Read("artists");
        // Integer division leaves the group's code; the remainder is the artist's index.
        ILookup<int, SourceRow> members = artists.ToLookup(static it => it.Number<int>("code") / ArtistData.CodesOfGroup);
        // Both rankings are keyed by the rows themselves, so they must come from the same list
        // that the loop walks. Debuts are compared as text, which follows time only if the year
        // comes first.
        Dictionary<SourceRow, int> byName = Places(groups, static it => it.Text("name")), byDebut = Places(groups, static it => it.Text("debut"));
        // Counts only groups that are shown, so the numbers have no gaps: shown, hidden, shown
        // gives 0, none, 1.
        short emblems = 0;
        foreach (SourceRow row in groups)
        {
            // The text's code is derived from the group's, and one text serves all three name
            // fields.
            int code = row.Number<int>("code"), name = world.Texts.Add(TextCodes.GroupNames + code, row.Text("name"));
            string emblem = row.Text("emblem");
            bool isHidden = row.Has("hidden");
            // A group that isn't hidden needs at least one artist, because its card book picture
            // is named after the first. A group counts as solo unless it has two or more.
            world.Add(new GroupData
            {
                code32 = code,
                majorGroupCode = row.Has("unit") ? row.Number<short>("unit") : null,
                memberCount = (short)members[code].Count(),
                localeName = name,
                cardLocaleName = name,
                profileGroupName = name,
                // The game needs them before it knows any address, so they ship with it.
                emblemImage = isHidden ? "" : $"zr/image/emblem/{code}.i.bytes{AddressBook.Shipped}",
                emblemIndex = isHidden ? null : emblems++,
                emblemBuiltInResId = emblem,
                groupType = members[code].Count() > 1 ? GROUP_TYPE.GROUP : GROUP_TYPE.SOLO,
                analyticsData = emblem,
                bestCardbookImage = isHidden ? "" : world.Addresses.Picture($"group/{members[code].First().Text("code")}/{members[code].Count()}"),
                timeEndAt = isHidden ? 0 : null,
                index = (short)byName[row],
                index2 = (short)byDebut[row],
            });
            foreach (SourceRow artist in members[code])
                world.Add(Artist(world, artist, code, row));
        }
        // The loop reaches artists only through their group, so one without a group would be left
        // out silently. The first one found is reported.
        if (artists.Find(artist => !groups.Exists(group => group.Number<int>("code") == artist.Number<int>("code") / ArtistData.CodesOfGroup)) is { } lost)
            throw lost.Wrong("code", "which begins with no group's code");
    }

    private static ArtistData Artist(WorldDraft world, SourceRow row, int group, SourceRow band)
    {
        int code = row.Number<int>("code");
        // Cards bear the name in Latin letters, as Chinese texts do, whatever language the player reads.
        string[] names = row.Text("name").Split('|', StringSplitOptions.TrimEntries);
        // Those who never have a card need none of its pictures.
        string Picture(string path) => band.Has("hidden") ? "" : world.Addresses.Picture(path);
        // The second part of the name is used for pictures and for the Latin name, so a name needs
        // at least two parts divided by |.
        return new()
        {
            code32 = code,
            localeName = world.Texts.Add(TextCodes.ArtistNames + code, row.Text("name")),
            group = group,
            position = row.Choice<PositionType>("position"),
            nameImage = Picture($"name/{names[1]}"),
            nameImageZoom = Picture($"name-large/{names[1]}"),
            profileImage = Picture($"face/{code}/0"),
            emptyImageSmall = Picture($"empty-small/{code}"),
            emptyImageLarge = Picture($"empty/{code}"),
            birthday = world.Texts.Add(row.Text("birthday")),
            debut = world.Texts.Add(band.Text("debut")),
            debutAlbum = world.Texts.Add(band.Text("single")),
            isProfileImage = !band.Has("hidden"),
            analyticsData = $"{band.Text("emblem")}-{code % ArtistData.CodesOfGroup}",
            artistName = names[1],
            index = (short)(code % ArtistData.CodesOfGroup),
        };
    }

    /// <summary>
    /// Places count from zero. Rows with equal texts keep their order in the source, because the
    /// sort is stable.
    /// </summary>
    private static Dictionary<SourceRow, int> Places(List<SourceRow> rows, Func<SourceRow, string> by) =>
        rows.OrderBy(by, StringComparer.Ordinal).Index().ToDictionary(static it => it.Item, static it => it.Index);
}
