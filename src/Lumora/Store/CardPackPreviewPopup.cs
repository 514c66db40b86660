/*
 * Builds its group tabs once from the given cards, then turns the cards of the chosen tab into
 * heading and card rows for the list. A press on a tab runs OnGroup, which reads the group back
 * from the cell and calls Choose again, so tabs and list change together.
 */
namespace Lumora;

/// <summary>The cards that can come out of a pack, by groups and sets.</summary>
public sealed class CardPackPreviewPopup : Popup<CardPackPreviewPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>In the order in which they are shown.</summary>
        public CardControl.Data[] cards = [];
    }

    public RecyclingList tabs = null!, list = null!;

    private InventoryControl.GroupItem?[] groups = [];

    protected override void OnBuild()
    {
        base.OnBuild();
        // The leading null is the tab for all groups. Codes without a group item drop out at
        // OfType, and codes that share one leave a single tab.
        groups = [null, .. Given.cards.Select(static it => it.GroupCode).Distinct().Select(InventoryControl.GetMajorGroupItem)
            .OfType<InventoryControl.GroupItem>().Distinct()];
        Choose(null, toStart: true);
    }

    private void Choose(InventoryControl.GroupItem? group, bool toStart = false)
    {
        tabs.Show([.. groups.Select(it => new CardPackGroupTab.Entry(it, it == group))], toStart);
        CardPackRowView template = list.Template!.Get<CardPackRowView>()!;
        CardPackRow[] rows = [.. CardPackRow.Of(Given.cards.Where(it =>
            group is null || it.GroupCode == group.GroupCode || group.FindSubGroupItem(it.GroupCode) is not null), template.cards.Length)];
        // Replaced before Show, since the previous delegate still measures the previous rows.
        list.CellSize = i => template.HeightOf(rows[i]);
        list.Show(rows, toStart: true);
    }

    /// <summary>Called by the layout.</summary>
    private void OnGroup(SceneObject pressed)
    {
        InventoryControl.GroupItem? group = pressed.GetInParents<CardPackGroupTab>()!.Group;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Choose(group);
    }
}
