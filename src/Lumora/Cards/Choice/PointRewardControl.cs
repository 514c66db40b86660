namespace Lumora;

/// <summary>What points for bought card packs come to, and how many the player has saved.</summary>
public abstract class PointRewardControl : Catalogue<short, PointRewardData, PointRewardControl.Data>
{
    public sealed class Data(PointRewardData model) : IEntry<PointRewardData, Data>
    {
        public static Data Of(PointRewardData row) => new(row);

        public short Code => model.code;

        public int PointMaximum => model.pointMaximum;

        public string RewardName => LocaleControl.GetString(model.rewardName);

        /// <summary>A text code.</summary>
        public int Description => model.description;

        public Color PointColor => Color32.TryParse($"#{model.pointColor}", out Color32 color) ? color : Color.White;

        public DateTime? EndAt => model.timeEndAt?.MsToDateTime();

        public int Point => Points.GetValueOrDefault(Code);

        /// <summary>There are enough points for it.</summary>
        public bool IsReached => Point >= PointMaximum;

        /// <summary>A card to choose; null for other rewards.</summary>
        public EventCardSelectContext? Offer => model.Offer;
    }

    private static Dictionary<short, int> Points { get; set; } = [];

    /// <summary>Those of this moment.</summary>
    public static List<Data> DisplayList => [.. Current(TimeControl.CurrentTime)];

    /// <summary>Takes what the server has counted.</summary>
    public static void SetPointRewardInfo(IEnumerable<PointRewardInfo> points) =>
        Points = points.ToDictionary(static it => it.pointDataCode, static it => it.point);

    public static new void Close()
    {
        Catalogue<short, PointRewardData, Data>.Close();
        Points = [];
    }
}
