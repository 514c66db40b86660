namespace Lumora.Server.Calls;

// Sign-ins at other companies. This server knows none of them.
public sealed partial class Account
{
    private static Refusal Unknown => new(ResponseCode.UNKNOWN_SNS_CHANNEL_TYPE);

    [OpenCall]
    public LoginResponse loginSNS(short platform, [Secret] string token, Channel channel, string version, short language) => throw Unknown;

    [OpenCall]
    public void createSNSAccount(AuthProvider provider, string userID, [Secret] string password, short platform, [Secret] string token, string nickname, Language language, Channel channel) => throw Unknown;

    [OpenCall]
    public object checkSNS(short platform, [Secret] string token) => throw Unknown;

    public void connectSNS(short platform, [Secret] string token) => throw Unknown;
}
