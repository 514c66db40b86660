/*
 * Shows one menu as a row and keeps it in Menu, which StorePopup reads when the row is pressed; a
 * chosen row turns white and drops its new mark.
 */
namespace Lumora;

/// <summary>A menu of the shop, within its group.</summary>
public sealed class StoreMenuItemView : Component
{
    public Text title = null!;
    public SceneObject chosenBox = null!, newMark = null!;

    public StoreMenuControl.Data Menu { get; private set; } = null!;

    public void Show(StoreMenuControl.Data menu, bool isChosen)
    {
        Menu = menu;
        title.Value = menu.TapName;
        title.Color = isChosen ? Color.White : title.Color with { A = 0.75f };
        chosenBox.SetActive(isChosen);
        newMark.SetActive(!isChosen && menu.IsNew);
    }
}
