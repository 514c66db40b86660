using System.Globalization;

namespace Lumora;

public abstract partial class CardControl
{
    /// <summary>A card as every screen reads it, whether the player owns it or not.</summary>
    public sealed class Data : IEntry<CardData, Data>, IComparable<Data>
    {
        /// <summary>Where the artist stands who was cut out of the picture.</summary>
        public sealed class ArtistTransform
        {
            public JsonPlace position, scale = new(1, 1, 1);
        }

        private readonly CardData model;

        public Data(CardData model)
        {
            this.model = model;
            if (!IsMaterial)
            {
                Group = GroupControl.Find(model.group);
                Artist = ArtistControl.Find(model.artist);
                Theme = ThemeControl.Find(model.theme);
                ThemeType = Theme is null ? null : ThemeTypeControl.Find(Theme.ThemeTypeCode);
            }
            AssetControl.AddDownloadPath(SmallImagePath);
            AssetControl.AddDownloadPath(LargeImagePath);
        }

        public int Code => model.code32;

        public int GroupCode => model.group;

        public int ArtistCode => model.artist;

        /// <summary>The set.</summary>
        public int ThemeCode => model.theme;

        // Cards that only strengthen others belong to nobody.
        public GroupControl.Data? Group { get; }

        public string GroupName => Group?.Name ?? "";

        public int GroupIndex => Group?.Index ?? 0;

        public ArtistControl.Data? Artist { get; }

        public ThemeControl.Data? Theme { get; }

        public ThemeTypeControl.Data? ThemeType { get; }

        /// <summary>The chance that previews of card packs tell.</summary>
        public double Percentage => model.percentage;

        /// <summary>A ticket can choose it.</summary>
        public bool IsSelectCard => model.isSelect;

        /// <summary>It only strengthens others.</summary>
        public bool IsMaterial => model.material == 1;

        /// <summary>How likely an upgrade with it succeeds, in percent.</summary>
        public short? IntensifyPercentage => model.intensifyPercentage;

        public long StartAt => model.timeStartAt ?? 0;

        public long EndAt => model.timeEndAt ?? 0;

        public long OpeningTime => model.openingTime ?? 0;

        public Term DisplayTerm => field ??= model.ToTerm(5, -5);

        /// <summary>It can be had now. Neither end belongs to the time.</summary>
        public bool WithinPeriod => EndAt == 0 || (TimeControl.RealTimeMs > StartAt && TimeControl.RealTimeMs < EndAt);

        public WWWFile.DownloadPath SmallImagePath => field ??= PathOf(model.cardImageSmall, "_s");

        public WWWFile.DownloadPath LargeImagePath => field ??= PathOf(model.cardImageLarge, "_l");

        /// <summary>The artist without a background.</summary>
        public WWWFile.DownloadPath RemoveImagePath => field ??= PathOf(model.cardImageLargeRemove, "_r");

        public WWWFile.DownloadPath BackdropPath => field ??= PathOf(model.backdropImage, "_back");

        /// <summary>The card over the whole screen; null for one that has no such picture.</summary>
        public WWWFile.DownloadPath? ZoomUpCardImagePath => HasZoomUp(model.zoomUpCardImage) ? field ??= PathOf(model.zoomUpCardImage, "_zui") : null;

        /// <summary>What stands there before the movie begins.</summary>
        public WWWFile.DownloadPath? ZoomUpCardVideoPreviewPath =>
            HasZoomUp(model.zoomUpCardVideoPreview) ? field ??= PathOf(model.zoomUpCardVideoPreview, "_zuvp") : null;

        public WWWFile.DownloadPath? ZoomUpCardVideoPath => HasZoomUp(model.zoomUpCardVideo)
            ? field ??= AssetPathControl.ToVideoReversePath(model.zoomUpCardVideo, AssetPathControl.PATH_FOLDER_VIDEO_CARD, FileName, "_zuv")
            : null;

        public bool ZoomUpImageOn => ZoomUpCardImagePath is not null;

        public bool ZoomUpVideoOn => ZoomUpCardVideoPath is not null;

        public bool ZoomUpVideoPreviewOn => ZoomUpCardVideoPreviewPath is not null;

        public bool ZoomUpCardVideoSound => IsOnOwnStage || (model.zoomUpCardVideoSound ?? true);

        /// <summary>The first grade that may see the movie or the stage, and the text for the others.</summary>
        public CardGrade ZoomUpCardVideoUnlock => (CardGrade)(model.zoomUpCardVideoUnlock ?? (short)CardGrade.R);

        public int ZoomUpCardVideoDes => model.zoomUpCardVideoDes ?? -1;

        /// <summary>What the card shows over the whole screen is on this machine.</summary>
        public bool ZoomUpDataIsInstalled => ZoomUpVideoOn
            ? WWWFile.DownloadPathExists(ZoomUpCardVideoPath) && WWWFile.DownloadPathExists(ZoomUpCardVideoPreviewPath)
            : !ZoomUpImageOn || WWWFile.DownloadPathExists(ZoomUpCardImagePath);

        public bool IsExistRemoveImageFile => WWWFile.DownloadPathExists(RemoveImagePath);

        public ArtistTransform ArtistTrans =>
            field ??= (model.cardImageRemovePosition.Length == 0 ? null : Json.Read<ArtistTransform>(model.cardImageRemovePosition)) ?? new();

        public Vector3 CardAristPosition => ArtistTrans.position.Vector;

        public Vector3 CardAristScale => ArtistTrans.scale.Vector;

        /// <summary>Cards of special sets are seen on a stage of their own instead of over the whole screen.</summary>
        private bool IsOnOwnStage => Theme is { IsSpecialType: true };

        private string FileName => Code.ToString(CultureInfo.InvariantCulture);

        /// <summary>A card of that grade can be seen on the stage of its set.</summary>
        public bool HasStage(CardGrade grade) => IsOnOwnStage && grade <= CardGrade.R && grade >= ZoomUpCardVideoUnlock;

        public static Data Of(CardData row) => new(row);

        /// <summary>By the place of the artist, then by the set.</summary>
        public int CompareTo(Data? other) => other is null ? 1 : ((Artist?.Index ?? 0) - (other.Artist?.Index ?? 0)) * 10_000 + ThemeCode - other.ThemeCode;

        private bool HasZoomUp(string url) => url.Length > 0 && !IsOnOwnStage;

        private WWWFile.DownloadPath PathOf(string url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_CARD, FileName, suffix);
    }
}
