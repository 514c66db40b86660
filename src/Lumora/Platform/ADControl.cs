namespace Lumora;

/// <summary>Rewarded adverts. There are none.</summary>
public static class ADControl
{
    /// <summary>There is something to be had for it now.</summary>
    public static bool IsEnabled(ADType type) => false;

    /// <summary>True once after an advert was on the screen.</summary>
    public static bool CheckShowingAd() => false;
}
