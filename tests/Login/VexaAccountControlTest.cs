/*
 * Plays the account service with a local HTTP server and checks how VexaAccountControl logs in,
 * renews a token and bears unusable answers. A test queues its answers in the order in which the
 * requests will come; the server takes one for each and notes the request in asked. AnswerOf steps
 * the game until the flow is done and confirms popups on the way.
 */
using System.Collections.Concurrent;
using Lumora.Tests.Views;

namespace Lumora.Tests.Login;

public sealed class VexaAccountControlTest : ViewsTest
{
    private const string Tokens = """{"code":200,"info":{"access_token":"new","refresh_token":"next","expires_in":5}}""";
    private const string Info = """{"code":200,"info":{"user_id":"lumi0001","email":"lumi@example.org","is_linked":true}}""";

    private readonly ConcurrentQueue<string> answers = new();
    private readonly ConcurrentQueue<string> asked = new();
    private readonly TestServer service;

    public VexaAccountControlTest()
    {
        service = new(request =>
        {
            // GET /account/v1/user?a=b HTTP/1.1 is noted as /account/v1/user, followed by new if
            // the renewed token stands anywhere in the request.
            asked.Enqueue(request.Split(' ')[1].Split('?')[0] + (request.Contains("access_token=new") ? " new" : ""));
            string answer = answers.TryDequeue(out string? next) ? next : "";
            // With no answer queued the body is empty. The length is counted in characters, which
            // equals the bytes as long as the answers keep to ASCII.
            return Task.FromResult($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {answer.Length}\r\n\r\n{answer}");
        });
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), $$"""{ "accountSite": "{{service.Url}}account" }""");
        AppSettings.Reset();
        LocaleControl.Open();
    }

    public override void Dispose()
    {
        service.Dispose();
        base.Dispose();
    }

    /// <summary>Reads whatever comes up, and confirms it. The title covers the screen while it logs in, but no question.</summary>
    private T AnswerOf<T>(Flow<T> flow)
    {
        LoadingIndicator.While(flow);
        StepUntil(() =>
        {
            if (!LoadingIndicator.IsActive)
                Popup.Focused?.OnOk();
            return flow.IsDone;
        });
        Assert.Empty(Errors);
        return flow.Answer;
    }

    [Theory]
    [InlineData(SNSPlatformType.VEXA_ACCOUNT, "new")]
    [InlineData(SNSPlatformType.NONE, "old")]
    public void A_token_that_has_run_out_is_renewed_and_never_takes_the_place_of_a_guests_login(SNSPlatformType platform, string remembered)
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, platform, "lumi", "old");
        foreach (string answer in new[] { """{"code":-114}""", Tokens, Info })
            answers.Enqueue(answer);
        // The -114 to the old token leads to a renewal and a second request with the new one. The
        // result carries the new token in both rows, but a guest without the platform still has
        // old in LoginControl.
        SNSLoginResult result = AnswerOf(VexaAccountControl.LoginAgain(isRenewed: false));
        Assert.Equal(("lumi@example.org", "new"), (result.account, result.token));
        Assert.Equal(["/account/v1/user", "/account/v1/token", "/account/v1/user new"], asked);
        Assert.Equal(("lumi", remembered), (LoginControl.AccountCode, LoginControl.LoginAccessToken));
    }

    [Fact]
    public void A_service_that_refuses_its_own_new_token_is_asked_no_more()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "lumi", "old");
        foreach (string answer in new[] { """{"code":-114}""", Tokens, """{"code":-114}""" })
            answers.Enqueue(answer);
        Assert.False(AnswerOf(VexaAccountControl.LoginAgain(isRenewed: false)).IsSuccess);
        // User, token and user again: the second -114 brings no further renewal.
        Assert.Equal((3, "lumi"), (asked.Count, LoginControl.AccountCode));
    }

    [Theory]
    [InlineData("nonsense")]
    [InlineData("{}")]
    [InlineData("""{"code":200}""")]
    [InlineData("""{"code":-106}""")]
    public void An_answer_that_nobody_can_use_is_a_failure(string answer)
    {
        answers.Enqueue(answer);
        Assert.False(AnswerOf(VexaAccountControl.Login("lumi0001", "secret12")).IsSuccess);
        // Login has used up the first answer, so the second flow needs its own.
        answers.Enqueue(answer);
        Assert.Null(AnswerOf(VexaAccountControl.AccountStateCheck("lumi0001", "secret12")));
    }
}
