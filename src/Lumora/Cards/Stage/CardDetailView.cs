/*
 * Fills in the words and the background of a stage at once, leaves the pictures to LiveCard, and
 * keeps the front hidden until it hears that all of them are there.
 */
namespace Lumora;

/// <summary>A card on its stage, which moves a little with it.</summary>
public sealed class CardDetailView : SceneView
{
    /// <summary>Pixels for each degree.</summary>
    private const float SpaceStep = 1.2f;

    public LiveCard card = null!;
    public CanvasNode spaceTrans = null!;
    public Box background = null!;
    public Emblem emblem = null!;
    public Text groupName = null!, artistName = null!, themeName = null!;

    /// <summary>Everything but the stage.</summary>
    public CanvasGroup front = null!;

    public void Show(CardControl.Data data, CardGrade grade, Action<bool> done)
    {
        front.Alpha = 0;
        background.Fill = (Color)(data.Theme?.SpecialType?.BackgroundColor ?? default);
        emblem.UpdateEmblem(data.Group?.EmblemImagePath);
        groupName.Value = data.GroupName;
        artistName.Value = data.Artist?.Name ?? "";
        themeName.Value = data.Theme?.Name ?? "";
        card.Show(data, grade, isThere =>
        {
            // If a picture is missing the front stays hidden, yet the card rises and the caller is
            // told.
            front.Alpha = isThere ? 1 : 0;
            card.Rise();
            done(isThere);
        });
    }

    /// <summary>
    /// Moves against the card: 10 degrees to the right shift the space 12 pixels to the left.
    /// </summary>
    protected override void LateUpdate() => spaceTrans.AnchoredPosition = -SpaceStep * card.Angles;

    private void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);
}
