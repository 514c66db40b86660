/*
 * Lays out the rows that the theme tests share and gives them two helpers. The constructor fills
 * the storages first, then opens the data controls on them, and last an empty inventory. The
 * player's own cards are not there until a test calls OpenWith or LiveThemeControl.Open.
 */
using Lumora.Tests.Cards;

namespace Lumora.Tests.Themes;

/// <summary>Two themes of one group, with a card, a sound and a movie for each member, and one theme of a group that nobody knows.</summary>
public abstract class ThemesTest : CardsTest
{
    protected const short First = 21, Second = 22, Strange = 91;

    protected ThemesTest()
    {
        // Second is listed before First, so that the order of the rows cannot pass for the order
        // of orderIndex.
        Storage<short, LiveThemeData>.Open(
        [
            new() { code = Second, groupID = Group, orderIndex = 2 },
            new() { code = First, groupID = Group, orderIndex = 1, liveThemeEffect = "video/livetheme/181.webm?b=0" },
            new() { code = Strange, groupID = 9 },
        ], static it => it.code);
        Storage<short, LiveThemeCardData>.Open([.. from theme in (short[])[First, Second, Strange]
                                                   from place in Enumerable.Range(0, Members)
                                                   let code = CardOf(theme, place)
                                                   select new LiveThemeCardData
                                                   {
                                                       // A sound has the number of its card, while a clip
                                                       // exists for place 0 alone: 210 has one, 211 has
                                                       // none.
                                                       code = code,
                                                       liveThemeID = theme,
                                                       artistID = 100 + place,
                                                       liveThemeSoundID = code,
                                                       liveThemeGifID = place == 0 ? code : null,
                                                   }], static it => it.code);
        LiveThemeDataControl.Open();
        LiveThemeCardDataControl.Open();
        InventoryControl.Open([]);
    }

    /// <summary>
    /// The place has to stay within 0 to 9, or codes of two themes meet: theme 21 with place 10
    /// would give 220, the first card of theme 22.
    /// </summary>
    protected static short CardOf(int theme, int place) => (short)(theme * 10 + place);

    protected static void OpenWith(params short[] cards) =>
        LiveThemeControl.Open(new() { liveThemeCards = [.. cards.Select(static it => new LiveThemeCard { cardID = it, objectID = it })] });
}
