namespace Lumora.Tests.ServerSide;

public sealed class RealLoginTest : RealServerTest
{
    [Fact]
    public void A_new_player_logs_in_and_finds_everything_again()
    {
        Assert.Equal(1000, Login());
        Assert.Equal(("ルミ", 5), (UserControl.Nickname, UserControl.Headphone));
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.True(LoginControl.IsLogined);
        Assert.Empty(Errors);
    }
}
