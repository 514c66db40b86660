using System.Globalization;

namespace Lumora;

/// <summary>The larger units, each with one emblem for all of its groups.</summary>
public abstract class MajorGroupControl : Catalogue<short, MajorGroupData, MajorGroupControl.Data>
{
    public sealed class Data(MajorGroupData model) : IEntry<MajorGroupData, Data>
    {
        public short Code => model.code;

        public string Name => LocaleControl.GetString(model.localeName);

        /// <summary>What statistics call it.</summary>
        public string AnalyticsData => model.analyticsData;

        public WWWFile.DownloadPath EmblemImagePath => field ??=
            AssetPathControl.ToImagePath(model.emblemImage, AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM,
                (MAJOR_EMBLEM_CODE + Code).ToString(CultureInfo.InvariantCulture));

        public static Data Of(MajorGroupData row) => new(row);
    }

    /// <summary>Keeps their emblems apart from those of the groups, which lie in the same folder.</summary>
    public const int MAJOR_EMBLEM_CODE = 100000;

    public static new void Open()
    {
        Catalogue<short, MajorGroupData, Data>.Open();
        foreach (Data group in Map.Values)
            AssetControl.AddDownloadPath(group.EmblemImagePath);
    }
}
