namespace Lumora;

// What is loaded for a player after each login: each feature declares it.
public static partial class LoginControl
{
    /// <summary>What the steps of this login have given to the player.</summary>
    private static List<ProvideControl.Data>? LoginProvideList;

    public static void AddProvideList(List<ProvideControl.Data>? list)
    {
        if (list is not null)
            (LoginProvideList ??= []).AddRange(list);
    }

    /// <summary>It goes to the server at the first login after it, or at a later one.</summary>
    internal static void ReportAgreement(Action<int> done)
    {
        if (NetworkControl.IsUpdatePolicyToServer)
            Home.storeUserAgreedAt(_ => done(GameControl.Succeeded), NetworkControl.TermsAndPolicyAcceptDate);
        else
            done(GameControl.Succeeded);
    }

    private static void LoadSession(LoginCallback? callback)
    {
        LoginProvideList = null;
        Client.isHurried = true;
        AssetControl.DeleteNewsOld();
        Feature.Load[] loads = [.. Features.All.SelectMany(static it => it.Login)];
        Load(0);

        void Load(int index)
        {
            if (index == loads.Length)
            {
                LoginStepFinal(GameControl.Succeeded, callback);
                return;
            }
            Feature.Load step = loads[index];
            step.Ask(code =>
            {
                if (code == GameControl.Succeeded || step.Accepted.Contains(code))
                {
                    Load(index + 1);
                    return;
                }
                DebugX.LogWarning($"The login ends: {step.Name} cannot be loaded, code {code}");
                LoginStepFinal(Failed, callback);
            });
        }
    }

    private static void LoginStepFinal(int code, LoginCallback? callback)
    {
        Client.isHurried = false;
        List<ProvideControl.Data>? rewards = LoginProvideList;
        LoginProvideList = null;
        if (code == GameControl.Succeeded)
            TrackingBusinessControl.SendPlayer();
        callback?.Invoke(code, rewards);
    }
}
