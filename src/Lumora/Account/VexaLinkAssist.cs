using System.Collections;

namespace Lumora;

/// <summary>Links a guest with the account service, which lets them in from then on.</summary>
public static class VexaLinkAssist
{
    private const int Linked = 1017, LinkedBefore = 1024, StartsAgain = 1032, HasAnotherPlayer = 1038;

    /// <param name="callback">Told whether the player is linked now.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        Flow<SNSLoginResult?> signIn = VexaAccountAssist.Open();
        yield return signIn;
        if (signIn.Answer is not { } account)
        {
            VexaAccountControl.DeleteVexaAccountData();
            yield break;
        }
        // Also of an account with a player: it may be this very one, and the game have ended before it heard of that.
        Flow<int> link = Flow.Of<int>(done => LoginControl.ConnectVexaAccount(account, done));
        yield return link;
        if (link.Answer == ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT && VexaAccountControl.Info is { is_linked: true })
        {
            yield return CoroutineTaskManager.AddTask(ChangePlayer(account));
            yield break;
        }
        if (link.Answer != GameControl.Succeeded)
        {
            VexaAccountControl.DeleteVexaAccountData();
            yield return ViewControl.Ask(LinkedBefore);
            yield break;
        }
        Flow<bool> gift = Flow.Of<bool>(done => Account.checkVexaSSOReward((_, isOpen) => done(isOpen), account.token));
        yield return LoadingIndicator.While(gift);
        VexaAccountControl.SetLinked(gift.Answer);
        yield return ViewControl.Ask(Linked, VexaAccountControl.Info!.user_id);
        flow.End(true);
    }

    /// <summary>The account has a player already: whoever goes on leaves the present one for good.</summary>
    private static IEnumerator ChangePlayer(SNSLoginResult account)
    {
        PopupAnswer sure = ViewControl.Ask(HasAnotherPlayer);
        yield return sure;
        if (!sure.IsOk)
        {
            VexaAccountControl.DeleteVexaAccountData();
            yield break;
        }
        yield return ViewControl.Ask(StartsAgain);
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.VEXA_ACCOUNT, account.account, account.token);
        SystemControl.Reset();
    }
}
