using System.Globalization;

namespace Lumora;

/// <summary>The card packs of each year, and memberships, which have their names and pictures here too.</summary>
public abstract class CardPackYearControl : Catalogue<int, CardPackYearData, CardPackYearControl.Data>
{
    public sealed class Data(CardPackYearData model) : IEntry<CardPackYearData, Data>
    {
        public static Data Of(CardPackYearData row) => new(row);

        public int Code => model.code32;

        public string Name => LocaleControl.GetString(int.Parse(model.name, CultureInfo.InvariantCulture));

        public PaymentCategory Category => model.category;

        /// <summary>The sets whose cards are in it.</summary>
        public int[] ThemeList => field ??= Json.Read<int[]>(model.themeList) ?? [];

        /// <summary>Pictures of one pack, ten and thirty; a membership has only the first.</summary>
        public WWWFile.DownloadPath?[] Icons =>
            field ??= Array.ConvertAll(model.iconExtra, static it => ExtraResourceControl.FindPath(short.Parse(it, CultureInfo.InvariantCulture)));
    }

    /// <summary>The picture of such a pack with so many cards.</summary>
    public static WWWFile.DownloadPath? FindCategoryIconPath(PaymentCategory category, int count)
        => Map.Values.FirstOrDefault(it => it.Category == category)?.Icons.ElementAtOrDefault(count >= 30 ? 2 : count >= 10 ? 1 : 0);
}
