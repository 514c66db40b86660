/*
 * Shows the live theme cards a player owns and sets which are equipped, in the background or
 * leading. Ownership comes from the player's things, and ThemesState holds only the codes chosen.
 * Put serves both kinds of place, and the caller says what a place is: the artist for equipped
 * cards, the group for backgrounds.
 */
namespace Lumora.Server.Calls;

/// <summary>The live themes that the player collects. A card is known by its code.</summary>
public sealed class LiveThemeBook(Call call)
{
    private ThemesState Themes => call.Player.Themes;

    private IReadOnlyList<int> Cards => call.Player.Things.Codes(PaymentCategory.LIVE_THEME_CARD);

    public LiveThemeGetListResponse getList()
    {
        List<short> sounds = Codes(PaymentCategory.SOUND), movies = Codes(PaymentCategory.VIDEO);
        return new()
        {
            liveThemeCards =
            [
                .. from code in Cards
                   let card = call.World.Find<LiveThemeCardData>(code)
                   where card is not null
                   select new LiveThemeCard
                   {
                       // The code stands for the owned card too, so each code is one card.
                       objectID = code,
                       cardID = card.code,
                       isEquip = Themes.Equipped.Contains(code),
                       isBackground = Themes.Backgrounds.Contains(code),
                       soundState = card.liveThemeSoundID is { } sound && sounds.Contains(sound) ? sound : null,
                       videoState = card.liveThemeGifID is { } movie && movies.Contains(movie) ? movie : null,
                   },
            ],
            liveThemeSounds = sounds,
            liveThemeGifs = movies,
            liveThemeLeader = Themes.Leader,
        };
    }

    public void setLeader(short theme, bool isLeader)
    {
        // One owned card of the theme is enough, and is needed even to take the leader away.
        if (!Cards.Any(it => ThemeOf(it) == theme))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        Themes.Leader = isLeader ? theme : null;
    }

    public void equipCard(int card, bool isEquipped) => Put(Themes.Equipped, card, isEquipped, it => call.World.Find<LiveThemeCardData>(it)?.artistID);

    public void equipBackground(int card, bool isEquipped) => Put(Themes.Backgrounds, card, isEquipped, static it => ThemeOf(it) / LiveThemeData.CodesOfGroup);

    /// <summary>One card has the place; the one before leaves it.</summary>
    private void Put(List<int> used, int card, bool isUsed, Func<int, int?> placeOf)
    {
        if (!Cards.Contains(card))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        // The card itself goes out first, so it is never in the list twice. Others of its place
        // leave only when it is put in, not when it is taken out.
        used.RemoveAll(it => it == card || isUsed && placeOf(it) == placeOf(card));
        if (isUsed)
            used.Add(card);
    }

    /// <summary>
    /// Whole division drops the card's number within the theme: were there 100 codes to a theme,
    /// card 1203 would belong to theme 12.
    /// </summary>
    private static int ThemeOf(int card) => card / LiveThemeCardData.CodesOfTheme;

    private List<short> Codes(PaymentCategory kind) => [.. call.Player.Things.Codes(kind).Select(static it => (short)it)];
}
