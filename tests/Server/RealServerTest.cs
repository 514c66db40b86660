using Lumora.Server;
using Lumora.Tests.Views;

namespace Lumora.Tests.ServerSide;

/// <summary>The game itself at its own server, with a player who has just made an account.</summary>
public abstract class RealServerTest : ViewsTest
{
    protected RealServerTest()
    {
        SystemBridgeCS.Open();
        ZRNative.Setup();
        Features.StartListening();
        StartServer();
        NetworkControl.Open();
        Begin(static () =>
        {
            StepUntil(static () => NetworkControl.IsDone);
            Assert.True(NetworkControl.IsValid);
            Assert.Equal(1000, AnswerOf(static answer =>
                LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, "ルミ", (short)Language.jaJP, answer)));
        });
    }

    /// <summary>The rest of a constructor: nobody else stops the server of a test that never began.</summary>
    protected void Begin(Action steps)
    {
        try
        {
            steps();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Looks at what the server has of the player, or changes it behind its back.</summary>
    protected static T AtServer<T>(Func<PlayerState, T> look)
    {
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        return look(new(store, UserControl.ObjectID));
    }

    /// <summary>Opens the tables, as the title does before the login.</summary>
    protected static void OpenTables()
    {
        AssetControl.Open(requireTryDownload: false);
        StepUntil(static () => AssetControl.State is AssetControl.STATE.Done or AssetControl.STATE.Except);
        Assert.Equal(AssetControl.STATE.Done, AssetControl.State);
    }

    protected static int Login() => AnswerOf(static answer => LoginControl.LoginAuto((code, _) => answer(code)));

    /// <returns>What the server says to the wish for another login.</returns>
    protected static int Restore(long player) => AnswerOf(answer => LocalServer.Restore(player, (code, _) => answer(code)));

    /// <summary>Logs a player in who has been through the first run, and has its cards.</summary>
    protected static void LoginWithCards()
    {
        Assert.Equal(1000, Login());
        Assert.Equal(1000, AnswerOf(static answer => TutorialControl.TutorialStepComplete(TutorialStep.PROFILE_SETTING, (code, _) => answer(code))));
        Assert.Equal(1000, Login());
    }
}
