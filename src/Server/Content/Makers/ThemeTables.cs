/*
 * Makes the live themes from the source "themes", and for each a card with its sound for every
 * artist of the group, plus a movie for the one artist that the line names. The code of a theme
 * holds its group and its act, and the code of a card holds its theme and its artist. Artists must
 * be in the world before, and the offer for the shop comes last, because it reads the cards back
 * from there.
 */
namespace Lumora.Server;

/// <summary>Live themes with their cards. Their sounds and movies come with the build.</summary>
public static class ThemeTables
{
    public static void Make(WorldDraft world)
    {
        foreach ((int place, SourceRow row) in SourceTable.Read("themes").Index())
        {
            LiveThemeData theme = Theme(world, row, place);
            ArtistData[] members = [.. world.Rows<ArtistData>().Where(it => it.group == theme.groupID)];
            if (members.Length == 0)
                throw row.Wrong("code", "which begins with no group's code");
            world.Add(theme);
            // The column "clip" holds the index of one artist; an empty one gives -1, which is
            // meant to match nobody.
            foreach (ArtistData artist in members)
                AddCard(world, theme, artist, hasClip: row.Number<short>("clip", -1) == artist.index);
            ThemeOffers.Add(world, row, theme);
        }
    }

    private static LiveThemeData Theme(WorldDraft world, SourceRow row, int place)
    {
        short code = row.Number<short>("code");
        // The remainder is the act, and the quotient below is the group: if a group had 100 codes,
        // 305 would be act 5 of group 3.
        int act = code % LiveThemeData.CodesOfGroup;
        return new()
        {
            code = code,
            localeName = world.Texts.Add(row.Text("name")),
            saleLocaleName = world.Texts.Add($"第{act}幕 | 第{act}幕 | 제{act}막"),
            orderIndex = (short)place,
            groupID = code / LiveThemeData.CodesOfGroup,
            liveThemeEffect = row.Has("movie") ? $"video/livetheme/{code}.webm{AddressBook.Shipped}" : "",
            liveThemeAuraPreset = row.Has("aura") ? row.Number<short>("aura") : null,
            liveThemeAuraColor = row.Text("colour"),
            analyticsData = $"theme-{code}",
        };
    }

    private static void AddCard(WorldDraft world, LiveThemeData theme, ArtistData artist, bool hasClip)
    {
        // Theme code times CodesOfTheme plus the artist's index. The result has to fit into a
        // short, so it limits how high theme codes can go.
        short code = (short)(theme.code * LiveThemeCardData.CodesOfTheme + artist.index);
        string look = $"{artist.code32}/{LiveThemeData.PictureOf(theme.code)}", name = $"theme-card-{code}";
        string signature = world.Addresses.Picture($"signature/{artist.artistName}/{artist.code32}/{theme.code % LiveThemeData.CodesOfGroup}");
        // Card, sound and clip share this code. The stage picture takes the first six characters
        // of the aura colour, so "colour" needs at least that many.
        world.Add(new LiveThemeCardData
        {
            code = code,
            liveThemeID = theme.code,
            artistID = artist.code32,
            emptyImageSmall = artist.emptyImageSmall,
            emptyImageLarge = artist.emptyImageLarge,
            liveThemeImageSmall = world.Addresses.Picture($"card-small/{look}"),
            liveThemeImageLarge = world.Addresses.Picture($"card-large/{look}"),
            removeBGImageLarge = world.Addresses.Picture($"figure-large/{look}"),
            backdropImage = world.Addresses.Picture($"backdrop/{look}"),
            artistBgImage = world.Addresses.Picture($"theme-stage/{theme.liveThemeAuraColor[..6]}/{look}"),
            liveThemeSignLarge = signature,
            liveThemeSignSmall = signature,
            liveThemeSoundID = code,
            liveThemeGifID = hasClip ? code : null,
            analyticsData = name,
        });
        world.Add(new LiveThemeSoundData { code = code, liveThemeSound = $"sound/livetheme/{code}.a.bytes{AddressBook.Shipped}", analyticsData = name });
        if (!hasClip)
            return;
        string clip = $"video/livetheme/{code}.webm{AddressBook.Shipped}";
        world.Add(new LiveThemeGifData { code = code, liveThemeGif = clip, gifSound = true, analyticsData = name });
    }
}
