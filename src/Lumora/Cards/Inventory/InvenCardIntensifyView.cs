using System.Globalization;

namespace Lumora;

/// <summary>What the player uses up for a card, how likely it helps, and what it costs.</summary>
public sealed class InvenCardIntensifyView : View
{
    public enum EVENT
    {
        /// <summary>The argument is its place.</summary>
        Material,
        Recommend,
        Try,
    }

    private const int FromList = 50503006, TwinNeeded = 50503007;
    private const float ShortAlpha = 0.45f;

    public InvenMaterialView[] materials = [];
    public Text count = null!, chance = null!, price = null!;

    /// <summary>By <see cref="IntensifyOffer.CHANCE"/>.</summary>
    public Color[] chanceColors = [];

    /// <summary>Of a price that the player can pay, and of one that he can't.</summary>
    public Color[] priceColors = [];
    public Button btnTry = null!;

    /// <summary>What the card may become, or a word on how to begin.</summary>
    public LevelRiseView preview = null!;
    public Text hint = null!;

    /// <param name="offer">The card with what was chosen for it.</param>
    /// <param name="room">How many can be chosen.</param>
    public void Refresh(IntensifyOffer offer, int room)
    {
        for (int i = 0; i < materials.Length; i++)
            materials[i].Show(offer.Materials.ElementAtOrDefault(i), isEnabled: i < room);
        count.Value = $"{offer.Materials.Count} / {room}";
        chance.Value = offer.ChanceText;
        chance.Color = chanceColors[(int)offer.Chance];
        price.Value = offer.Price.ToString("#,0", CultureInfo.InvariantCulture);
        price.Color = priceColors[offer.IsAffordable ? 0 : 1];
        btnTry.Interactable = offer.Materials.Count > 0;
        // It still says what is missing, and leads to it.
        btnTry.Object.Get<CanvasGroup>()!.Alpha = offer.IsAffordable ? 1 : ShortAlpha;
        preview.Object.SetActive(offer.Materials.Count > 0);
        hint.Object.SetActive(offer.Materials.Count == 0);
        hint.Value = offer is { IsGradeUp: true, Card: { } grown }
            ? string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(TwinNeeded), grown.Card?.Artist?.Name, grown.Grade, grown.Level)
            : LocaleControl.GetString(FromList);
        if (offer is { Card: { } card, Best: { } best })
            preview.Show(offer, card, best);
    }

    // Called by the layout.
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);
}
