using System.Globalization;

namespace Lumora;

/// <summary>The cards that events let players choose.</summary>
public abstract class EventSelectCardControl : Catalogue<int, EventSelectCardData, EventSelectCardControl.Data>
{
    public sealed class Data(EventSelectCardData model) : IEntry<EventSelectCardData, Data>
    {
        public static Data Of(EventSelectCardData row) => new(row);

        public int Code => model.code32;

        public string Name => LocaleControl.GetString(model.name);

        public string Description => model.description is { } text ? LocaleControl.GetString(text) : "";

        public WWWFile.DownloadPath ProductImagePath => field ??=
            AssetPathControl.ToImagePath(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_EVENTCARD, Code.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>What the server has offered last, in answer to a message that was taken.</summary>
    public static EventCardSelectContext? Context { get; set; }

    public static CardOffer? Offer => Context is { } offer ? OfferOf(offer) : null;

    /// <summary>The cards of an offer which can be had now; those of a set stand together.</summary>
    public static CardOffer OfferOf(EventCardSelectContext offer) => new(
    [
        .. from card in CardControl.Map.Values
           where !card.IsMaterial && card.WithinPeriod && offer.Allows(card.GroupCode, card.ThemeCode, card.ArtistCode, card.Code)
           where card.Theme is { } set && (offer.groupLimited || !set.IsLimitedTheme)
           where card.ArtistCode != ArtistControl.SpecialArtistCode || !ThemeControl.SpecialSetList.Contains(card.ThemeCode)
           orderby card.ThemeCode, card.Artist?.Index
           select card,
    ], (CardGrade)offer.grade, Name: Find(offer.itemCode)?.Name ?? "", Description: Find(offer.itemCode)?.Description ?? "");

    public static new void Close()
    {
        Catalogue<int, EventSelectCardData, Data>.Close();
        Context = null;
    }
}
