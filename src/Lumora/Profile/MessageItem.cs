/*
 * Draws one message as a row and passes touches on to the MessageListPopup above it in the scene.
 * Show sets the whole look anew for the message it gets and keeps that message for the click
 * handlers, so it has to run before them. SetExpired is shared by Show and the countdown, which
 * dims the row when the time runs out on the screen.
 */
namespace Lumora;

/// <summary>A message in the list of the mailbox.</summary>
public sealed class MessageItem : Component, ICell<MessageControl.Data>
{
    private const float ExpiredAlpha = 0.45f;
    private static readonly Color Soon = new(1, 0.6f, 0.24f), Calm = new(0.79f, 0.77f, 0.92f);

    // By MessageType.
    public Sprite[] icons = [];
    public Color[] rings = [];

    public CanvasGroup contents = null!;
    public Box ring = null!, opened = null!;
    public Image picture = null!, clock = null!;
    public Text heading = null!, sender = null!;
    public GoodsView gift = null!;
    public SceneObject timeBase = null!;
    public Countdown time = null!;
    public ButtonCache btnTake = null!;

    private MessageControl.Data message = null!;

    private MessageListPopup List => Object.GetInParents<MessageListPopup>()!;

    public void Show(MessageControl.Data item)
    {
        message = item;
        // The type's number is the index, so a new MessageType needs an entry at its place in both
        // icons and rings; a missing one throws.
        picture.Sprite = icons[(int)item.Type];
        ring.BorderColor = rings[(int)item.Type];
        heading.Value = item.Subject;
        sender.Value = item.Sender;
        gift.Show(item.Gift);
        // Without a gift the button has the first wording, and pressing it makes List.OnTake
        // delete the message.
        btnTake.Text = LocaleControl.GetString(!item.IsReceipt ? 70504004 : item.IsCardSelect ? 70504003 : 70504001);
        opened.Object.SetActive(List.Reading == item);
        // Has to come before the check below, which overrides the alpha and the button for a
        // message no longer in Map.
        SetExpired(item.IsExpired);
        // It has been taken, and its row closes.
        bool isThere = MessageControl.Find(item.ObjectID) is not null;
        Object.Get<Button>()!.Interactable = isThere;
        if (!isThere)
        {
            contents.Alpha = 0;
            btnTake.gameObject!.SetActive(false);
        }
        timeBase.SetActive(item.IsLimited);
        time.Wording = Left;
        if (item.IsLimited)
            time.Run(item.ExpiredTime, () => SetExpired(true));
        else
            time.Stop();
    }

    public void OnClickedDetail() => List.OnOpenMessage(message);

    public void OnClickedTake() => List.OnTake(message);

    /// <summary>
    /// Colours the clock and the text as well as wording them: 23 hours are 0.96 days and give
    /// Soon, 24 hours give Calm.
    /// </summary>
    private string Left(TimeSpan left)
    {
        Color color = left.TotalDays < 1 ? Soon : Calm;
        (clock.Color, time.Object.Get<Text>()!.Color) = (color, color);
        return left <= TimeSpan.Zero ? LocaleControl.GetString(70403007) : Countdown.Words(left);
    }

    private void SetExpired(bool isExpired)
    {
        contents.Alpha = isExpired ? ExpiredAlpha : 1;
        btnTake.gameObject!.SetActive(!isExpired);
    }
}
