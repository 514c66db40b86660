namespace Lumora;

/// <summary>Narrows a pack's preview to the cards of one group.</summary>
public sealed class CardPackGroupTab : Component, ICell<CardPackGroupTab.Entry>
{
    /// <param name="Group">Null for all groups.</param>
    /// <param name="IsChosen">Its cards are shown.</param>
    public readonly record struct Entry(InventoryControl.GroupItem? Group, bool IsChosen);

    public GroupView group = null!;
    public SceneObject chosen = null!;

    public InventoryControl.GroupItem? Group { get; private set; }

    public void Show(Entry item)
    {
        Group = item.Group;
        group.Show(item.Group);
        chosen.SetActive(item.IsChosen);
    }
}
