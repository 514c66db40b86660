/*
 * Fills the theme tables with made-up rows and opens the book as if the server had answered. The
 * sample cards come first, because the theme cards borrow their artists and pictures. Then the
 * rows go into Storage, the catalogues are opened, and LiveThemeControl.Open joins them with what
 * the player owns. Close undoes the opened controls in reverse order.
 */
namespace Lumora;

/// <summary>Live themes for samples, on top of <see cref="SampleCards"/>: two for the first group, and most of their cards are the player's.</summary>
internal static class SampleThemes
{
    public const short First = SampleCards.Group * LiveThemeData.CodesOfGroup + 1;

    private const int Themes = 2, SongTitles = TextCodes.SongTitles + 1000;

    public static void Open()
    {
        SampleCards.Open(60);
        CardControl.Data[] cards = [.. CardControl.Map.Values.Where(static it => it.GroupCode == SampleCards.Group)];
        // An artist's first card goes to the first theme and the second to the next, so no theme
        // gets two cards of one artist.
        LiveThemeCardData[] themeCards = [.. cards.GroupBy(static it => it.Artist!.Index)
            .SelectMany(static artist => artist.Take(Themes).Select(static (card, i) => Card(card, First + i)))];
        Storage<short, LiveThemeData>.Open([.. Enumerable.Range(0, Themes).Select(static i => new LiveThemeData
        {
            code = (short)(First + i),
            localeName = SongTitles + i + 1,
            orderIndex = (short)i,
            groupID = SampleCards.Group,
            liveThemeAuraPreset = (short)i,
            liveThemeAuraColor = "FFC8E850",
        })], static it => it.code);
        Storage<short, LiveThemeCardData>.Open(themeCards, static it => it.code);
        LiveThemeDataControl.Open();
        LiveThemeCardDataControl.Open();
        // Cards whose code leaves 4 when divided by 5, such as 14 or 19, stay unowned. The one
        // sound is that of the artist with index 0 in the first theme.
        LiveThemeControl.Open(new()
        {
            liveThemeCards = [.. themeCards.Where(static it => it.code % 5 != 4)
                .Select(static it => new LiveThemeCard { objectID = it.code, cardID = it.code })],
            liveThemeSounds = [First * LiveThemeCardData.CodesOfTheme],
            liveThemeLeader = First,
        });
    }

    public static void Close()
    {
        LiveThemeControl.Close();
        LiveThemeCardDataControl.Close();
        LiveThemeDataControl.Close();
        SampleCards.Close();
    }

    private static LiveThemeCardData Card(CardControl.Data card, int theme)
    {
        // Unique while the artist's index stays below CodesOfTheme, and it must fit a short. It
        // serves as the sound's code too, and for even codes as the movie's.
        short code = (short)(theme * LiveThemeCardData.CodesOfTheme + card.Artist!.Index);
        string picture = card.LargeImagePath!.Url;
        return new()
        {
            code = code,
            liveThemeID = (short)theme,
            artistID = card.Artist.Code,
            emptyImageSmall = picture,
            emptyImageLarge = picture,
            liveThemeImageSmall = picture,
            liveThemeImageLarge = picture,
            removeBGImageLarge = picture,
            liveThemeSoundID = code,
            liveThemeGifID = code % 2 == 0 ? code : null,
        };
    }
}
