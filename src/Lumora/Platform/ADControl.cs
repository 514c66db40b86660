namespace Lumora;

/// <summary>Rewarded adverts. There are none.</summary>
public static class ADControl
{
    /// <summary>True once after an advert was on the screen.</summary>
    public static bool CheckShowingAd() => false;
}
