namespace Lumora;

/// <summary>What an app store tells about its products. A desktop has none.</summary>
public static class ProductCatalogue
{
    public enum STATE
    {
        None,
        Reading = 101,
        Read = 102,
        Failed = 103,
    }

    public static bool IsAvailable { get; internal set; }

    public static STATE State { get; internal set; }

    public static int SubState { get; internal set; }

    public static int LastError { get; internal set; }

    /// <summary>The reading has come to its end, whatever that was.</summary>
    public static bool IsReadDone => State == STATE.None;

    public static void StartReading(params string[] products) => State = IsAvailable ? STATE.Reading : STATE.Failed;

    /// <summary>Gives a reading up, or takes note of its end.</summary>
    public static void FinishReading() => State = STATE.None;

    /// <summary>The three letters of the currency of a product's price; null when it is not known.</summary>
    public static string? CurrencyOf(string product) => null;
}
