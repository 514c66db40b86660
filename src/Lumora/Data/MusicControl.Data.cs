namespace Lumora;

public abstract partial class MusicControl
{
    /// <summary>One song as every screen reads it.</summary>
    public sealed class Data(MusicData model) : IEntry<MusicData, Data>
    {
        public static Data Of(MusicData row) => new(row);

        private WWWFile.DownloadPath? sound, preview;
        private readonly WWWFile.DownloadPath?[] charts = new WWWFile.DownloadPath?[3];

        public short Code => model.code;

        public string MusicName => LocaleControl.GetName(model.localeName, Info?.Title);

        public string DisplayGroupName => LocaleControl.GetName(model.localeDisplayGroupName, Info?.Group);

        /// <summary>Tempo, length, levels and numbers of notes; only songs that come with the program tell them.</summary>
        public SongInfo? Info => model.info;

        /// <summary>The picture of the album, as layouts name art.</summary>
        public string Cover => $"covers/{Code}";

        /// <summary>The sign of the group, as layouts name art.</summary>
        public string Emblem => $"emblems/{Info?.Emblem ?? "star"}";

        public int GroupCode => model.group;

        public GroupControl.Data? Group => GroupControl.Find(model.group);

        /// <summary>Closed until it, or its linked song, was cleared.</summary>
        public bool IsLocked => model.isLocked;

        /// <summary>Whose result unlocks this one too.</summary>
        public Data? Link => model.linkedMusic is { } code ? GetData(code) : null;

        /// <summary>The song that comes before this one.</summary>
        public Data? PriorMusic => model.priorMusic is { } code ? GetData(code) : null;

        public bool IsMultiTempo => model.isMultiTempo;

        public float CardRotation => model.cardRotation;

        public float OneStarMaxMiss => model.oneStarMaxMiss;

        public float TwoStarMaxMiss => model.twoStarMaxMiss;

        public float ThreeStarMaxMiss => model.threeStarMaxMiss;

        public int MyrecordQualifyingScore => model.myrecordQualifyingScore;

        public int WorldrecordQualifyingScore => model.worldrecordQualifyingScore;

        /// <summary>Percentage that plays of these days earn on top: no anniversary is known yet.</summary>
        public double TimeAnniversaryBonusValue => 0;

        public WWWFile.DownloadPath SoundDownloadPath => sound ??= new(WWWFile.TYPE.Bytes, model.sound);

        public WWWFile.DownloadPath SoundPreviewDownloadPath => preview ??= new(WWWFile.TYPE.Bytes, model.previewSound);

        /// <summary>The chart of a difficulty.</summary>
        public WWWFile.DownloadPath SeqDownloadPath(Difficult difficult) => charts[(int)difficult] ??= new(WWWFile.TYPE.Bytes, difficult switch
        {
            Difficult.EASY => model.seqEasy,
            Difficult.NORMAL => model.seqNormal,
            _ => model.seqHard,
        });

        /// <summary>All files that a play of that difficulty needs are there.</summary>
        public bool IsInstalled(Difficult difficult) =>
            WWWFile.DownloadPathExists(SoundDownloadPath) && WWWFile.DownloadPathExists(SeqDownloadPath(difficult));
    }
}
