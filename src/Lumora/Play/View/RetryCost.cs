namespace Lumora;

/// <summary>The ticket that a new start takes, and how many of them the player has.</summary>
public sealed class RetryCost : Component
{
    public Image icon = null!;
    public Text held = null!;
    public Color heldColor, noneColor;

    public void Show(int count, bool isMic)
    {
        icon.Sprite = VectorArt.Get(isMic ? "icons/mic" : "icons/headphone");
        held.Value = string.Format(LocaleControl.GetString(91000003), count);
        held.Color = count > 0 ? heldColor : noneColor;
    }
}
