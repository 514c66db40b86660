namespace Lumora;

/// <summary>The card that may take the place of the one beside it.</summary>
public sealed class InvenCardEquipView : InvenCardSelectView
{
    public new enum EVENT
    {
        Cancel = 10,
        Equip,
        Intensify,
    }

    public InvenUpgradeButton upgrade = null!;

    private void OnPress(EVENT pressed) => DoEvent(pressed, null);
}
