using Lumora.Tests.Views;

namespace Lumora.Tests.ServerSide;

/// <summary>The game itself at its own server.</summary>
public sealed class RealLoginTest : ViewsTest
{
    public override void Dispose()
    {
        NetworkControl.Close();
        Client.Close();
        LocalServer.Stop();
        // The next player's folder has another key.
        Cipher.close();
        AppSettings.Reset();
        base.Dispose();
    }

    [Fact]
    public void A_new_player_logs_in_and_finds_everything_again()
    {
        SystemBridgeCS.Open();
        ZRNative.Setup();
        LocalServer.Start();
        NetworkControl.Open();
        StepUntil(static () => NetworkControl.IsDone);
        Assert.True(NetworkControl.IsValid);

        Assert.Equal(1000, Wait(static answer => LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, "ルミ", (short)Language.jaJP, answer)));
        Assert.Equal(1000, Login());
        Assert.Equal(("ルミ", 5), (UserControl.Nickname, UserControl.Headphone));
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.True(LoginControl.IsLogined);
        Assert.Empty(Errors);
    }

    private static int Login() => Wait(static answer => LoginControl.LoginAuto((code, _) => answer(code)));

    private static int Wait(Action<Action<int>> operation)
    {
        int? answer = null;
        operation(code => answer = code);
        StepUntil(() => answer is not null);
        return answer!.Value;
    }
}
