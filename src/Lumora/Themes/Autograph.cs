namespace Lumora;

/// <summary>An artist's signature on a button.</summary>
public static class Autograph
{
    /// <param name="place">Where it stands.</param>
    /// <param name="words">The button's own, whose place it takes.</param>
    /// <param name="signature">Null for none.</param>
    public static void Show(Graphic place, SceneObject words, WWWFile.DownloadPath? signature) => DeliveredPicture.On(place).Show(signature, (isThere, _) =>
    {
        place.Object.SetActive(isThere);
        words.SetActive(!isThere);
    });
}
