using System.Globalization;

namespace Lumora;

/// <summary>The tickets that become a card, one of each kind for each grade.</summary>
public abstract class SelectCardControl : Catalogue<int, SelectCardData, SelectCardControl.Data>
{
    public sealed class Data(SelectCardData model) : IEntry<SelectCardData, Data>
    {
        public static Data Of(SelectCardData row) => new(row);

        public int Code => model.code32;

        /// <summary>Of the card that it becomes.</summary>
        public CardGrade Grade => (CardGrade)model.grade;

        public int Level => model.level;

        /// <summary>As the player holds it.</summary>
        public PaymentCategory Kind => model.Kind;

        /// <summary>So many are used at once.</summary>
        public int Count => model.CountSetting is { } setting ? ConfigControl.GetSafe(1, setting) : 1;

        /// <summary>It can be used now. Neither end belongs to the time.</summary>
        public bool WithinPeriod => (model.timeStartAt ?? 0) < TimeControl.RealTimeMs && TimeControl.RealTimeMs < (model.timeEndAt ?? long.MaxValue);

        /// <summary>What it can become.</summary>
        public IEnumerable<CardControl.Data> CardList => Selectable.Where(it => model.Offers(it.GroupCode));

        public WWWFile.DownloadPath ProductImagePath => field ??=
            AssetPathControl.ToImagePath(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_CARD, Code.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The groups with cards for any ticket.</summary>
    public static HashSet<int> Groups => [.. Selectable.Select(static it => it.GroupCode)];

    private static IEnumerable<CardControl.Data> Selectable => CardControl.Map.Values.Where(static it => it.IsSelectCard && it.WithinPeriod);

    /// <param name="category">The kind, as players hold it.</param>
    /// <param name="code">Which of them: 0 to 4 stand for the grades from R down to C.</param>
    public static Data? Find(PaymentCategory category, int code) => Map.Values.FirstOrDefault(it => it.Kind == category && it.Grade == GradeOf(code));

    /// <summary>What a ticket for one card is good for; null when it cannot be used now.</summary>
    /// <param name="code">Which of them, as the server numbers them.</param>
    public static CardOffer? OfferOf(int code) =>
        Find(PaymentCategory.SELECT_CARD, code) is { WithinPeriod: true } ticket
            ? new([.. ticket.CardList.Order()], ticket.Grade, ticket.Level, IsTicket: true) : null;

    public static CardGrade GradeOf(int code) => code switch
    {
        0 => CardGrade.R,
        1 => CardGrade.S,
        2 => CardGrade.A,
        3 or 13 => CardGrade.B,
        _ => CardGrade.C,
    };
}
