using System.Globalization;

namespace Lumora;

/// <summary>The stages on which the cards of special sets are seen.</summary>
public abstract class SpecialTypeDataControl : Catalogue<short, SpecialTypeData, SpecialTypeDataControl.Data>
{
    public sealed class Data(SpecialTypeData model) : IEntry<SpecialTypeData, Data>
    {
        private static readonly string[] Suffixes = ["c", "b", "a", "s", "r"];

        private readonly WWWFile.DownloadPath?[] grades = new WWWFile.DownloadPath?[Suffixes.Length];

        public static Data Of(SpecialTypeData row) => new(row);

        public short Code => model.code;

        public Color32 BackgroundColor => KilnExtension.ToColor32(model.bgColor);

        /// <summary>What lies behind the card.</summary>
        public WWWFile.DownloadPath AssetBundle =>
            field ??= AssetPathControl.ToImagePath(model.assetBundleKiln, AssetPathControl.PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_SPACE, FileName);

        private string FileName => Code.ToString(CultureInfo.InvariantCulture);

        /// <summary>What the grade adds to the frame; that of the lowest one for what is no grade.</summary>
        public WWWFile.DownloadPath GetGradePath(CardGrade grade)
        {
            int index = grade is > CardGrade.C and <= CardGrade.R ? (int)grade : 0;
            string[] urls = [model.specialGradeC, model.specialGradeB, model.specialGradeA, model.specialGradeS, model.specialGradeR];
            return grades[index] ??= AssetPathControl.ToImagePath(urls[index], AssetPathControl.PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_GRADE, FileName,
                Suffixes[index]);
        }

        /// <summary>What a card of that grade still lacks on this machine.</summary>
        public List<WWWFile.DownloadPath> GetNeedResourceList(CardGrade grade) =>
            [.. new[] { AssetBundle, GetGradePath(grade) }.Where(static path => !WWWFile.DownloadPathExists(path))];
    }
}
