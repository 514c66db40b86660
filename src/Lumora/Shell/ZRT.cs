using System.Collections;

namespace Lumora;

/// <summary>The market that the player is in: some songs and events are shown in some of them only.</summary>
public static class ZRT
{
    public const string RegionJapan = "jaJP", RegionKorea = "koKR", RegionTaiwan = "zhTW", RegionOther = "Other";
    public const string JapanRegionCode = "JPY", KoreaRegionCode = "KRW", TaiwanRegionCode = "TWD";

    private static string myRegion = RegionOther;

    /// <summary>Raised to stop the checks that run.</summary>
    public static int Generation { get; set; }

    /// <summary>Set while a check runs; whoever started it clears it.</summary>
    public static bool RegionCheckActive { get; set; }

    /// <summary>The store is being read.</summary>
    public static bool IsRunning { get; private set; }

    public static string MyRegion() => myRegion;

    public static void SetMyRegion(string newRegion) => myRegion = newRegion;

    public static bool IsTaiwan() => myRegion == RegionTaiwan;

    /// <param name="songTag">The regions in which the song is hidden.</param>
    public static bool IsSongDisplayedInRegion(string? songTag) => string.IsNullOrEmpty(songTag) || !songTag.Contains(myRegion);

    /// <summary>The region whose currency the store shows for a product.</summary>
    public static void DoRegionCheck(string SKU)
    {
        string? currency = ProductCatalogue.CurrencyOf(SKU);
        FirebaseControl.SetKeyValue("Region", currency ?? "");
        myRegion = currency switch
        {
            JapanRegionCode => RegionJapan,
            KoreaRegionCode => RegionKorea,
            TaiwanRegionCode => RegionTaiwan,
            _ => RegionOther,
        };
    }

    /// <summary>Cancelled when the store closes or a newer check begins.</summary>
    public static CancellableSignal GenerateSignal()
    {
        int generation = Generation;
        return new CancellableSignal(() => !ProductCatalogue.IsAvailable || generation != Generation);
    }

    /// <summary>The task of one check; the callback gets whether the product could be read.</summary>
    public static IEnumerator OnStartReadProductInfoRegionCheckTask(string SKU, CancellableSignal? signal, float timeout, Action<bool> callback)
    {
        RegionCheckActive = true;
        bool? isExcept = null;
        StartReadProductInfoRegionCheck(SKU, timeout, result => isExcept = result);
        while (isExcept is null && !CancellableSignal.IsCanceled(signal))
            yield return null;
        if (!CancellableSignal.IsCanceled(signal))
            callback(isExcept == false);
    }

    /// <summary>The callback gets whether the reading failed.</summary>
    public static void StartReadProductInfoRegionCheck(string SKU, float timer, Action<bool> callback)
    {
        if (!ProductCatalogue.IsAvailable)
        {
            Report("ZRT_STORE_NOT_AVAILABLE");
            callback(true);
            return;
        }
        IsRunning = true;
        ProductCatalogue.StartReading(SKU);
        CoroutineTaskManager.AddTask(DoReadProductInfoRegionCheck(SKU, GenerateSignal(), timer, callback));
    }

    public static IEnumerator DoReadProductInfoRegionCheck(string SKU, CancellableSignal? signal, float timer, Action<bool> callback)
    {
        double start = Clock.RealTime;
        bool isExcept = false;
        while (!ProductCatalogue.IsReadDone)
        {
            bool isTimeout = timer > 0 && Clock.RealTime - start >= timer;
            if (ProductCatalogue.State != ProductCatalogue.STATE.Reading || isTimeout)
            {
                isExcept = ProductCatalogue.State != ProductCatalogue.STATE.Read;
                if (isExcept)
                    Report(isTimeout ? "ZRT_READ_PRODUCT_TIMEOUT" : "ZRT_READ_PRODUCT_EXCEPT_STATE");
                ProductCatalogue.FinishReading();
            }
            yield return null;
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        IsRunning = false;
        callback(isExcept);
    }

    private static void Report(string name)
    {
        FirebaseControl.Log($"STATE:{(int)ProductCatalogue.State}, SUBSTATE:{ProductCatalogue.SubState}, ERROR:{ProductCatalogue.LastError}");
        FirebaseControl.RecordCustomException("StoreError", name, Environment.StackTrace);
    }
}
