namespace Lumora;

/// <summary>The menus of the shop. There are none yet.</summary>
public abstract class StoreMenuControl : Catalogue<short, StoreMenuData, StoreMenuControl.Data>
{
    public sealed class Data(StoreMenuData model) : IEntry<StoreMenuData, Data>
    {
        public static Data Of(StoreMenuData row) => new(row);

        public short Code => model.code;

        /// <summary>The tabs among which this one stands.</summary>
        public int TapGroup => 0;

        public StorePopup.TYPE StoreType => StorePopup.TYPE.None;
    }

    /// <summary>The tabs of the group that was asked for last.</summary>
    public static List<Data> DisplayList { get; } = [];

    public static void UpdateDisplayList(int tapGroup) { }
}
