namespace Lumora;

/// <summary>Leads to the upgrade of a card, and says what comes next for it.</summary>
public sealed class InvenUpgradeButton : Component
{
    private const int PowerUp = 50404003, GradeUp = 50404004, Highest = 50404006;

    /// <summary>An event helps now.</summary>
    public SceneObject eventMark = null!;

    public void Refresh(InventoryControl.CardItem item)
    {
        Button button = Object.Get<Button>()!;
        eventMark.SetActive(IntensifyEventControl.Current != UpgradeEvent.None);
        button.Interactable = !(item.IsRCard && item.IsMaxLevel);
        ((Text)button.Text!).Value = LocaleControl.GetString(item switch
        {
            { IsRCard: true, IsMaxLevel: true } => Highest,
            { IsMaxLevel: true } => GradeUp,
            _ => PowerUp,
        });
    }
}
