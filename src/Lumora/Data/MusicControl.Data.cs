using System.Globalization;

namespace Lumora;

public abstract partial class MusicControl
{
    /// <summary>One song as every screen reads it.</summary>
    public sealed partial class Data(MusicData model) : IEntry<MusicData, Data>
    {
        private static readonly string[] ChartSuffixes = ["_4", "_7", "_13"];

        private readonly WWWFile.DownloadPath?[] charts = new WWWFile.DownloadPath?[ChartSuffixes.Length];

        public short Code => model.code;

        public string MusicName => LocaleControl.GetName(model.localeName, Info?.Title);

        public string DisplayGroupName => LocaleControl.GetName(model.localeDisplayGroupName, Info?.Group);

        public string AlbumName => LocaleControl.GetString(model.albumName);

        public short TrackNumber => model.trackNumber;

        /// <summary>Tempo, length, levels and numbers of notes; only songs that come with the program tell them.</summary>
        public SongInfo? Info => infos.GetValueOrDefault(Code);

        /// <summary>The picture of the album, as layouts name art.</summary>
        public string Cover => $"covers/{Code}";

        /// <summary>The sign of the group, as layouts name art.</summary>
        public string Emblem => $"emblems/{Info?.Emblem ?? "star"}";

        public int GroupCode => model.group;

        public GroupControl.Data? Group => GroupControl.Find(model.group);

        public string Composer => model.composer;

        /// <summary>One empty name for a song that names nobody.</summary>
        public string[] Composers => field ??= model.composer.Split(',');

        public bool IsCollaborationComposed => Composers.Length > 1;

        public bool IsSoloComposed => Composers.Length == 1;

        /// <summary>Closed until it, or its linked song, was cleared.</summary>
        public bool IsLocked => model.isLocked;

        /// <summary>No list has it.</summary>
        public bool IsHidden => model.isHidden;

        /// <summary>The player may see it in lists.</summary>
        public bool IsShown => !IsHidden && ZRT.IsSongDisplayedInRegion(model.RegionMask);

        /// <summary>Whose result unlocks this one too.</summary>
        public Data? Link => model.linkedMusic is { } code ? GetData(code) : null;

        /// <summary>-1 for none.</summary>
        public short PriorMusicCode => model.priorMusic ?? -1;

        /// <summary>The song that comes before this one.</summary>
        public Data? PriorMusic => GetData(PriorMusicCode);

        /// <summary>Its places among all songs: as the newest come, by difficulty and by name.</summary>
        public short Index => model.index;

        public short IndexDifficulty => model.index2;

        public short IndexAlphabet
        {
            get => model.indexAlphabet;
            internal set => model.indexAlphabet = value;
        }

        /// <summary>Numbers; the first one sorts.</summary>
        public string[] MusicType => field ??= model.musicType.Split(',');

        /// <summary>Milliseconds since 1970; 0 when it is unknown.</summary>
        public long ReleaseDate => model.releaseDate ?? 0;

        /// <summary>What statistics call it.</summary>
        public string AnalyticsData => model.analyticsData;

        public bool IsFavorite { get; internal set; }

        /// <summary>How often the player played it.</summary>
        public int PlayCount { get; internal set; }

        /// <summary>Counts of the server; -1 while it has none: plays of this player and of everybody, and who likes it best.</summary>
        public int IndexMyOftenPlay { get; internal set; } = -1;

        public int IndexWorldOftenPlay { get; internal set; } = -1;

        public int IndexWorldFavorateCount { get; internal set; } = -1;

        public bool IsMultiTempo => model.isMultiTempo;

        public float CardRotation => model.cardRotation;

        public float OneStarMaxMiss => model.oneStarMaxMiss;

        public float TwoStarMaxMiss => model.twoStarMaxMiss;

        public float ThreeStarMaxMiss => model.threeStarMaxMiss;

        /// <summary>0 to 3, by the part of the notes that was missed.</summary>
        public int StarsFor(int missed, int notes) => model.StarsFor(missed, notes);

        public int MyrecordQualifyingScore => model.myrecordQualifyingScore;

        public int WorldrecordQualifyingScore => model.worldrecordQualifyingScore;

        /// <summary>The first seasons asked for a score to be counted at all.</summary>
        public bool CanBeWorldRecord(int score) => score >= model.worldrecordQualifyingScore
            || !DateTime.TryParse(ConfigControl.GetSafe("", GameConfig.WORLDRECORD_VER), CultureInfo.InvariantCulture, out DateTime end)
            || TimeControl.CurrentTime >= end;

        /// <summary>The player's record meets the goal of the month.</summary>
        public bool IsAchievement => RecordControl.IsAchievement(Code);

        public Color32 AlbumColorBg { get; } = ToColor(model.albumBgColor);

        public Color32 AlbumColorFont { get; } = ToColor(model.albumFontColor);

        public WWWFile.DownloadPath AlbumImagePath => field ??= AssetPathControl.ToImagePath(model.album, AssetPathControl.PATH_FOLDER_IMAGE_ALBUM, FileName);

        public WWWFile.DownloadPath ImagePath => field ??= AssetPathControl.ToImagePath(model.image, AssetPathControl.PATH_FOLDER_IMAGE_MUSIC, FileName);

        public WWWFile.DownloadPath SoundDownloadPath => field ??= AssetPathControl.ToSoundPath(model.sound, AssetPathControl.PATH_FOLDER_SOUND, FileName);

        public WWWFile.DownloadPath SoundPreviewDownloadPath =>
            field ??= AssetPathControl.ToSoundPath(model.previewSound, AssetPathControl.PATH_FOLDER_SOUND_PREVIEW, FileName);

        /// <summary>All that a play needs, whatever its difficulty. Songs that come with the program have their picture elsewhere.</summary>
        public List<WWWFile.DownloadPath> Files =>
        [
            .. model.image.Length > 0 ? [ImagePath] : Array.Empty<WWWFile.DownloadPath>(),
            SoundDownloadPath,
            .. Enum.GetValues<Difficult>().Select(SeqDownloadPath),
        ];

        /// <summary>All files that a play needs are there, whatever its difficulty.</summary>
        public bool IsInstalledAll => Files.TrueForAll(static file => WWWFile.DownloadPathExists(file));

        private string FileName => Code.ToString(CultureInfo.InvariantCulture);

        public static Data Of(MusicData row) => new(row);

        public bool IsContainsComposer(string name) => name.Length > 0 && Composers.Contains(name);

        /// <summary>Regions in which the song is not shown.</summary>
        public string GetRegionMask() => model.RegionMask;

        /// <summary>The chart of a difficulty.</summary>
        public WWWFile.DownloadPath SeqDownloadPath(Difficult difficult) => charts[(int)difficult] ??= AssetPathControl.ToSeqPath(difficult switch
        {
            Difficult.EASY => model.seqEasy,
            Difficult.NORMAL => model.seqNormal,
            _ => model.seqHard,
        }, AssetPathControl.PATH_FOLDER_SEQ, FileName, ChartSuffixes[(int)difficult]);

        /// <summary>All files that a play of that difficulty needs are there. Songs that come with the program have their picture elsewhere.</summary>
        public bool IsInstalled(Difficult difficult) => (model.image.Length == 0 || WWWFile.DownloadPathExists(ImagePath))
            && WWWFile.DownloadPathExists(SoundDownloadPath) && WWWFile.DownloadPathExists(SeqDownloadPath(difficult));

        private static Color32 ToColor(string text) => text.Length == 0 ? default : KilnExtension.ToColor32(text);
    }
}
