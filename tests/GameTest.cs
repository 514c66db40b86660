namespace Lumora.Tests;

/// <summary>The whole game beside its own server, as a new player opens it.</summary>
public abstract class GameTest : EngineTest
{
    protected GameTest(params string[] serverOptions)
    {
        StartServer(serverOptions);
        GameScenes.Boot();
    }

    /// <summary>Past the title, which would ask for more. The game has been opened.</summary>
    internal static void LogIn()
    {
        StepUntil(static () => SceneControl.SceneInstance is not null && NetworkControl.IsDone);
        int code = 0;
        LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, null, "ルミ", (short)Language.jaJP, answer => code = answer);
        StepUntil(() => code != 0);
        AssetControl.Open(requireTryDownload: false);
        StepUntil(static () => AssetControl.State == AssetControl.STATE.Done);
        code = 0;
        LoginControl.LoginAuto((answer, _) => code = answer);
        StepUntil(() => code != 0);
        Assert.Equal(1000, code);
        // The first run is over.
        TutorialControl.TutorialStepComplete(TutorialStep.PROFILE_SETTING, (_, _) => TutorialControl.Step = TutorialStep.PROFILE_SETTING);
        StepUntil(static () => TutorialControl.IsCompleted);
        // Every screen has been explained.
        foreach (HelpControl.STATE screen in Enum.GetValues<HelpControl.STATE>())
            Prefs.SetText($"help_full_{screen}", bool.TrueString);
        ViewControl.IsEscapeTitle = SceneControl.IsEnableBackButton = true;
    }
}
