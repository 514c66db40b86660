using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Shell;

public sealed class AccountAutomationTest : ViewsTest
{
    public AccountAutomationTest() => new SceneObject("URLSchemeReceiver").Add<URLSchemeReceiver>();

    private static void Set(string settings)
    {
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText($"{AppFolders.Persistent}/settings.json", settings);
        // Settings that were read earlier stay in memory, so the new file would go unseen without
        // this.
        AppSettings.Reset();
    }

    [Fact]
    public void A_link_alone_starts_no_tool()
    {
        URLSchemeReceiver.Instance!.Receive("zr://pimquart/morvatin?forceregion=3");
        Assert.Equal((false, -1), (DebugAutoCreateAccount.DoesNeedInvokeAutoCreate(), DebugForceRegion.GetForceRegionSetting()));

        Set("""{ "developerTools": true }""");
        // This is still the link received above; switching the tools on is enough for its region
        // to count.
        Assert.Equal(3, DebugForceRegion.GetForceRegionSetting());
        // A region that is no number gives -1, the same as no region at all.
        URLSchemeReceiver.Instance.Receive("zr://morvatin?forceregion=north");
        Assert.Equal((false, -1), (DebugAutoCreateAccount.DoesNeedInvokeAutoCreate(), DebugForceRegion.GetForceRegionSetting()));
    }

    [Fact]
    public void A_batch_lists_each_account_that_it_makes()
    {
        Set("""{ "developerTools": true, "testMailDomain": "example.test", "testPassword": "secret12" }""");
        using StandInServer server = new();
        server.On("Platform.checkAssetBundle", new AssetContext { version = 1, context = [] });
        server.On("Account.createAuthentication", new Authentication { userID = "guest", localPassword = "secret" });
        server.On("Account.login", new LoginResponse { authObjectID = 1, player = new() { objectID = 7 } });
        URLSchemeReceiver.Instance!.Receive("zr://pimquart?count=3");
        Assert.True(DebugAutoCreateAccount.DoesNeedInvokeAutoCreate());
        // The check that said yes has used the link up, so the receiver is empty from here on.
        Assert.Null(URLSchemeReceiver.Instance.received);
        Step(30);
        Assert.Contains("3 個つくる", Popup.Focused!.MessageString);
        Popup.Focused.OnOk();
        StepUntil(static () => Popup.Focused!.MessageString.Contains("終わりました"));

        string[] lines = File.ReadAllLines(Directory.GetFiles(AppFolders.Persistent, "CreateAccount_*.csv").Single());
        Assert.Equal("nickname,email,password,status", lines[0]);
        Assert.Equal(3, lines.Count(static it => it.EndsWith("@example.test,secret12,created")));
        Popup.Focused.OnX();
        Assert.Equal(10002, GameControl.ResultsInstance!.TotalScore);
    }
}
