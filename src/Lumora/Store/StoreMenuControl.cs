namespace Lumora;

/// <summary>The menus of the shop. There are none yet.</summary>
public static class StoreMenuControl
{
    public sealed class Data
    {
        /// <summary>The tabs among which this one stands.</summary>
        public int TapGroup => 0;

        public StorePopup.TYPE StoreType => StorePopup.TYPE.None;
    }

    /// <summary>The tabs of the group that was asked for last.</summary>
    public static List<Data> DisplayList { get; } = [];

    public static Data? Find(short code) => null;

    public static void UpdateDisplayList(int tapGroup) { }
}
