/*
 * Shows the readable messages of MessageControl by tab and runs the player's choices as
 * coroutines. Rows call OnOpenMessage and OnTake, and compare themselves with Reading to mark the
 * open one. Taking, deleting and reading end in Reload, which fetches the messages, closes the
 * rows of those that are gone and draws the rest through ShowMessages.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The mailbox: messages can be read, taken one by one or all at once, and thrown away.</summary>
public sealed class MessageListPopup : Popup
{
    private const int ChoicesTab = 1;
    private const int GiftText = 21700232, HoursLeft = 21700228, MinutesLeft = 21700229;

    public ToggleGroup tabs = null!;

    /// <summary>How many there are: of everything, and of cards to choose.</summary>
    public Badge[] counts = [];

    /// <summary>Fades the rows of another tab in.</summary>
    public AnimationPlayer rows = null!;

    public RecyclingList list = null!;
    public Text emptyText = null!, noticeText = null!;
    public ButtonCache btnGift = null!;

    /// <summary>While there is no gift, it counts the time until the next one.</summary>
    public Text giftText = null!;

    /// <summary>
    /// Row i of the list stands for shown[i], so ShowMessages replaces both together.
    /// </summary>
    private List<MessageControl.Data> shown = [];

    /// <summary>Stands beside the list.</summary>
    public MessageControl.Data? Reading { get; private set; }

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowMessages(toStart: true);
        rows.ForcePlay(rewind: true);
    }

    public void OnOpenMessage(MessageControl.Data message) => Go(Read(message));

    /// <summary>
    /// A message whose quantity is 0 or that names no item has no gift, so the same button deletes
    /// it.
    /// </summary>
    public void OnTake(MessageControl.Data message) => Go(message.IsReceipt ? Take(message) : Delete(message));

    public void OnGift() => Go(GetGift());

    protected override void OnBuild()
    {
        base.OnBuild();
        Reading = null;
        tabs.ChosenIndex = 0;
        ShowMessages(toStart: true);
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (pressed != btnOk!.gameObject)
            return true;
        StartTask(TakeAll());
        return false;
    }

    private void Go(IEnumerator steps)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(steps);
    }

    private void ShowMessages(bool toStart = false)
    {
        bool isChoice = tabs.ChosenIndex == ChoicesTab;
        List<MessageControl.Data> all = MessageControl.DisplayList;
        shown = isChoice ? all.FindAll(static it => it.IsCardSelect) : all;
        // Counted from all messages rather than from shown, so both badges stay right whichever
        // tab is chosen.
        counts[0].Show(all.Count);
        counts[1].Show(all.Count(static it => it.IsCardSelect));
        list.Show(shown, toStart);
        emptyText.Object.SetActive(shown.Count == 0);
        // HasReceipt leaves out cards to choose, so a mailbox with only those hides the button on
        // the first tab too.
        BtnOkVisible = !isChoice && MessageControl.HasReceipt;
        btnGift.gameObject!.SetActive(!isChoice && ADControl.IsOffered(ADType.Message));
        if (btnGift.gameObject.ActiveSelf)
            ShowGift();
        // Reads what the lines above have set for both buttons, so it has to stay last; the tab of
        // choices hides both and thus shows the notice.
        noticeText.Object.SetActive(!BtnOkVisible && !btnGift.gameObject.ActiveSelf);
    }

    private IEnumerator Reload()
    {
        yield return LoadingIndicator.While(MessageAssist.Load());
        // Compares the old rows with the new Map, so it must run before ShowMessages replaces
        // shown. With 9, 8, 7 shown and 8 gone from the answer, row 1 closes. A message that has
        // only expired is still in Map; its row drops out in ShowMessages. After a failed fetch
        // Map is unchanged.
        yield return StartTask(list.CloseRows(index => MessageControl.Find(shown[index].ObjectID) is null));
        ShowMessages();
    }

    private IEnumerator Take(MessageControl.Data message)
    {
        // The answer is not looked at: a refused take reloads too, so a message that was taken
        // elsewhere leaves the list.
        yield return MessageAssist.Take(message);
        yield return StartTask(Reload());
    }

    private IEnumerator TakeAll()
    {
        yield return MessageAssist.TakeAll();
        yield return StartTask(Reload());
    }

    private IEnumerator Delete(MessageControl.Data message)
    {
        yield return LoadingIndicator.While(PostBox.delete(null, message.ObjectID));
        yield return StartTask(Reload());
    }

    private IEnumerator Read(MessageControl.Data message)
    {
        // Time may have run out while the row was on the screen; drawing again drops it, since
        // DisplayList holds no expired messages.
        if (message.IsExpired)
        {
            ShowMessages();
            yield break;
        }
        // Set before drawing, because rows compare by reference while they are shown. It is
        // cleared before Reload, whose fetch makes new Data objects.
        Reading = message;
        ShowMessages();
        yield return ViewControl.Ask("Custom/Popup_Message_Contents", new MessageContentsPopup.Params { shown = message, beside = this });
        Reading = null;
        yield return StartTask(Reload());
    }

    private IEnumerator GetGift()
    {
        yield return StepAside(ADAssist.GetAdReward(ADType.Message));
        ShowMessages();
    }

    private void ShowGift()
    {
        btnGift.Interactable = ADControl.IsEnabled(ADType.Message);
        // ShowGift runs at each drawing while the gift is offered, so it reuses the countdown
        // already on the text.
        Countdown waiting = giftText.Object.GetOrAdd<Countdown>();
        // Hours are cut and minutes rounded up: 90 minutes left read as 1 hour, 30 seconds as 1
        // minute, so 0 is not shown before the time is up.
        waiting.Wording = static left => left <= TimeSpan.Zero ? LocaleControl.GetString(GiftText)
            : left.TotalHours >= 1 ? Format(HoursLeft, left.TotalHours)
            : Format(MinutesLeft, Math.Ceiling(left.TotalMinutes));
        waiting.Run(ADControl.RemainingTime(ADType.Message), () => btnGift.Interactable = true);

        static string Format(int text, double count) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), (int)count);
    }
}
