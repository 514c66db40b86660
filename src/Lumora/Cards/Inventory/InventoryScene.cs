using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>Drives the inventory: the player looks at a deck and all cards, at one card, at two that are compared, or strengthens one.</summary>
public partial class InventoryScene : Scene
{
    public enum STATE
    {
        /// <summary>A deck and all cards.</summary>
        Default = 5,

        /// <summary>One card, and the others of its artist.</summary>
        Main,

        /// <summary>The card of a deck, and another that may take its place.</summary>
        Equip,

        /// <summary>A card that is to become better, and those that can be used up for it.</summary>
        Intensify,
    }

    private InventoryView view = null!;

    /// <summary>Whose place in the deck the player works on.</summary>
    private ArtistControl.Data? selectedArtistData;

    /// <summary>The card that is looked at, or null for a place without one.</summary>
    private CardItem? selectedCardItem;

    /// <summary>The card that may take its place.</summary>
    private CardItem? equippedCardItem;

    public override void OnOpen()
    {
        UserControl.OpenGuest();
        Capabilities.Add(TopViewControl.Capability, "");
        BgmPlayer.PlaySingle(AssetControl.BGM_INVENTORY);
        view = (InventoryView)SceneViewComponent!;
        Fade.Close();
        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        BindButtons();
        ListenForChanges();
        InventoryControl.UpdateDisplayGroupList(true);
        ShowCount();
        view.groupView.SetData(InventoryControl.DisplayGroupList);
        SetStateDefault(isReload: true);
        RestoreSelection();
        HelpAssist.Open(HelpControl.STATE.Card, ServerNoticeControl.StartServerNotice);
    }

    public override void OnClose()
    {
        ClearMaterialCardItem();
        SceneControl.IsUpdateGC = true;
    }

    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        if (view.sortView.CloseMenu())
            return;
        switch ((STATE)State)
        {
            case STATE.Default:
                InventoryControl.HideNewMark();
                LeaveFor(SceneControl.PrevSceneId);
                break;
            case STATE.Main:
                SetStateDefault(isReload: false);
                view.cardView.Place = InventoryControl.CardListPlace;
                break;
            case STATE.Equip:
                if (selectedCardItem is { IsEquip: false })
                    selectedCardItem = equippedCardItem;
                equippedCardItem = null;
                SetStateMain(isReload: true);
                break;
            case STATE.Intensify:
                LeaveIntensify();
                break;
        }
    }

    /// <summary>Decks may have come or gone, or have another order.</summary>
    public override void Refresh()
    {
        ShowCount();
        view.groupView.SetData(InventoryControl.DisplayGroupList);
        ShowDeck();
        ShowCards(isReload: true);
    }

    /// <param name="isReload">The list begins with its first card again.</param>
    private void SetStateDefault(bool isReload)
    {
        selectedArtistData = null;
        selectedCardItem = equippedCardItem = null;
        ClearMaterialCardItem();
        Enter(STATE.Default);
        ShowCards(isReload);
    }

    private void SetStateMain(bool isReload)
    {
        Enter(STATE.Main);
        view.selectView.Refresh(selectedCardItem, selectedArtistData, null);
        if (selectedCardItem is not null)
            view.mainView.Refresh(selectedCardItem);
        ShowCards(isReload);
    }

    private void SetStateEquip()
    {
        Enter(STATE.Equip);
        view.selectView.Refresh(selectedCardItem, selectedArtistData, equippedCardItem);
        view.equipView.Refresh(equippedCardItem, selectedArtistData, selectedCardItem);
        view.equipView.upgrade.Refresh(equippedCardItem!);
    }

    /// <summary>Shows the cards that are looked at as they are now.</summary>
    private void ShowState()
    {
        switch ((STATE)State)
        {
            case STATE.Main:
                SetStateMain(isReload: false);
                break;
            case STATE.Equip:
                SetStateEquip();
                break;
            case STATE.Intensify:
                SetStateIntensify(isReload: false);
                break;
        }
    }

    private void Enter(STATE state)
    {
        SetState(state);
        view.ShowLayout(state, selectedCardItem is not null);
        ShowDeck();
    }
}
