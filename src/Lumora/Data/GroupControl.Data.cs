using System.Globalization;

namespace Lumora;

public abstract partial class GroupControl
{
    /// <summary>One group as every screen reads it.</summary>
    public sealed class Data : IEntry<GroupData, Data>, IComparable<Data>
    {
        private readonly GroupData model;

        public Data(GroupData model)
        {
            this.model = model;
            OrderIndexAlphabet = model.index;
            ArtistList = new ArtistControl.Data?[model.memberCount];
            foreach (ArtistControl.Data artist in ArtistControl.Map.Values.Where(artist => artist.GroupCode == Code))
            {
                if (artist.Index >= 0 && artist.Index < ArtistList.Length)
                    ArtistList[artist.Index] = artist;
                else
                    DebugX.LogError($"The artist {artist.Code} has the place {artist.Index} in a group of {ArtistList.Length}");
            }
            Summary = [.. ArtistList.Select(static artist => artist?.Position).OfType<PositionType>().Distinct().Order()];
        }

        public int Code => model.code32;

        public string Name => LocaleControl.GetName(model.localeName, model.name);

        public string CardGroupName => LocaleControl.GetString(model.cardLocaleName);

        public string ProfileGroupName => LocaleControl.GetString(model.profileGroupName);

        /// <summary>The members by their places in a deck; null for a place that nobody has.</summary>
        public ArtistControl.Data?[] ArtistList { get; }

        public int MemberCount => ArtistList.Length;

        /// <summary>What its members do on the stage, each once.</summary>
        public PositionType[] Summary { get; }

        public int SummaryCount => Summary.Length;

        /// <summary>What statistics call it.</summary>
        public string AnalyticsData => model.analyticsData;

        /// <summary>0 for none.</summary>
        public short MajorGroupCode => model.majorGroupCode ?? 0;

        /// <summary>The place among all emblems; null for a group without one.</summary>
        public short? EmblemIndex => model.emblemIndex;

        public string EmblemBuiltInResId => model.emblemBuiltInResId;

        public GROUP_TYPE? GroupType => model.groupType;

        public short OrderIndexAlphabet { get; internal set; }

        public short OrderIndexDebutDate => model.index2;

        /// <summary>The place in the order that the player chose.</summary>
        public short Index => LoginControl.GroupSorting == 0 ? OrderIndexAlphabet : OrderIndexDebutDate;

        public WWWFile.DownloadPath EmblemImagePath => field ??= PathOf(model.emblemImage, AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM);

        /// <summary>What lies behind its best card in the card book.</summary>
        public WWWFile.DownloadPath BestCardbookImage => field ??= PathOf(model.bestCardbookImage, AssetPathControl.PATH_FOLDER_IMAGE_BESTCARD_BG);

        public Term DisplayTerm => field ??= model.ToTerm(5, -5);

        public bool IsFavorite { get; internal set; }

        /// <summary>How often the player played its songs.</summary>
        public int PlayCount { get; internal set; }

        /// <summary>The same as the server has it; -1 when the group is not among those played often.</summary>
        public int OrderIndexMyOftenPlay { get; internal set; } = -1;

        public static Data Of(GroupData row) => new(row);

        public bool IsDisplayed(DateTime now) => DisplayTerm.Contains(now);

        /// <summary>The artist's place in a deck; -1 for nobody.</summary>
        public int GetArtistIndex(int code) => ArtistControl.Find(code)?.Index ?? -1;

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;

        private WWWFile.DownloadPath PathOf(string url, string folder) =>
            AssetPathControl.ToImagePath(url, folder, Code.ToString(CultureInfo.InvariantCulture));
    }
}
