using System.Globalization;

namespace Lumora;

/// <summary>The card packs of each year. Only their codes are read yet.</summary>
public abstract class CardPackYearControl : Catalogue<int, CardPackYearData, CardPackYearControl.Data>
{
    public sealed class Data(CardPackYearData model) : IEntry<CardPackYearData, Data>
    {
        public static Data Of(CardPackYearData row) => new(row);

        public int Code => model.code32;

        public string Name => LocaleControl.GetString(int.Parse(model.name, CultureInfo.InvariantCulture));
    }

    /// <summary>The picture of such a pack with so many cards.</summary>
    public static WWWFile.DownloadPath? FindCategoryIconPath(PaymentCategory category, int count) => null;
}
