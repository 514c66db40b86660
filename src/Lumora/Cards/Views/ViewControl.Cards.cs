/*
 * Turns a card into the parameter objects that the large and small card views draw from. The two
 * Get methods start from a player's item and fall back to an artist's empty picture when there is
 * no card; otherwise they pass card, grade and level to the matching Set method. The Set methods
 * also serve callers that have a card but no item. A new object is built at each call, so grade,
 * level and marks are those of that moment.
 */
using TYPE = Lumora.ThemeTypeControl.TYPE;

namespace com.vexmoor.project.app.control;

// What the views of cards show.
public static partial class ViewControl
{
    /// <summary>A card of the player; without one the place of an artist.</summary>
    public static CardLargeView.Params GetLargeCardViewData(InventoryControl.CardItem? cardItem, ArtistControl.Data? artistData = null) =>
        cardItem?.Card is { } card ? SetCardLarge(card, cardItem.Grade, cardItem.Level) : new() { photoPath = artistData?.LargeEmptyImagePath };

    /// <summary>The same for a list or a deck, with its marks. A place of nobody is empty.</summary>
    public static CardSmallView.Params GetSmallCardViewData(InventoryControl.CardItem? cardItem, ArtistControl.Data? artistData = null)
    {
        // Catches a missing item as well as an item whose Card is null. The tier then keeps its
        // initial EMPTY, which makes the view show its place instead of a frame.
        if (cardItem?.Card is not { } card)
            return new() { photoPath = artistData?.SmallEmptyImagePath };
        CardSmallView.Params p = SetCardSmall(card, cardItem.Grade, cardItem.Level);
        p.isEquip = cardItem.IsEquip;
        p.isLock = cardItem.IsLock;
        p.isMaterial = cardItem.IsMaterial;
        p.isNew = cardItem.IsNew;
        // The leader is no flag of the item: its id is compared with the user's present leader, so
        // parameters must be built again after that changes.
        p.isLeader = cardItem.ObjectID == UserControl.LeaderCard;
        return p;
    }

    /// <summary>A card that need not be the player's.</summary>
    public static CardLargeView.Params SetCardLarge(CardControl.Data card, CardGrade grade, int level) => new()
    {
        photoPath = card.LargeImagePath,
        tierPath = card.ThemeType?.GetGradeImagePath(grade, TYPE.Large),
        tier = grade,
        level = level,
        isMaterialCard = card.IsMaterial,
        emblemPath = card.Group?.EmblemImagePath,
        themePath = card.Theme?.SmallNameImagePath,
        artistPath = card.Artist?.ArtistNameImagePath,
        emblemPosition = card.ThemeType?.EmblemPosition ?? default,
        themePosition = card.ThemeType?.ThemePosition ?? default,
        namePosition = card.ThemeType?.NamePosition ?? default,
        backgroundPath = card.ThemeType?.BackgroundImagePath,
        backgroundAnimPathList = card.ThemeType?.BackgroundAnimImagePath,
        backgroundAnimTime = card.ThemeType?.AnimationTime ?? 0,
    };

    /// <summary>
    /// Without a ThemeType the tierPath is null. The marks keep their defaults, since they belong
    /// to an item and not to the card.
    /// </summary>
    public static CardSmallView.Params SetCardSmall(CardControl.Data card, CardGrade grade, int level) => new()
    {
        photoPath = card.SmallImagePath,
        tierPath = card.ThemeType?.GetGradeImagePath(grade, TYPE.Small),
        tier = grade,
        level = level,
        isMaterialCard = card.IsMaterial,
    };
}
