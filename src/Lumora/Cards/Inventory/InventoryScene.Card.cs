/*
 * Sends lock, leader and theme changes for a card and opens its details. OnLock and OnLeaderCard
 * take the card as an argument, because either of two shown cards may be meant, while
 * OnExchangeTheme and OnInfo work on selectedCardItem. After a change the screen is redrawn in the
 * callback, once the answer is there, not at the press.
 */
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// What can be done with a single card besides putting it into the deck.
public partial class InventoryScene
{
    private const int LeaderSet = 40103739, LeaderGone = 40103740;

    private void OnLock(CardItem? card, bool isLock)
    {
        // A request for the state the card already has ends here, so locking a locked card sends
        // nothing and makes no sound.
        if (card is null || card.IsLock == isLock)
            return;
        SoundFx.Play(isLock ? AssetControl.SOUND_DECIDE : AssetControl.SOUND_CANCEL);
        InventoryControl.LockCard(code =>
        {
            if (code != GameControl.Succeeded)
                ViewControl.InventoryLockFailedPopup(null);
            // A locked card is not strengthened any further.
            if (code == GameControl.Succeeded && State == (int)STATE.Intensify)
                LeaveIntensify();
            else
                ShowState();
        }, card, isLock);
    }

    private void OnLeaderCard(CardItem? card, bool isLeader)
    {
        if (card is null)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<int> changing = new(code =>
        {
            if (code != GameControl.Succeeded)
                ApiExceptControl.Except(0, null);
            else
                Toast.Show(isLeader ? LeaderSet : LeaderGone);
            ShowState();
        });
        // An id of -1 takes the leader card away. The flow has to exist before this call, since
        // its End is the callback that receives the code.
        UserControl.ChangeMyInfo(PlayerInfoCategory.LeaderCard, isLeader ? card.ObjectID : -1, "", changing.End);
        LoadingIndicator.While(changing);
    }

    private void OnExchangeTheme()
    {
        // With no card selected neither pattern matches, and the press does nothing.
        if (selectedCardItem is { IsLock: true })
            ViewControl.OpenLocalePopup(CardIsLocked, null);
        else if (selectedCardItem is { } card)
            ThemeExchangeAssist.Open(card, got =>
            {
                selectedCardItem = got;
                SetStateMain(isReload: false);
            });
    }

    private void OnInfo()
    {
        if (selectedCardItem is { Card: { } data } card)
            CardInfoPopup.Open(data, ViewControl.GetLargeCardViewData(card), isMe: true, null, !card.HasStage ? null : () => OpenStage(card, () =>
            {
                KeepSelection(card);
                InventoryControl.IsOnInfo = true;
            }));
    }
}
