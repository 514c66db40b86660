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

        /// <summary>The kind: "selectTicket", "artistTicket" or "groupTicket".</summary>
        public string CardData => model.cardData;

        public WWWFile.DownloadPath ProductImagePath => field ??=
            AssetPathControl.ToImagePath(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_CARD, Code.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="category">The kind, as players hold it.</param>
    /// <param name="code">Which of them: 0 to 4 stand for the grades from R down to C.</param>
    public static Data? Find(PaymentCategory category, int code)
    {
        string kind = category switch
        {
            PaymentCategory.SELECT_CARD => "selectTicket",
            PaymentCategory.SELECT_ARTIST => "artistTicket",
            PaymentCategory.SELECT_GROUP => "groupTicket",
            _ => "",
        };
        return Map.Values.FirstOrDefault(it => it.CardData == kind && it.Grade == GradeOf(code));
    }

    public static CardGrade GradeOf(int code) => code switch
    {
        0 => CardGrade.R,
        1 => CardGrade.S,
        2 => CardGrade.A,
        3 or 13 => CardGrade.B,
        _ => CardGrade.C,
    };
}
