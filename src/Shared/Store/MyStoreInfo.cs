namespace Lumora;

/// <summary>What the player's own shop offers today.</summary>
public sealed class MyStoreInfo
{
    /// <summary>Its <see cref="MyStoreInfoData"/>.</summary>
    public short infoDataCode;
    public List<MyStore> storeList = [];

    /// <summary>New lists that the player has taken.</summary>
    public short resetCount;

    public sealed class MyStore
    {
        public long objectID;

        /// <summary>Only a card has one.</summary>
        public int? cardID;

        /// <summary>So many are left.</summary>
        public short availableCount;
        public MyStoreGoods goodsType;

        /// <summary>Its <see cref="MyStoreData"/>.</summary>
        public short myStoreDataCode;
    }
}
