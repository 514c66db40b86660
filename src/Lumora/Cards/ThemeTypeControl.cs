using System.Globalization;

namespace Lumora;

/// <summary>The looks of sets: frames for every grade, and what moves behind the card.</summary>
public abstract class ThemeTypeControl : Catalogue<short, ThemeTypeData, ThemeTypeControl.Data>
{
    /// <summary>The sizes of frames.</summary>
    public enum TYPE
    {
        Large,
        Small,
        Collection,

        /// <summary>Not every grade has it.</summary>
        Zoom,
    }

    public sealed class Data : IEntry<ThemeTypeData, Data>
    {
        /// <summary>How the files of the frames end, by grade and size. Some lack a line, and so do the files that players have.</summary>
        private static readonly string[][] Suffixes =
        [
            ["c_l", "_c_s", "_c_c", "_c_z"],
            ["b_l", "b_s", "b_c", "_b_z"],
            ["_a_l", "_a_s", "_a_c", "_a_z"],
            ["_s_l", "_s_s", "_s_c", "_s_z"],
            ["_r_l", "_r_s", "_r_c", "_r_z"],
        ];

        private readonly ThemeTypeData model;
        private readonly WWWFile.DownloadPath[][] frames;

        public Data(ThemeTypeData model)
        {
            this.model = model;
            string[][] urls = [model.gradeC, model.gradeB, model.gradeA, model.gradeS, model.gradeR];
            frames = [.. urls.Zip(Suffixes, (ofGrade, suffixes) => ofGrade.Zip(suffixes,
                (url, suffix) => PathOf(url, AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_GRADE, suffix)).ToArray())];
            EmblemPosition = ToOffset(model.emblemPosition);
            NamePosition = ToOffset(model.namePosition);
            ThemePosition = ToOffset(model.themePosition);
            foreach (WWWFile.DownloadPath frame in frames.SelectMany(static ofGrade => ofGrade.Take((int)TYPE.Zoom)))
                AssetControl.AddDownloadPath(frame);
            AssetControl.AddDownloadPath(BackgroundImagePath);
            foreach (WWWFile.DownloadPath picture in BackgroundAnimImagePath ?? [])
                AssetControl.AddDownloadPath(picture);
        }

        public short Code => model.code;

        // How far they stand from their usual places on a large card.
        public Vector2 EmblemPosition { get; }

        public Vector2 NamePosition { get; }

        public Vector2 ThemePosition { get; }

        public short AnimationCount => model.animationCount ?? 0;

        public double AnimationTime => model.animationTime ?? 0;

        public WWWFile.DownloadPath? BackgroundImagePath =>
            model.backgroundImage.Length == 0 ? null : field ??= PathOf(model.backgroundImage, AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_BG);

        /// <summary>Null for a background that stands still.</summary>
        public List<WWWFile.DownloadPath>? BackgroundAnimImagePath => model.backgroundAnimation.Length == 0 ? null : field ??=
            [.. model.backgroundAnimation.Take(AnimationCount).Select((url, i) => PathOf(url, AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM, $"_{i}"))];

        public static Data Of(ThemeTypeData row) => new(row);

        /// <summary>Null for what is no grade and for a size that the grade lacks.</summary>
        public WWWFile.DownloadPath? GetGradeImagePath(CardGrade grade, TYPE type) => frames.ElementAtOrDefault((int)grade)?.ElementAtOrDefault((int)type);

        private static Vector2 ToOffset(string json)
        {
            JsonPlace place = json.Length == 0 ? default : Json.Read<JsonPlace>(json);
            return new(place.x, place.y);
        }

        private WWWFile.DownloadPath PathOf(string url, string folder, string? suffix = null) =>
            AssetPathControl.ToImagePath(url, folder, Code.ToString(CultureInfo.InvariantCulture), suffix);
    }
}
