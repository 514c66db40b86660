namespace Lumora.Tests.Shell;

/// <summary>Returns what the shell keeps for the whole program to its start.</summary>
public abstract class ShellTest : EngineTest
{
    protected ShellTest() => Forget();

    public override void Dispose()
    {
        Forget();
        GC.SuppressFinalize(this);
        base.Dispose();
    }

    private static void Forget()
    {
        DisposeMap.DisposeAll();
        TimeControl.Close();
        LocaleControl.Close();
        SystemBridgeCS.Close();
        AppSettings.Reset();
    }

    protected static void WriteHome(string name, string text)
    {
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText(Path.Combine(AppFolders.Persistent, name), text);
        AppSettings.Reset();
    }
}
