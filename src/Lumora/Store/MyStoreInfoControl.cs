namespace Lumora;

/// <summary>The periods of the player's own shop, and what it offers to this player until it changes.</summary>
public abstract class MyStoreInfoControl : Catalogue<short, MyStoreInfoData, MyStoreInfoControl.Data>
{
    public sealed class Data(MyStoreInfoData model) : IEntry<MyStoreInfoData, Data>
    {
        public static Data Of(MyStoreInfoData row) => new(row);

        public short Code => model.code;

        /// <summary>So many new lists a day can be had.</summary>
        public short Resetlimited => model.resetlimited;

        /// <summary>How the shop works.</summary>
        public string DescLocale => LocaleControl.GetString((int)model.descLocale);

        public DateTime EndTime => model.timeEndAt?.MsToDateTime() ?? DateTime.MaxValue;

        /// <param name="resetCount">New lists that the player has taken; the last price stays.</param>
        public StoreBuyPopup.Price GetResetPagePrice(int resetCount)
        {
            int step = Math.Clamp(resetCount, 0, MyStoreInfoData.Steps - 1);
            return new(GoodsCodes.KindOfItem(model.resetPaymentType[step]), model.resetPrice[step]);
        }
    }

    /// <summary>The period that runs; null while the shop is closed.</summary>
    public static Data? DisplayData => Current(TimeControl.CurrentTime).FirstOrDefault();

    /// <summary>What the player is offered; null until the server has told it.</summary>
    public static MyStoreInfo? Info { get; private set; }

    /// <summary>From then on there are other offers.</summary>
    public static DateTime RefreshTime { get; private set; }

    /// <summary>In the last minute before that nobody can take a new list.</summary>
    public static bool IsResetClosed => TimeControl.CurrentTime.AddMinutes(1) >= RefreshTime;

    /// <summary>New lists that can still be had.</summary>
    public static int RemainCount => Math.Max((DisplayData?.Resetlimited ?? 0) - (Info?.resetCount ?? 0), 0);

    /// <summary>The player has not seen these offers yet.</summary>
    public static bool IsNew { get; set; }

    /// <summary>What is known has to be asked for again.</summary>
    public static bool IsItemRefreshTime => Info is null || TimeControl.CurrentTime >= RefreshTime || Info.infoDataCode != DisplayData?.Code;

    public static void Forget() => (Info, RefreshTime, IsNew) = (null, default, false);

    /// <summary>Fetches what the player is offered.</summary>
    public static void GetMyStoreInfo(Action<int>? callback)
    {
        if (DisplayData is null)
        {
            UserControl.ProgressMyStoreCode = -1;
            callback?.Invoke(ResponseCode.NOT_AVAILABLE_MYSTORE);
            return;
        }
        Store.getMyStoreInfo((handle, info) =>
        {
            if (info is not null && Find(info.infoDataCode) is null)
                callback?.Invoke(ResponseCode.NOT_AVAILABLE_MYSTORE);
            else
            {
                if (info is not null)
                    SetInfo(info);
                callback?.Invoke(handle.code);
            }
        });
    }

    /// <summary>Fetches it when other offers have come since; null for nothing new.</summary>
    public static Flow<int>? Renew() => IsItemRefreshTime && DisplayData is not null ? LoadingIndicator.While(Flow.Of<int>(GetMyStoreInfo)) : null;

    /// <summary>The player has taken a new list, which keeps its order.</summary>
    public static void SetItemsRefresh(MyStoreInfo info)
    {
        Take(info);
        Announce();
    }

    private static void SetInfo(MyStoreInfo info)
    {
        info.storeList = [.. info.storeList.OrderBy(static it => it.goodsType == MyStoreGoods.RandomBox)];
        Take(info);
        if (UserControl.ProgressMyStoreCode == info.infoDataCode && UserControl.MyStoreRefreshTime.Date == TimeControl.CurrentTime.Date)
            return;
        UserControl.ProgressMyStoreCode = info.infoDataCode;
        Announce();
    }

    private static void Take(MyStoreInfo info)
    {
        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1), end = Find(info.infoDataCode)?.EndTime ?? midnight;
        (Info, RefreshTime) = (info, end < midnight ? end : midnight);
    }

    private static void Announce()
    {
        IsNew = true;
        UserControl.MyStoreRefreshTime = TimeControl.CurrentTime;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.store.refreshmenuItems", null);
    }
}
