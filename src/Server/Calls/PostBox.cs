namespace Lumora.Server.Calls;

/// <summary>The mailbox.</summary>
public sealed class PostBox(Call call)
{
    public Message[] getMessageList() => [.. call.Player.Mail.Messages.Where(it => !it.isLimited || it.expiredAt > call.Time.Now)];
}
