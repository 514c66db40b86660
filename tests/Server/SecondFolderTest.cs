/*
 * Plays one player in two game folders against the same server. Each test ties the player to an
 * account, then FindAgain moves the game to an empty folder, logs in there and compares what the
 * player owns with what was owned before. Move changes global state (folder, preferences, secrets,
 * settings, connection), and Dispose puts the folder back.
 */
using System.Text.RegularExpressions;

namespace Lumora.Tests.ServerSide;

/// <summary>A player who goes on elsewhere: a game in an empty folder that knows the first one's server and key.</summary>
public sealed class SecondFolderTest : RealServerTest
{
    /// <summary>
    /// C# runs this before the base constructors, so it is set even when one of them fails and
    /// calls Dispose.
    /// </summary>
    private readonly string first = AppFolders.Persistent;

    public override void Dispose()
    {
        string second = AppFolders.Persistent;
        // The base class must clean up with the first folder in place; when Move has not run, both
        // names are equal and nothing more is deleted.
        AppFolders.Persistent = first;
        base.Dispose();
        // Only now nobody writes there any more.
        if (second != first)
            Directory.Delete(second, recursive: true);
    }

    [Fact]
    public void A_member_finds_everything_by_address_and_password()
    {
        LoginWithCards();
        Assert.Equal(1000, AnswerOf(static answer
            => LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "lumi@example.org", "secret12", (code, _) => answer(code))));
        // With the gift for it.
        Assert.Equal(1000, Login());
        // Handed over as a function, because it must run after the move, not before.
        FindAgain(static () => AnswerOf(static answer
            => LoginControl.Login(AuthProvider.MEMBERSHIP, "lumi@example.org", "secret12", isAutoLogin: false, (code, _) => answer(code))));
    }

    [Fact]
    public void Whoever_signs_in_with_the_account_service_finds_everything()
    {
        LoginWithCards();
        Assert.True(AnswerOf(VexaAccountControl.CreateAccount("lumi0001", "secret12")));
        Assert.True(AnswerOf(VexaAccountControl.InsertInfo("lumi0001", "secret12", "lumi@example.org", isMailing: false)));
        string letter = File.ReadAllText(Assert.Single(Directory.GetFiles(VexaLetters.Folder)));
        Assert.True(AnswerOf(VexaAccountControl.CertificateEmailCode("lumi@example.org", Regex.Match(letter, @"\b\d{6}\b").Value)));
        SNSLoginResult account = AnswerOf(VexaAccountControl.Login("lumi0001", "secret12"));
        Assert.Equal(1000, AnswerOf(answer => LoginControl.ConnectVexaAccount(account, answer)));
        // This game knows its player as well.
        Assert.Equal(1000, Login());
        Assert.Equal(ResponseCode.AUTH_PROVIDER_FAIL, Restore(UserControl.ObjectID));
        FindAgain(static () =>
        {
            SNSLoginResult account = AnswerOf(VexaAccountControl.Login("lumi0001", "secret12"));
            return AnswerOf(answer => LoginControl.LoginSNS(SNSPlatformType.VEXA_ACCOUNT, account, isAutoLogin: false, (code, _) => answer(code)));
        });
    }

    private void FindAgain(Func<int> login)
    {
        string before = Owned();
        Move();
        Assert.False(LoginControl.IsAccountExists);
        Assert.Equal(1000, login());
        Assert.Equal(before, Owned());

        // Cards are sorted as text, so a different order in the second game does not count as a
        // difference.
        static string Owned()
            => $"{UserControl.Me!.objectID} " + string.Join(' ', InventoryControl.CardMap.Values.Select(static it => Json.Write(it.Raw)).Order());
    }

    private void Move()
    {
        // Url and key are read while the first game is still connected. The file must be written
        // before AppSettings.Reset, so that settings read after it come from the new folder.
        string settings = Json.Write(new { server = LocalServer.Url, payloadKey = AppSettings.PayloadKey });
        NetworkControl.Close();
        AppFolders.Persistent = first + "-second";
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), settings);
        Prefs.Reset();
        Secrets.Reset();
        AppSettings.Reset();
        NetworkControl.Open();
        StepUntil(static () => NetworkControl.IsDone);
    }

    private static T AnswerOf<T>(Flow<T> flow)
    {
        StepUntil(() => flow.IsDone);
        return flow.Answer;
    }
}
