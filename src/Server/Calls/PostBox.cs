/*
 * Passes mailbox requests on to Letters; calls that name one letter look it up with Find before
 * they take, choose or delete.
 */
namespace Lumora.Server.Calls;

/// <summary>The mailbox.</summary>
public sealed partial class PostBox(Call call)
{
    private readonly Letters letters = new(call);

    public Message[] getMessageList() => [.. letters.Current];

    public RecentProvide[] takeAttachment(long message, bool isLimited) => letters.Take(letters.Find(message));

    public RecentProvide[] takeAttachmentAll() => letters.TakeAll();

    public RecentProvide[] takeAttachmentSelectItem(long message, int card, bool isLimited) => [letters.Choose(letters.Find(message), card)];

    public void delete(long message) => call.Player.Mail.Remove(letters.Find(message));
}
