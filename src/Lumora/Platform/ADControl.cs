namespace Lumora;

/// <summary>Free gifts, each of which comes again after some hours. No advert has to be watched for them.</summary>
public static class ADControl
{
    private static Dictionary<ADType, ADInfo> Map { get; set; } = [];

    /// <summary>The server has told of them.</summary>
    public static bool IsKnown => Map.Count > 0;

    /// <summary>Fetches when there is something again.</summary>
    public static void GetAdminInfo(Action<int>? callback) => Promotion.getAdminInfo((handle, gifts) =>
    {
        if (gifts is not null)
            Map = gifts.ToDictionary(static it => (ADType)it.code);
        callback?.Invoke(handle.code);
    });

    public static void Close() => Map = [];

    /// <summary>There is something now and then, though perhaps not at this moment.</summary>
    public static bool IsOffered(ADType type) => Map.GetValueOrDefault(type) is { isEnable: true };

    /// <summary>There is something to be had now.</summary>
    public static bool IsEnabled(ADType type) => IsOffered(type) && RemainingTime(type) <= TimeControl.CurrentTime;

    /// <summary>The shop has something for nothing now.</summary>
    public static bool HasStoreGift => IsEnabled(ADType.Lobby) || IsEnabled(ADType.NormalCardPack) || IsEnabled(ADType.PremiumCardPack);

    /// <summary>When there is something again, by the server's clock.</summary>
    public static DateTime RemainingTime(ADType type) =>
        Map.TryGetValue(type, out ADInfo? gift) ? gift.dateTime.MsToDateTime().AddHours(gift.coolTimeHour) : DateTime.MinValue;

    /// <summary>The server has given it with the answer to another call.</summary>
    public static void SetTaken(ADType type)
    {
        if (Map.TryGetValue(type, out ADInfo? gift))
            gift.dateTime = TimeControl.CurrentTimeMs;
    }
}
