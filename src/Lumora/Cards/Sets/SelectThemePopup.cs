/*
 * Lists the sets of a group and carries out what their cells ask for: making a set the deck,
 * locking its cards, choosing it as leader set, or telling of one card. Each request runs as a
 * task that waits for its Flow behind the loading indicator, then shows a toast or an explanation;
 * unless the popup closes on success, it ends with a refresh of the list. A visit to a card's
 * stage closes the popup, so the place is kept in static members of InventoryControl, from which
 * OnBuild picks it up at the next opening.
 */
using System.Collections;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>The sets of a group: one of them can become its deck, be locked, or stand for the player.</summary>
public sealed class SelectThemePopup : Popup<SelectThemePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public InventoryControl.GroupItem? deck;
        public SelectThemeItem[] sets = [];
    }

    private const int CardsPerLine = 7;
    private const float LineHeight = 155;
    private const int Equipped = 40103060, Locked = 40103059, Unlocked = 40103058, LeaderSet = 40103739, LeaderGone = 40103740;
    private const int EquipFailed = 2057, UnequipFailed = 2058;

    public RecyclingList list = null!;

    /// <summary>Tells of a card. Its stage takes the place of the whole scene, which then leads back to here.</summary>
    public void OpenInfo(CardItem card)
    {
        // In any other scene this is null, and then no stage is offered, just as for a card that
        // has none.
        InventoryScene? scene = SceneControl.SceneInstance as InventoryScene;
        StepAside(done => CardInfoPopup.Open(card.Card!, ViewControl.GetLargeCardViewData(card), isMe: true, done,
            !card.HasStage || scene is null ? null : () => scene.OpenStage(card, () =>
        {
            // The card has to be among the owned ones of some set, because the index found here is
            // used on Given.sets at once.
            int set = Array.FindIndex(Given.sets, it => it.Owned.Contains(card));
            (InventoryControl.IsSelectTheme, InventoryControl.LastScrollPosition) = (true, list.Offset.Y);
            (InventoryControl.LastOpenCellIndex, InventoryControl.LastOpenItemIndex) = (set, Array.IndexOf(Given.sets[set].Owned, card));
            Close();
        })));
    }

    public void Equip(SelectThemeItem set) => StartTask(EquipAll(set.OwnedCards));

    public void Lock(SelectThemeItem set, bool isLock) => Change(done => InventoryControl.MultiLock(set.OwnedCards, isLock, done), isLock ? Locked : Unlocked,
        done => ViewControl.InventoryLockFailedPopup(done));

    /// <summary>
    /// Switching off sends -1 in place of a set's code. A failure brings no message, only the
    /// refresh that ends Change.
    /// </summary>
    public void SetLeader(SelectThemeItem set, bool isLeader) =>
        Change(done => UserControl.ChangeMyInfo(PlayerInfoCategory.LeaderTheme, isLeader ? set.Set.Code : -1, "", done), isLeader ? LeaderSet : LeaderGone,
            null);

    protected override void OnBuild()
    {
        base.OnBuild();
        float height = list.Template!.CanvasNode!.Size.Y;
        // The template's height already holds the first line of cards: 7 cards add nothing, 8 add
        // one line of 155, and 15 add two.
        list.CellSize = i => height + LineHeight * ((Given.sets[i].Cards.Length - 1) / CardsPerLine);
        list.Show(Given.sets, toStart: true);
        if (InventoryControl.IsSelectTheme)
            StartTask(ComeBack(InventoryControl.LastOpenCellIndex, InventoryControl.LastOpenItemIndex));
    }

    /// <summary>From the stage of a card to what was told of it.</summary>
    private IEnumerator ComeBack(int set, int card)
    {
        list.Offset = new(0, InventoryControl.LastScrollPosition);
        // Cleared at once, so that the next ordinary opening starts at the top again.
        InventoryControl.IsSelectTheme = false;
        yield return Until.NextFrame;
        // The indices were stored before the stage was opened. Where they no longer lead to an
        // owned card, the list just stays scrolled.
        if (Given.sets.ElementAtOrDefault(set)?.Owned.ElementAtOrDefault(card) is { } owned)
            OpenInfo(owned);
    }

    private void Change(Action<Action<int>> change, int toast, Action<Action>? explain)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Steps());

        IEnumerator Steps()
        {
            Flow<int> changing = Flow.Of<int>(change);
            yield return LoadingIndicator.While(changing);
            if (changing.Answer == GameControl.Succeeded)
                Toast.Show(toast);
            else if (explain is not null)
                yield return StepAside(explain);
            // Runs after a failure too, as the player has already flipped the toggle by then.
            list.Refresh();
        }
    }

    /// <summary>These cards become the deck. If that fails, it gets its own ones back.</summary>
    private IEnumerator EquipAll(CardItem[] cards)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Noted before the deck is emptied, since these are the cards to put back if equipping
        // fails.
        CardItem[] before = [.. Given.deck!.CardItemList.OfType<CardItem>()];
        Flow<int> unequipping = new(), equipping = new(), restoring = new();
        InventoryControl.AllUnequipCard(before, unequipping.End);
        yield return LoadingIndicator.While(unequipping);
        if (unequipping.Answer == GameControl.Succeeded)
        {
            InventoryControl.MulitEquip(cards, equipping.End);
            yield return LoadingIndicator.While(equipping);
            if (equipping.Answer == GameControl.Succeeded)
            {
                Toast.Show(Equipped);
                OnOk();
                yield break;
            }
            InventoryControl.MulitEquip(before, restoring.End);
            yield return LoadingIndicator.While(restoring);
        }
        // Only failures get here, so if unequipping succeeded, it was the equipping that failed.
        yield return StepAside(ViewControl.Ask(unequipping.Answer == GameControl.Succeeded ? EquipFailed : UnequipFailed));
        list.Refresh();
    }
}
