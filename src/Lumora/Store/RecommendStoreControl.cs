namespace Lumora;

/// <summary>What the shop recommends. Nothing is on offer yet.</summary>
public abstract class RecommendStoreControl : Catalogue<short, RecommendStoreData, RecommendStoreControl.Data>
{
    public sealed class Data(RecommendStoreData model) : IEntry<RecommendStoreData, Data>
    {
        public static Data Of(RecommendStoreData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>The offers of this moment.</summary>
    public static List<Data> DisplayList { get; } = [];

    public static void UpdateDisplayList() { }
}
