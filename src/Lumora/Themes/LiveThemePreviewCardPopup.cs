namespace Lumora;

/// <summary>Shows how the deck of a group looks with its cards of live themes.</summary>
public sealed class LiveThemePreviewCardPopup : Popup<LiveThemePreviewCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public InventoryControl.GroupItem deck = null!;
    }

    /// <summary>The first; others are made like it.</summary>
    public LiveThemeMemberView member = null!;

    /// <summary>What members can do, by <see cref="PositionType"/>.</summary>
    public SceneObject[] summary = [];

    private readonly List<LiveThemeMemberView> members = [];

    protected override void OnBuild()
    {
        base.OnBuild();
        InventoryControl.GroupItem deck = Given.deck;
        if (members.Count == 0)
            members.Add(member);
        while (members.Count < deck.CardItemList.Length)
            members.Add(member.Object.Clone().Get<LiveThemeMemberView>()!);
        foreach ((int place, LiveThemeMemberView it) in members.Index())
        {
            it.Object.SetActive(place < deck.CardItemList.Length);
            if (place < deck.CardItemList.Length)
                it.Show(deck, place);
        }
        for (int position = 0; position < summary.Length; position++)
            summary[position].SetActive(deck.Group?.Summary.Contains((PositionType)position) == true);
    }
}
