namespace Lumora;

/// <summary>An order or a filter to choose.</summary>
public sealed class FavoriteMusicMenuView : Component, ICell<FavoriteMusicPopup.Menu>
{
    public Text text = null!;
    public SceneObject selectedObj = null!;

    private FavoriteMusicPopup.Menu? menu;

    public void Show(FavoriteMusicPopup.Menu item)
    {
        menu = item;
        text.Value = item.Name;
        selectedObj.SetActive(item.IsChosen);
    }

    /// <summary>Called by the layout.</summary>
    private void OnMenu() => Object.GetInParents<FavoriteMusicPopup>()!.Choose(menu!);
}
